import { useIsFocused, useRouter } from 'expo-router'
import { useEffect, useRef, useState } from 'react'

import { PageWrapper } from '../../../foundation/navigation/PageWrapper'
import { openDialog } from '../../../foundation/modals/useModalState'
import { getImage } from '../../../foundation/paths/getImage'
import { useRouteParams } from '../../../foundation/paths/useRouteParams'
import { useIsSaved } from '../../../foundation/saving/unsaved'
import {
  BusyButton,
  Button,
  Column,
  Heading,
  Image,
  LinearGradient,
  LoadingFlame,
  PageTrouble,
  Row,
  Text,
  useEvent,
  useMedia,
} from '../../../kit'
import { useGameState, useValornState } from '../state/ValornState'
import type { SavedGame } from '../state/ValornState'
import { WideBar } from '../WideBar'
import { SavedGameCard } from './SavedGameCard'
import { GAME_SAVER } from './slots'
import { useNewCharacter } from './useNewCharacter'

/** The way into the mode: a saved game to go on with, a new character, or other worlds. */
export function SavedGames() {
  const router = useRouter()
  const { worldShortId } = useRouteParams<'worldShortId'>()
  const { saves, hasFailed, retry } = useSaves()
  const createCharacter = useNewCharacter()
  const { openingSlot, runningSlot, open } = useOpenGame()
  const [isFindingSlot, setIsFindingSlot] = useState(false)

  async function begin() {
    setIsFindingSlot(true)
    await createCharacter(worldShortId)
    setIsFindingSlot(false)
  }

  return (
    <>
      <PageWrapper size="$tablet" title="Valorn">
        <Column gap="$3">
          <Gates />
          <Row gap="$1" flexWrap="wrap">
            <BusyButton
              theme="primary"
              flexGrow={1}
              icon="add"
              label="New Character"
              isBusy={isFindingSlot}
              disabled={!saves}
              onPress={begin}
            />
            <Button theme="coreA1" flexGrow={1} onPress={() => router.push('/valorn/worlds')}>
              <Button.Icon name="globe" />
              <Button.Text>Worlds</Button.Text>
            </Button>
          </Row>
          {hasFailed ? (
            <PageTrouble title="Your games couldn't be loaded" retry={retry} minHeight={0} />
          ) : !saves ? (
            <LoadingFlame />
          ) : (
            saves.map((game) => (
              <SavedGameCard
                key={game.slotNumber}
                game={game}
                // What another device has saved has a time.
                isRunning={game.slotNumber === runningSlot && !game.updatedAt}
                isOpening={game.slotNumber === openingSlot}
                disabled={openingSlot !== undefined}
                onPress={() => open(game.slotNumber)}
              />
            ))
          )}
        </Column>
      </PageWrapper>
      <WideBar />
    </>
  )
}

function Gates() {
  const { isMobile } = useMedia()
  return (
    <Column height={200} borderRadius="$2" overflow="hidden" justifyContent="flex-end">
      <Image
        src={getImage('valorn-gates', 'public')}
        // The middle of a wide picture would cut the sun in two.
        contentPosition={isMobile ? 'center' : { top: '45%' }}
        position="absolute"
        inset={0}
      />
      <LinearGradient
        position="absolute"
        inset={0}
        colors={['rgba(0,0,0,0)', 'rgba(0,0,0,0.8)']}
        start={[0, 0.3]}
        end={[0, 1]}
      />
      <Column padding="$3" gap="$2">
        <Heading large>Valorn</Heading>
        <Text color="$core9">Who will you be today?</Text>
      </Column>
    </Column>
  )
}

const isGame = (key: string) => key.startsWith(GAME_SAVER)

/** The list as the service has it, read again when a game is saved that has just begun, or was left unsaved by the last start. */
function useSaves() {
  const { getSaves, isLoading } = useValornState()
  const isSaved = useIsSaved(isGame)
  const isInFront = useIsFocused()
  const [saves, setSaves] = useState<SavedGame[]>()
  const [hasFailed, setHasFailed] = useState(false)
  const readings = useRef(0)

  const load = useEvent(async () => {
    const reading = ++readings.current
    setHasFailed(false)
    const list = await getSaves().catch((error) => console.warn('The saved games could not be read:', error))
    if (reading !== readings.current) return
    setSaves(list ?? undefined)
    setHasFailed(!list)
  })
  // A game that takes long to be saved keeps nobody from the others.
  const follow = useEvent(() => {
    if (!saves || !isLoading) void load()
  })
  useEffect(() => {
    if (isInFront) follow()
  }, [isInFront, isLoading, isSaved, follow])

  return { saves, hasFailed, retry: load }
}

function useOpenGame() {
  const { gameEngine, commandLoading, loadGame, followGame, setChoosingGame } = useValornState()
  const runningSlot = useGameState()?.gameConfig.saveSlot
  const [openingSlot, setOpeningSlot] = useState<number>()

  async function load(slot: number) {
    setOpeningSlot(slot)
    await loadGame(slot)
    setOpeningSlot(undefined)
    // Nothing has changed when it couldn't be loaded; the person knows by then.
    if (gameEngine.getGameState()?.gameConfig.saveSlot === slot) setChoosingGame(false)
  }

  async function goOn(slot: number) {
    setOpeningSlot(slot)
    await followGame()
    setOpeningSlot(undefined)
    setChoosingGame(false)
  }

  function open(slot: number) {
    if (slot === runningSlot) return goOn(slot)
    if (!commandLoading) return load(slot)
    openDialog({
      title: 'Leave this turn?',
      description: 'In the other game a turn is still being told. It will be lost if you open this one now.',
      acceptButtonText: 'Open',
      onAccept: () => load(slot),
    })
  }
  return { openingSlot, runningSlot, open }
}
