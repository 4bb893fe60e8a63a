import type { GetProps } from 'tamagui'

import { Icon } from '../icon/Icon'
import { Center } from '../layout/stacks'

interface CheckMarkProps extends Omit<GetProps<typeof Center>, 'children' | 'size'> {
  /** An empty ring until then. */
  isOn?: boolean
  size?: 20 | 24 | 32
}

/** The round sign of what is chosen. */
export const CheckMark = ({ isOn = true, size = 24, ...ring }: CheckMarkProps) => (
  <Center
    width={size}
    height={size}
    borderRadius={size / 2}
    borderWidth={1}
    borderColor={isOn ? '$primary' : '$coreA3'}
    backgroundColor={isOn ? '$primary' : undefined}
    pointerEvents="none"
    {...ring}
  >
    {isOn && <Icon name="checkmark" extraSmall={size < 32} color="$core0" />}
  </Center>
)
