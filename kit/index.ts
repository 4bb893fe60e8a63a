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
export { Image } from './image/Image'
export { Icon } from './icon/Icon'
export { Button } from './button/Button'
export { isWeb } from './platform'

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
