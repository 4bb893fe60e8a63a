export { default as config } from './theme/config'

export {
  AdventureText,
  AnimatableAdventureText,
  canBeSelected,
  H1,
  H2,
  H3,
  H4,
  H5,
  H6,
  Heading,
  Paragraph,
  Text,
} from './text/Text'
export { growsFreely, growsLittle } from './text/growth'
export { Center, Column, Flex, Row } from './layout/stacks'
export { Box } from './layout/Box'
export { GlassBox } from './layout/GlassBox'
export { KeyboardAvoidingView } from './layout/KeyboardAvoidingView'
export { LinearGradient, QMLinearGradient } from './layout/LinearGradient'
export { SafeAreaView } from './layout/SafeAreaView'
export { Show } from './layout/Show'
export { useDebouncedWindowDimensions } from './layout/useDebouncedWindowDimensions'
export { A11yContainerView } from './accessibility/A11yContainerView'
export { Masonry } from './masonry/Masonry'

export { Image } from './image/Image'
export { reloadLostPictures, rememberLostPicture, useSecondChance } from './image/lostPictures'
export { WebP } from './image/WebP'
export { Icon } from './icon/Icon'
export { Button } from './button/Button'
export { BusyButton } from './button/BusyButton'
export { keyStop } from './button/keyStop'
export { pressByKey } from './button/pressByKey'
export { useEqualShare } from './button/useEqualShare'
export { Checkbox } from './button/Checkbox'
export { TickBox } from './button/TickBox'
export { PillSwitch } from './pills/PillSwitch'
export { asLink } from './links/asLink'
export { openAddress } from './links/openAddress'
export { WebviewNewTabLink } from './links/WebviewNewTabLink'

export { CODE_LENGTH, CodeField } from './input/CodeField'
export { ErrorMessage } from './input/ErrorMessage'
export { Field } from './input/Field'
export { FormMessage, noMessage, type Message } from './input/FormMessage'
export { Input } from './input/Input'
export { Label } from './input/Label'
export { PillListInput } from './input/PillListInput'
export { TextCounter } from './input/TextCounter'
export { useAfterCorrection } from './input/useAfterCorrection'
export { useFieldOrder } from './input/useFieldOrder'
export { useTypedText } from './input/useTypedText'
export { useKeyboardOfPage } from './keyboard/closeKeyboard'
export { useKeyboardFoot } from './keyboard/useKeyboardFoot'
export { useKeyboardHeight } from './keyboard/useKeyboardHeight'
export { useKeyboardOver } from './keyboard/useKeyboardOver'
export { useRoomToType } from './keyboard/useRoomToType'

export { LoadingEllipsis } from './loading/LoadingEllipsis'
export { laterPiece } from './loading/laterPiece'
export { LoadingFlame } from './loading/LoadingFlame'
export { PageTrouble } from './trouble/PageTrouble'
export { ProgressCircle } from './progress/ProgressCircle'
export { Frozen } from './freeze/Frozen'
export { FreezeToLastContents, FreezeWhenPageNotFocused } from './freeze/Freeze'
export { DataTable, StatCard, TimeRangeSelect, TimeSeriesGraph } from './dashboard/placeholders'

export { formatNumber } from './numbers/formatNumber'
export { timeSince } from './dates/timeSince'
export { useSmartState } from './state/useSmartState'
export { LocalStorageManager, LocalStorageManagerType } from './storedSets/LocalStorageManager'
export { useLocalStorageSetMembershipHandler } from './storedSets/useLocalStorageSetMembershipHandler'
export { BottomSafeSpacer, useWebviewPlatform, useWebViewSafeAreas } from './hosting/webview'

export { isWeb } from './platform'
export { UseMediaProvider } from './media/UseMediaProvider'
export { useMediaFaster } from './media/mediaStore'
export { Modal } from './overlays/Modal'
export { TitledModal } from './overlays/TitledModal'
export { useRoomAboveFooter } from './overlays/useRoomAboveFooter'
export { loadOverlays } from './overlays/laterForms'
export { Beneath } from './overlays/Beneath'
export { Menu, type MenuHandle } from './overlays/Menu'
export { Actionsheet } from './overlays/Actionsheet'
export { DoubleTapGuard } from './overlays/DoubleTapGuard'
export { focusNext } from './overlays/focusVisit'
export { noteAttention } from './overlays/noteAttention'
export { LazyRender } from './overlays/LazyRender'
export { chosen } from './accessibility/chosen'
export { hint } from './accessibility/hint'
export { readerActions } from './accessibility/readerActions'
export { closeOverlays } from './overlays/openOverlays'
export { useSystemBack } from './overlays/systemBack'
export { OverlayCloser } from './overlays/OverlayCloser'
export { usePhoneForm } from './overlays/usePhoneForm'
export { Select } from './controls/Select'
export { CheckMark } from './controls/CheckMark'
export { Switch } from './controls/Switch'
export { SwitchRow } from './controls/SwitchRow'
export { Slider } from './controls/Slider'
export { Pagination } from './controls/Pagination'
export { TextArea } from './controls/TextArea'
export { GrowingTextArea } from './controls/GrowingTextArea'
export { SavingSpinner } from './controls/SavingSpinner'
export { Skeleton } from './controls/Skeleton'
export { Avatar } from './controls/Avatar'
export { BrowserTitle } from './controls/BrowserTitle'
export { ToasterOven } from './toasts/ToasterOven'
export { toaster, useToastController, type ToastController, type ToastOptions } from './toasts/toastStore'
export { SizedScrollView, type SubBarScrollData } from './scrolling/SizedScrollView'
export { followScroll } from './scrolling/subBarBand'
export { FastList } from './scrolling/FastList'
export { ScrollView } from './scrolling/ScrollView'
export { ReanimatedFlashList } from './scrolling/ReanimatedFlashList'
export { useAutoFocus } from './scrolling/useAutoFocus'

export {
  Adapt,
  AnimatePresence,
  Card,
  Circle,
  ContextMenu,
  createContext,
  getTokens,
  getTokenValue,
  Select as TSelect,
  Separator,
  Square,
  styled,
  Theme,
  Unspaced,
  useControllableState,
  useEvent,
  useMedia,
  useTheme,
  useWindowDimensions,
  View,
} from 'tamagui'
export { TamaguiProvider } from './theme/TamaguiProvider'
export { Popover } from '@tamagui/popover'
export { Sheet, useSheet } from '@tamagui/sheet'
export type { GetProps } from 'tamagui'
