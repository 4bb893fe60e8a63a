import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Keyboard } from 'react-native'
import type { TextInput } from 'react-native'
import { createStore } from 'zustand'

import { PageWrapper } from '../../../foundation/navigation/PageWrapper'
import { useUser } from '../../../foundation/user/useUser'
import {
  Box,
  Column,
  focusNext,
  LoadingFlame,
  useAfterCorrection,
  useMedia,
  useToastController,
  useWindowDimensions,
} from '../../../kit'
import { findPlayer, isPerkDisabled } from '../../engine'
import type { Command, GameState, WorldState } from '../../engine'
import { StateEditor } from '../editors/StateEditor'
import { TaskEditor } from '../editors/TaskEditor'
import { MapModal } from '../map/MapModal'
import { ConsequencesModal } from '../party/ConsequencesModal'
import { useGameList } from '../saves/useGameList'
import { useValornState } from '../state/ValornState'
import { WideBar } from '../WideBar'
import { AwaitedHero } from './AwaitedHero'
import { commandType } from './commands/commandType'
import { handleSlashCommand, type PlayMode } from './commands/handleSlashCommand'
import { ActionControls } from './controls/ActionControls'
import { CharacterInfo } from './controls/CharacterInfo'
import { abilityChoices, itemChoices, offeredTexts, skillChoices, usablePerks } from './controls/choices'
import { PendingSkillNotification } from './controls/PendingSkillNotification'
import { TopMenuBar } from './controls/TopMenuBar'
import { InputArea, LONGEST_INPUT } from './input/InputArea'
import { StoryDisplay } from './story/StoryDisplay'
import { PASSAGE_TOP, usePassageInView } from './story/usePassageInView'
import { useGameSound } from './useGameSound'
import { useMoveOn } from './useMoveOn'
import { useTakeBack } from './useTakeBack'
import { useModals, ValornModals } from './ValornModals'

interface GameProps {
  gameState: GameState
  worldState: WorldState
}

