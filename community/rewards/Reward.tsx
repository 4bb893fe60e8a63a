import type { ReactNode } from 'react'

import { isAndroid } from '../../foundation/platform/platform'
import { Box, Button, Center, Icon, Text } from '../../kit'
import type { RewardState } from './rewardState'

interface RewardProps {
  value: number
  status: RewardState
  disabled?: boolean
  onPress?: () => void
  children?: ReactNode
}

/** One day's reward; only the one that is due can be pressed. */
export function Reward({ value, status, disabled = true, onPress, children }: RewardProps) {
  const isAvailable = status === 'available'
  const hasNumber = value > 1
  const press = () => !disabled && onPress?.()
  return (
    // The badge reaches past the button, and nothing is drawn outside its place in the grid.
    <Center paddingTop={10} paddingRight={4}>
      <Box>
        <Button
          theme={isAvailable ? 'coreA1' : 'core1'}
          circular
          gap={0}
          flexDirection="column"
          borderWidth={2}
          borderColor={isAvailable ? '$primary' : '$coreA1'}
          opacity={status === 'locked' ? 0.7 : 1}
          disabled={disabled}
          aria-label={`${hasNumber ? `${value} scales` : 'avatar'} ${isAvailable ? 'Claim Reward' : 'Reward Locked'}`}
          onPress={press}
          // In a sheet that can be dragged, Android may end a touch without a press.
          {...(isAndroid && { onTouchEnd: press })}
        >
          {children}
          {hasNumber && (
            <Text extraSmall color={isAvailable ? '$core9' : '$coreA8'}>
              {value}
            </Text>
          )}
        </Button>
        {!isAvailable && <RewardPipIcon icon={status === 'claimed' ? 'checkmark' : 'lock'} />}
      </Box>
    </Center>
  )
}

function RewardPipIcon({ icon }: { icon: 'checkmark' | 'lock' }) {
  return (
    <Center
      position="absolute"
      top={-10}
      right={-10}
      width={24}
      height={24}
      borderRadius={12}
      borderWidth={3}
      borderColor="$core2"
      backgroundColor={icon === 'checkmark' ? '$core3' : '$core4'}
      pointerEvents="none"
      aria-hidden
    >
      <Icon name={icon} extraSmall />
    </Center>
  )
}
