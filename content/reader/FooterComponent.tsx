import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { isIOS } from '../../foundation/platform/platform'
import { Center, Column, LinearGradient, Pagination, useKeyboardHeight, type GetProps } from '../../kit'

/** Turns the pages, over the lower end of the one that is being read. */
export function FooterComponent(pagination: GetProps<typeof Pagination>) {
  const { bottom } = useSafeAreaInsets()
  const { keyboardHeight } = useKeyboardHeight()

  return (
    <Column
      position="absolute"
      bottom={keyboardHeight}
      width="100%"
      height={bottom + (isIOS ? 150 : 110)}
      justifyContent="flex-end"
      pointerEvents="box-none"
    >
      <LinearGradient
        colors={['$blackA0', '$blackA9', '$core0']}
        locations={[0, 0.55, 1]}
        position="absolute"
        bottom={0}
        width="100%"
        height={bottom + 200}
        pointerEvents="none"
      />
      <Center height={80} marginBottom={bottom} pointerEvents="box-none">
        <Pagination {...pagination} />
      </Center>
    </Column>
  )
}