/** The game being played, in its own world. */
export function Game({ gameState, worldState }: GameProps) {
  const { gameEngine, commandLoading, getLocalPlayerName, submitPlayerCommand, ...state } = useValornState()
  const { user } = useUser()
  const { isMobile } = useMedia()
  const { height } = useWindowDimensions()
  const toast = useToastController()
  const showGames = useGameList()
  const { moveOn, hasJustMovedOn } = useMoveOn()
  const [mode, setMode] = useState<PlayMode>('game')
  const [modals, setModal] = useModals()
  // Each key draws the input again, and not the game around it.
  const [typed] = useState(() => createStore<string>(() => ''))
  const setInputText = typed.setState
  const { runTyped, takeBack } = useTakeBack(setInputText)
  const inputRef = useRef<TextInput>(null)
  const [lastInputText, setLastInputText] = useState('')
  const passage = usePassageInView()
  useGameSound(gameState)
  useConsequences(gameState, () => setModal('consequences', true))

  const localPlayerName = getLocalPlayerName()
  const player = findPlayer(gameState, localPlayerName)?.player
  const { partyState, gameConfig, players } = gameState

  /** For a text that waits to be completed. */
  const focusInputAtEnd = useAfterCorrection((text: string | ((typed: string) => string)) => {
    setInputText(text)
    // The modal that it comes from closes first, and lets the focus go.
    setTimeout(() => focusNext(inputRef.current))
  })

  /** Takes what the player typed or chose, and hands the device to the next one. */
  function submitInput(text: string) {
    if (hasJustMovedOn()) return
    if (!runSlashCommand(text)) {
      setInputText('')
      setLastInputText(text)
      if (localPlayerName) void play({ type: commandType(text), input: text, player: localPlayerName })
    }
    moveOn()
  }

  const runSlashCommand = (text: string) =>
    localPlayerName &&
    handleSlashCommand({
      ...state,
      undo: () => {
        // The page goes to the passage before, and the field out of sight.
        if (Keyboard.isVisible()) inputRef.current?.blur()
        return takeBack()
      },
      runCommand: (command) => runTyped(command, state.runCommand),
      action: text,
      gameState,
      worldState,
      localPlayerName,
      isDeveloper: Boolean(user?.isDeveloper),
      userId: user?.id ?? '',
      showGames,
      setInputText,
      setMode,
      editWorld: (world) => setModal('editWorld', world),
      showToast: (message, options) =>
        toast.show(message, { duration: 3000, customData: { type: 'error' }, ...options }),
    })

  async function play(command: Command) {
    const { ticks } = gameState.engineState
    const hasBegun = () => (gameEngine.getGameState()?.engineState.ticks ?? 0) > ticks
    const giveBack = () => setInputText((typed) => typed || command.input)
    try {
      await runTyped(command, submitPlayerCommand)
      // The storyteller didn't answer, and the story says so.
      if (hasBegun() && gameEngine.getGameState()?.uiState.gameError) giveBack()
    } catch (error) {
      console.warn('Error running command:', error)
      giveBack()
      if (hasBegun()) {
        const { message } = error as Error
        toast.show(`${message} – "/undo" takes the turn back`, { customData: { type: 'error' } })
      }
    }
  }

  /** For what was chosen in place of the typed text, which goes. */
  const submitChoice = useAfterCorrection(submitInput)

  async function submitState(edited: GameState) {
    setMode('game')
    await state.modifyState(JSON.stringify(edited))
    await state.saveProgress()
  }

  if (mode === 'state') return <StateEditor gameState={gameState} onSubmit={submitState} />
  if (mode === 'tasks') return <TaskEditor onClose={() => setMode('game')} />

  const consequences = (
    <ConsequencesModal
      open={Boolean(modals.consequences)}
      setOpen={(open) => setModal('consequences', open)}
    />
  )
  if (Object.keys(players).length === 0) {
    return (
      <>
        {consequences}
        <AwaitedHero gameState={gameState} />
      </>
    )
  }

  const isUnconscious = Boolean(player?.statusEffects.includes('unconscious'))
  const isDead = Boolean(player?.statusEffects.includes('dead'))
  const perks = player ? usablePerks(player) : []
  const pendingSkill = player?.pendingSkillToLearn
  const use = (name: string) => focusInputAtEnd((typed) => `Use ${name} to ${typed}`.slice(0, LONGEST_INPUT))

  function useAbility(name: string) {
    const perk = perks.find((one) => one.name === name)
    if (perk && !isPerkDisabled({ perk, gameState })) use(name)
  }

  const menu = (
    <TopMenuBar
      openCharacterSheet={() => setModal('character', true)}
      openInventory={() => setModal('inventory', true)}
      openJournal={() => setModal('journal', { gameState, worldState })}
      openParty={() => setModal('party', true)}
      openMap={() => setModal('map', true)}
      openHelp={() => setModal('help', true)}
      openSettings={() => setModal('settings', true)}
      openInvitation={() => setModal('inviteFriends', true)}
      openJoining={() => setModal('joinParty', true)}
      leave={() => showGames()}
      isCompanion={partyState.partyShortId !== gameConfig.inviteShortId}
      isHost={Object.keys(players).length > 1}
      enableMultiplayer={false}
    />
  )

  return (
    <>
      {consequences}
      <PageWrapper
        size="$laptop"
        title="Valorn"
        subHeader={
          isMobile && (
            <Box paddingHorizontal="$1" paddingBottom="$1">
              {menu}
            </Box>
          )
        }
        subHeaderAt={passage.passageY}
        scrollView={passage.scrollView}
        animatedScrollValue={passage.scrollY}
      >
        <ValornModals
          modals={modals}
          setModal={setModal}
          gameState={gameState}
          setInputText={focusInputAtEnd}
        />
        <Column
          width="100%"
          maxWidth={COLUMN_WIDTH}
          alignSelf="center"
          gap="$4"
          padding="$2"
          paddingBottom={0}
          style={unanchored}
        >
          <StoryDisplay
            gameState={gameState}
            localPlayerName={localPlayerName}
            passageRef={passage.ref}
            onNewPassage={passage.show}
          />
          {/* High enough for the passage above to stand at the top of the window. */}
          <Column gap="$4" minHeight={height - PASSAGE_TOP - PAGE_END}>
            {commandLoading && <LoadingFlame />}
            {pendingSkill && (
              <PendingSkillNotification pendingSkill={`${pendingSkill.skill} (${pendingSkill.attribute})`} />
            )}
            {!commandLoading && player && localPlayerName && (
              <>
                <InputArea
                  gameState={gameState}
                  inputRef={inputRef}
                  typed={typed}
                  lastInputText={lastInputText}
                  isUnconscious={isUnconscious}
                  isDead={isDead}
                  perks={perks}
                  submitInput={submitInput}
                  submitChoice={submitChoice}
                  submitFeedback={(feedbackType) =>
                    setModal('feedback', {
                      feedbackType,
                      gameState,
                      getPreviousState: state.getPreviousState,
                    })
                  }
                />
                <ActionControls
                  gameState={gameState}
                  canTakeActions={!isUnconscious && !isDead}
                  abilities={abilityChoices(gameState, player)}
                  skills={skillChoices(player)}
                  items={itemChoices(player)}
                  options={offeredTexts(gameState)}
                  useAbility={useAbility}
                  useSkill={use}
                  useItem={use}
                  askAI={() => focusInputAtEnd('Ask the DM: ')}
                  submitInput={submitChoice}
                  openMap={() => setModal('map', true)}
                />
                <CharacterInfo gameState={gameState} localPlayerName={localPlayerName} />
              </>
            )}
          </Column>
        </Column>
      </PageWrapper>
      <WideBar>{menu}</WideBar>
      {partyState.currentCoordinates && (
        <MapModal
          open={Boolean(modals.map)}
          setOpen={(open) => setModal('map', open)}
          coordinates={partyState.currentCoordinates}
        />
      )}
    </>
  )
}

/** Longer lines are hard to follow. */
const COLUMN_WIDTH = 720
/** The room that a page keeps free at its end, and the shortest of passages. */
const PAGE_END = 280
/** A browser would keep the text where it is when the menu takes its place above it, and so under the menu. */
const unanchored: object = { overflowAnchor: 'none' }

/** Opens what a retired hero has left behind when the engine asks for it, and takes note that it did. */
function useConsequences({ uiState }: GameState, open: () => void) {
  const { gameEngine } = useValornState()
  const isInFront = useIsFocused()
  const isAsked = isInFront && uiState.modalRoute === 'consequences'

  const show = useEffectEvent(() => {
    open()
    const gameState = gameEngine.getGameState()
    if (!gameState) return
    const { modalRoute: _shown, ...rest } = gameState.uiState
    // The screen's own note, which no undo has to pass.
    gameEngine.updateGameState({ uiState: rest }, false)
  })
  useEffect(() => {
    if (isAsked) show()
  }, [isAsked])
}
