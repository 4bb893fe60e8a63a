import { useRouter } from 'expo-router'
import { Platform, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { A11yContainerView, Box, Column, GlassBox, Icon, pressByKey, Row, Text } from '../../kit'
import { LoginRequiredModal } from '../access/LoginRequiredModal'
import { useEvents } from '../telemetry/useEvents'
import { TabPlayButton } from './TabPlayButton'

interface TabNavigationBarProps {
  /** The tab navigator's state. */
  state: { index: number }
}

export function TabNavigationBar({ state }: TabNavigationBarProps) {
  const router = useRouter()
  const { bottom } = useSafeAreaInsets()
  const { sendUserEvent } = useEvents()

  return (
    <Box
      position="absolute"
      bottom={0}
      left={0}
      width="100%"
      zIndex={1}
      role="tablist"
      aria-label="Bottom tab navigation bar"
      // On a phone the bar would be one element, whose tabs no screen reader could reach.
      tabIndex={Platform.OS === 'web' ? 0 : undefined}
    >
      <A11yContainerView>
        <GlassBox>
          <View style={surface}>
            <Row height={56} marginHorizontal={24}>
              <TabNavigationBarTab
                icon="home"
                label="Home"
                isActive={state.index === 0}
                onPress={() => {
                  router.navigate('/')
                  sendUserEvent({ eventName: 'navigation_bar_home_pressed' })
                }}
              />
              <TabPlayButton />
              <TabNavigationBarTab
                icon="compass"
                label="Discover"
                isActive={state.index === 1}
                onPress={() => {
                  router.navigate('/discover')
                  sendUserEvent({ eventName: 'navigation_bar_discover_pressed' })
                }}
              />
            </Row>
            <Box height={Math.max(bottom - 4, 0)} />
          </View>
        </GlassBox>
      </A11yContainerView>
      <LoginRequiredModal />
    </Box>
  )
}

const surface = {
  width: '100%',
  backgroundColor: 'rgba(12,15,16,0.75)',
  borderTopWidth: 1,
  borderColor: 'rgba(199,231,255,0.05)',
} as const

interface TabNavigationBarTabProps {
  icon: string
  label: string
  onPress: () => void
  isActive?: boolean
}

function TabNavigationBarTab({ icon, label, onPress, isActive = false }: TabNavigationBarTabProps) {
  const color = isActive ? '$primary' : '$coreA8'
  return (
    <Box
      flex={1}
      accessible
      role="tab"
      aria-label={label}
      aria-selected={isActive}
      tabIndex={0}
      onPress={onPress}
      onKeyDown={pressByKey}
    >
      <Box height={2.5} top={-1} width="100%">
        {isActive && <Box flex={1} backgroundColor="$primary" borderRadius="$1.5" />}
      </Box>
      <Column height={56} top={-4} alignItems="center" justifyContent="center" aria-hidden>
        <Box top={-4}>
          <Icon name={icon} extraLarge color={color} />
        </Box>
        <Text label marginTop={-1} textTransform="capitalize" color={color}>
          {label}
        </Text>
      </Column>
    </Box>
  )
}
