import { styled, useControllableState, View } from 'tamagui'
import type { GetProps } from 'tamagui'

import { Icon, type IconProps } from '../icon/Icon'
import { pressByKey } from './pressByKey'

const CheckboxFrame = styled(View, {
  name: 'Checkbox',
  role: 'checkbox',
  tabIndex: 0,
  onKeyDown: pressByKey,

  cursor: 'pointer',
  alignItems: 'center',
  justifyContent: 'center',
  width: '$3',
  height: '$3',
  borderRadius: '$0.5',
  $isMobile: { borderRadius: '$1' },
  backgroundColor: '$background',
  borderWidth: 1,
  // Most themes have no border of their own, and an empty box must still be seen.
  borderColor: '$coreA6',

  variants: {
    disabled: { true: { pointerEvents: 'none' } },
  } as const,
})

interface CheckboxProps extends Omit<GetProps<typeof CheckboxFrame>, 'children' | 'onPress'> {
  checked?: boolean
  onCheckedChange?: (checked: boolean) => void
  checkColor?: IconProps['color']
}

export function Checkbox({ checked, onCheckedChange, checkColor = '$color', ...frame }: CheckboxProps) {
  const [isChecked, setChecked] = useControllableState({
    prop: checked,
    defaultProp: false,
    onChange: onCheckedChange,
  })
  return (
    <CheckboxFrame aria-checked={isChecked} onPress={() => setChecked(!isChecked)} {...frame}>
      {/* It stays as large as its box, however large the device's letters are. */}
      {isChecked && <Icon name="checkmark" color={checkColor} maxFontSizeMultiplier={1} />}
    </CheckboxFrame>
  )
}
