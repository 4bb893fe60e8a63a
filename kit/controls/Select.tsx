import { useRef, useState } from 'react'
import { Pressable, ScrollView, useWindowDimensions } from 'react-native'
import { Popover, Theme, useMedia, View, XStack, YStack } from 'tamagui'

import { Button } from '../button/Button'
import { Icon } from '../icon/Icon'
import { Actionsheet } from '../overlays/Actionsheet'
import { hint } from '../overlays/hint'
import { useSystemBack } from '../overlays/systemBack'
import { Text } from '../text/Text'

export interface SelectItem {
  value?: string
  label?: string
}

export interface SelectProps {
  value?: string
  defaultValue?: string
  onValueChange?: (value: string) => void
  placeholder?: string
  items?: SelectItem[]
  id?: string
  disabled?: boolean
  accessibilityLabel?: string
  accessibilityHint?: string
}
export function Select(_: SelectProps) {
  return null
}
