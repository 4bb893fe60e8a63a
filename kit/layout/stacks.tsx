import { styled, View, XStack, YStack } from 'tamagui'

export const Flex = styled(View, { name: 'Flex' })

export const Row = styled(XStack, { name: 'Row' })

export const Column = styled(YStack, { name: 'Column' })

export const Center = styled(View, { name: 'Center', alignItems: 'center', justifyContent: 'center' })
