export { default as config } from './theme/config'
export {
  AdventureText,
  AnimatableAdventureText,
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
export { Center, Column, Flex, Row } from './layout/stacks'
export { Box } from './layout/Box'
export { GlassBox } from './layout/GlassBox'
export { KeyboardAvoidingView } from './layout/KeyboardAvoidingView'
export { LinearGradient, QMLinearGradient } from './layout/LinearGradient'
export { SafeAreaView } from './layout/SafeAreaView'
export { Image } from './image/Image'
export { Icon } from './icon/Icon'
export { Button } from './button/Button'
export { ErrorMessage } from './input/ErrorMessage'
export { Input } from './input/Input'
export { Label } from './input/Label'
export { isWeb } from './platform'
export { UseMediaProvider } from './media/UseMediaProvider'
export { useMediaFaster } from './media/mediaStore'
export { Modal } from './overlays/Modal'
export { Menu, type MenuHandle } from './overlays/Menu'
export { Actionsheet } from './overlays/Actionsheet'
export { LazyRender } from './overlays/LazyRender'
export { Select } from './controls/Select'
export { Switch } from './controls/Switch'
export { Slider } from './controls/Slider'
export { Pagination } from './controls/Pagination'
export { TextArea } from './controls/TextArea'
export { SavingSpinner } from './controls/SavingSpinner'
export { Skeleton } from './controls/Skeleton'
export { Avatar } from './controls/Avatar'
export { BrowserTitle } from './controls/BrowserTitle'
export { ToasterOven } from './toasts/ToasterOven'
export { useToastController, type ToastOptions } from './toasts/toastStore'
export { SizedScrollView, type SubBarScrollData } from './scrolling/SizedScrollView'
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
  Popover,
  ScrollView,
  Select as TSelect,
  Separator,
  Sheet,
  Square,
  styled,
  TamaguiProvider,
  Theme,
  Unspaced,
  useControllableState,
  useEvent,
  useMedia,
  useSheet,
  useTheme,
  useWindowDimensions,
  View,
} from 'tamagui'
export type { GetProps } from 'tamagui'
