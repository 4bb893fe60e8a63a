import { useEffect } from 'react'
import type { ReactNode } from 'react'
import { LogBox, StatusBar } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'

import { Notifications } from '../../community/notifications/Notifications'
import { CarouselsAhead, HomeAhead } from '../../discovery/home/HomeAhead'
import { Unsent } from '../../editing/unsent/Unsent'
import { Beneath, Theme, UseMediaProvider } from '../../kit'
import { AudioManagerProvider } from '../../valorn/client/sound/music/AudioManagerProvider'
import { ValornStateProvider } from '../../valorn/client/ValornStateProvider'
import { GraphQLClientProvider } from '../graphql/GraphQLClientProvider'
import { AuthContextProvider } from '../identity/AuthContextProvider'
import { signUpAhead } from '../identity/signUpAhead'
import { GlobalModals } from '../modals/GlobalModals'
import { ReleaseContextProvider } from '../release/ReleaseContext'
import { SettingsProvider } from '../settings/SettingsProvider'
import { UserContextProvider } from '../user/UserContext'
import { ForgetLink } from './ForgetLink'
import { PageViewed } from './PageViewed'
import { ToolkitToastProvider } from './ToolkitToastProvider'
import { TopInset } from './TopInset'

LogBox.ignoreAllLogs()

/** What every screen relies on, outermost first. Each gate on the way shows its own screen until it opens. */
export function Providers({ children }: { children: ReactNode }) {
  useEffect(() => void signUpAhead().catch(() => {}), [])
  return (
    <TopInset>
      <StatusBar translucent backgroundColor="transparent" barStyle="light-content" />
      <ReleaseContextProvider>
        <GestureHandlerRootView style={{ flex: 1 }}>
          <AuthContextProvider>
            <GraphQLClientProvider>
              <HomeAhead />
              <UserContextProvider>
                <SettingsProvider>
                  <CarouselsAhead />
                  <ToolkitToastProvider>
                    <Theme name="core1">
                      <UseMediaProvider>
                        <GlobalModals>
                          <PageViewed />
                          <ForgetLink />
                          <Notifications />
                          <Unsent />
                          <ValornStateProvider>
                            <AudioManagerProvider>
                              <Beneath>{children}</Beneath>
                            </AudioManagerProvider>
                          </ValornStateProvider>
                        </GlobalModals>
                      </UseMediaProvider>
                    </Theme>
                  </ToolkitToastProvider>
                </SettingsProvider>
              </UserContextProvider>
            </GraphQLClientProvider>
          </AuthContextProvider>
        </GestureHandlerRootView>
      </ReleaseContextProvider>
    </TopInset>
  )
}
