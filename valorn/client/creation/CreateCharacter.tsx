/*
 * Brings a player from an address to a character form for one save slot, and from the form to the
 * game once it has begun. The values of the address make up the key under which both the page and
 * its draft are kept. The form shows only when the world's options are there and, for a joining or
 * following character, the search for the game is over. The automatic loads and the way to the
 * game wait until the screen is in front.
 */
import { useIsFocused, useRouter } from 'expo-router'
import { useEffect, useState } from 'react'

import { config } from '../../../foundation/config/config'
import { PageWrapper } from '../../../foundation/navigation/PageWrapper'
import { useNotePage } from '../../../foundation/paths/useNotePage'
import { useRouteParams } from '../../../foundation/paths/useRouteParams'
import { Column, LoadingFlame, PageTrouble, Text, useEvent } from '../../../kit'
import { readSlot } from '../saves/slots'
import { useGameList } from '../saves/useGameList'
import { useGameState, useValornState } from '../state/ValornState'
import { WideBar } from '../WideBar'
import { CharacterForm } from './CharacterForm'
import { draftOf, useDraft } from './draft'

type Param = 'slotNumber' | 'worldShortId' | 'worldId' | 'addLocal' | 'legacyStart'

/** A new character: for a game of its own, for the running one, or to follow a hero who has retired. */
export function CreateCharacter() {
  const params = useRouteParams<Param>()
  const showGames = useGameList()
  const slotNumber = readSlot(params.slotNumber)
  const worldShortId = params.worldShortId || params.worldId || config.VALORN_DEFAULT_WORLD_ID

  const leave = useEvent(() => showGames(worldShortId))
  // Navigation waits for an effect; the render itself shows nothing without a slot.
  useEffect(() => {
    if (!slotNumber) leave()
  }, [slotNumber, leave])

  if (!slotNumber) return null
  // Only the exact text "true" switches these on; "1" or a missing parameter counts as false.
  const addLocal = params.addLocal === 'true'
  const legacyStart = params.legacyStart === 'true'
  // A change in one of the four values remounts the page, which then asks for its draft anew. Slot
  // 2 of "thevale00001" gives "2,thevale00001,false,false".
  const key = [slotNumber, worldShortId, addLocal, legacyStart].join()
  return <Creation key={key} draftKey={key} {...{ slotNumber, worldShortId, addLocal, legacyStart }} />
}

interface CreationProps {
  /** Tells what was entered for this character from that for others. */
  draftKey: string
  slotNumber: number
  worldShortId: string
  addLocal: boolean
  legacyStart: boolean
}

function Creation({ draftKey, slotNumber, worldShortId, addLocal, legacyStart }: CreationProps) {
  const router = useRouter()
  const { gameEngine } = useValornState()
  const showGames = useGameList()
  // Once its game has begun, the next form for this slot gets another one.
  const [draft] = useState(() => draftOf(gameEngine, draftKey))
  // Either flag takes the form off the page. The entries are held by the draft, so the form can
  // come back with them when a start fails.
  const { isStarting, isDone } = useDraft(draft)
  const { options, hasFailed, retry } = useOptions(worldShortId)
  const { game, isGameReady } = useGameOfSlot(slotNumber, addLocal || legacyStart)
  useWayToGame(isDone, slotNumber)

  if (hasFailed) {
    return (
      <PageTrouble
        title="The world couldn't be loaded"
        retry={retry}
        leave={() => (router.canGoBack() ? router.back() : showGames())}
      />
    )
  }

  // A following hero chooses among the starts in the game's legacy state; without such a state the
  // world's own remain.
  const legacyStarts = legacyStart ? game?.legacyState?.storyStarts : undefined
  return (
    <>
      <PageWrapper size="$laptop" title="Valorn">
        {options && isGameReady && !isStarting && !isDone ? (
          <CharacterForm
            draft={draft}
            options={legacyStarts ? { ...options, storyStarts: legacyStarts } : options}
            slotNumber={slotNumber}
            worldShortId={worldShortId}
            addLocal={addLocal}
            legacyStart={legacyStart}
            game={game}
          />
        ) : (
          <Column flexGrow={1} minHeight={400} justifyContent="center" role="status">
            <LoadingFlame />
            <Text textAlign="center" color="$coreA8">
              Generating Initial Start
            </Text>
          </Column>
        )}
      </PageWrapper>
      <WideBar />
    </>
  )
}

/** What the world offers, once that very world is loaded. */
function useOptions(worldShortId: string) {
  const { gameEngine, worldState } = useValornState()
  const isInFront = useIsFocused()
  const notePage = useNotePage()
  // The id is kept instead of a flag, so a failure for one world doesn't count against the next.
  const [failedId, setFailedId] = useState<string>()
  const isThere = worldState?.worldShortId === worldShortId

  const load = useEvent(async () => {
    setFailedId(undefined)
    try {
      await gameEngine.initializeWorld(worldShortId, notePage())
    } catch (error) {
      console.error('Failed to initialize world:', error)
      setFailedId(worldShortId)
    }
  })
  // A failure changes none of these dependencies, so it isn't repeated in a loop: the next try
  // comes from the retry button or from returning to the screen.
  useEffect(() => {
    if (isInFront && !isThere) void load()
  }, [isInFront, isThere, worldShortId, load])

  return {
    options: isThere ? worldState.characterOptions : undefined,
    hasFailed: !isThere && failedId === worldShortId,
    retry: load,
  }
}

/** The game that the character joins or follows in. It is loaded unless it is running; an empty slot has none. */
function useGameOfSlot(slotNumber: number, isNeeded: boolean) {
  const { getSaves, loadGame } = useValornState()
  const running = useGameState()
  const isInFront = useIsFocused()
  const notePage = useNotePage()
  const [isSettled, setIsSettled] = useState(false)
  const game = isNeeded && running?.gameConfig.saveSlot === slotNumber ? running : undefined
  // Once the search is settled the form may open even without a game, as for an empty slot.
  const isMissing = isNeeded && !game && !isSettled

  const load = useEvent(async () => {
    const isStillThere = notePage()
    // A list that can't be fetched counts as an empty one, so nothing is loaded and the search
    // still settles.
    const saves = await getSaves().catch(() => [])
    // The player may have gone elsewhere while the list was on its way; then no game may be loaded
    // over what they do now.
    if (isStillThere() && saves.some((save) => save.slotNumber === slotNumber)) await loadGame(slotNumber)
    if (isStillThere()) setIsSettled(true)
  })
  useEffect(() => {
    if (isMissing && isInFront) void load()
  }, [isMissing, isInFront, load])

  return { game, isGameReady: !isMissing }
}

/** Leaves the form for the game that has begun; for the list when another one is being played. */
function useWayToGame(hasBegun: boolean, slotNumber: number) {
  const router = useRouter()
  const isInFront = useIsFocused()
  const { gameEngine, setChoosingGame } = useValornState()

  const leave = useEvent(() => {
    // With slot 2 begun but slot 1 in the engine this is true, and so it is when no game runs at
    // all.
    setChoosingGame(gameEngine.getGameState()?.gameConfig.saveSlot !== slotNumber)
    router.dismissTo('/valorn')
  })
  useEffect(() => {
    if (hasBegun && isInFront) leave()
  }, [hasBegun, isInFront, leave])
}
