import { useRouter } from 'expo-router'
import { memo, useContext, type ReactNode } from 'react'

import { Button, Column, hint, Icon, Image, Menu, OverlayCloser, Row, Text, useMedia } from '../../kit'
import type { GetProps } from '../../kit'
import { useAccess } from '../access/useAccess'
import { useFlag } from '../flags/useFlag'
import { useModalState } from '../modals/useModalState'
import { getImage } from '../paths/getImage'
import { navigateToGameplay } from '../paths/navigateToGameplay'
import { useEvents } from '../telemetry/useEvents'
import { useUser } from '../user/useUser'

/** The scenario that quick start opened before it had one of its own. */
const OLD_QUICKSTART_SHORT_ID = '1r0T3TXT'

/** The ways into a story: the content of the tab bar's play menu. */
export const NewMenu = memo(function NewMenu() {
  const router = useRouter()
  const { isMobile } = useMedia()
  const { user } = useUser()
  const { sendUserEvent } = useEvents()
  const { getFlagVariation } = useFlag()
  const { requireLogin } = useAccess()
  const { setMultiplayerModalOpen } = useModalState()
  const closeMenu = useContext(OverlayCloser)
  const lastAdventure = user?.continueAdventure

  function quickStart() {
    closeMenu?.()
    sendUserEvent({ eventName: 'play_menu_adventure_pressed' })
    // The menu has gone by then, and the page opens all the same.
    setTimeout(() => {
      const isOld = getFlagVariation('quick_start') === 'old'
      router.push(navigateToGameplay({ shortId: isOld ? OLD_QUICKSTART_SHORT_ID : undefined }))
    }, 400)
  }

  function continueAdventure() {
    if (!lastAdventure) return
    const { shortId, title, image } = lastAdventure
    closeMenu?.()
    sendUserEvent({ eventName: 'play_menu_continue_pressed' })
    router.push(navigateToGameplay({ contentType: 'adventure', shortId, title, imageUrl: image }))
  }

  function playTogether() {
    if (requireLogin()) setMultiplayerModalOpen(true)
    closeMenu?.()
    sendUserEvent({ eventName: 'play_menu_multiplayer_pressed' })
  }

  function createScenario() {
    sendUserEvent({ eventName: 'play_menu_create_scenario_pressed' })
    closeMenu?.()
    if (!requireLogin('Sign in or create an account to start creating your own scenario')) return
    sendUserEvent({ eventName: 'play_menu_continue_pressed' })
    router.push('/scenario/template')
  }

  const multiplayer = {
    'aria-label': 'Multiplayer',
    ...hint('Start or join a multiplayer game'),
    onPress: playTogether,
  }

  return (
    <Menu.Group borderRadius="$2">
      <Column gap={16} padding={16} borderRadius={16} width={isMobile ? '100%' : 304}>
        <Section icon="play" title="Play">
          <WideButton
            theme="primary"
            height="$16"
            paddingRight="$1"
            aria-label="New Adventure"
            {...hint('Start a new Adventure')}
            onPress={quickStart}
          >
            <Label>Quick Start</Label>
            <Picture name="quick-start-chest" alt="quick start chest" width="$16" height="$16" top={-4} />
          </WideButton>

          {lastAdventure ? (
            <Row gap={8}>
              <TallButton
                aria-label="Continue Adventure"
                {...hint('Continue your last Adventure')}
                onPress={continueAdventure}
              >
                <Picture
                  name="continue-book"
                  alt="continue book"
                  width="$10"
                  height="$8"
                  left={-4}
                  top={-8}
                />
                <CornerLabel>Continue</CornerLabel>
              </TallButton>
              <TallButton alignItems="flex-end" {...multiplayer}>
                <Picture
                  name="multiplayer-pegs"
                  alt="multiplayer pegs"
                  contentFit="contain"
                  width="$16"
                  height="$16"
                  top={-4}
                />
                <CornerLabel>Multiplayer</CornerLabel>
              </TallButton>
            </Row>
          ) : (
            <WideButton overflow="visible" {...multiplayer}>
              <Label>Multiplayer</Label>
              <Picture
                name="multiplayer-pegs"
                alt="multiplayer pegs"
                width="$15"
                height="$9.5"
                bottom={-8}
                right={-8}
              />
            </WideButton>
          )}
        </Section>

        <Section icon="wand" title="Create">
          <WideButton overflow="visible" aria-label="New Scenario" onPress={createScenario}>
            <Label>Create Scenario</Label>
            <Picture name="campaign-map" alt="scenario map" width="$12.5" height="$9.5" bottom={-8} />
          </WideButton>
        </Section>
      </Column>
    </Menu.Group>
  )
})
NewMenu.displayName = 'NewMenu'

function Section({ icon, title, children }: { icon: string; title: string; children: ReactNode }) {
  return (
    <Column gap={8}>
      <Row gap={4} alignItems="center" aria-hidden>
        <Icon asText name={icon} extraSmall color="$coreA5" />
        <Text label margin={0}>
          {title}
        </Text>
      </Row>
      {children}
    </Column>
  )
}

type ButtonProps = GetProps<typeof Button>

/** A text at the left and a picture at the right, both standing on the lower edge. */
function WideButton(props: ButtonProps) {
  return (
    <Button
      theme="core2"
      width="100%"
      height="$8"
      paddingBottom="$1"
      alignItems="flex-end"
      justifyContent="space-between"
      {...props}
    />
  )
}

/** One of two that share a line. */
function TallButton(props: ButtonProps) {
  return <Button theme="core2" flex={1} height="$16" paddingBottom="$1" {...props} />
}

const Label = (props: GetProps<typeof Button.Text>) => <Button.Text textTransform="none" {...props} />

const CornerLabel = ({ children }: { children: string }) => (
  <Label position="absolute" bottom="$1" left="$2">
    {children}
  </Label>
)

function Picture({ name, ...image }: { name: string } & GetProps<typeof Image>) {
  return <Image src={getImage(name, 'public')} aria-hidden {...image} />
}
