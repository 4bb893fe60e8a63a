import { openDialog } from '../../../foundation/modals/useModalState'
import { useNotePage } from '../../../foundation/paths/useNotePage'
import { useAfterCorrection, useToastController } from '../../../kit'
import type { CharacterChoices, CharacterOptions, GameState } from '../../engine'
import { useValornState } from '../state/ValornState'
import { useValornEvents } from '../state/useValornEvents'
import { characterChoices, newGameConfig, portraitPrompt } from './characterChoices'
import { forgetDraft, type DraftStore, type Entries } from './draft'
import { handOverTexts } from './FastTextInput'
import { randomizeCharacter } from './randomizeCharacter'

interface Creation {
  draft: DraftStore
  options: CharacterOptions
  slotNumber: number
  worldShortId: string
  /** The character joins the game that is being played. */
  addLocal: boolean
  /** The character follows one who has retired. */
  legacyStart: boolean
  /** The game that it joins or follows in. */
  game?: GameState
}

export const canStart = (
  { gender, race, characterClass, storyStart }: Entries,
  options: CharacterOptions,
  addLocal: boolean,
) => Boolean(gender && race && characterClass && options.storyStarts.length > 0 && (addLocal || storyStart))

/** What the buttons of character creation do. They go on when the form is left. */
export function useCreation(creation: Creation) {
  const { draft, options, slotNumber, worldShortId, addLocal, legacyStart, game } = creation
  const { gameEngine, initializeGame, getSaves } = useValornState()
  const sendValornEvent = useValornEvents()
  const toast = useToastController()
  const notePage = useNotePage()
  const joins = addLocal && game !== undefined

  const report = (eventName: string, metadata: Record<string, unknown>) =>
    sendValornEvent({ eventName, metadata }).catch((error) => console.warn(`"${eventName}" got lost:`, error))
  const tell = (text: string) => toast.show(text, { customData: { type: 'error' } })

  function randomize() {
    void report('valorn_character_randomized', { slotNumber })
    handOverTexts()
    draft.setState(({ character }) => ({ ...randomizeCharacter(options), character: character + 1 }))
  }

  /** The choices as they are now, with what was typed a moment ago. */
  function readDraft() {
    handOverTexts()
    const entries = draft.getState()
    return { entries, choices: characterChoices(entries, options, slotNumber) }
  }

  async function writeBackstory() {
    handOverTexts()
    const asked = draft.getState()
    draft.setState({ isWriting: true })
    const written = await requestBackstory().catch((error) =>
      console.error('Background generation error:', error),
    )
    draft.setState({ isWriting: false })
    handOverTexts()
    const current = draft.getState()
    // It was written for somebody else.
    if (current.character !== asked.character) return
    if (!written) return tell("The backstory couldn't be written")
    const wasTyped = (field: keyof typeof written) =>
      current[field] !== asked[field] && current[field] !== current.written?.[field]
    draft.setState({
      written,
      ...(!wasTyped('backstory') && { backstory: written.backstory }),
      ...(!wasTyped('portraitPrompt') && { portraitPrompt: written.portraitPrompt }),
    })
  }

  async function requestBackstory() {
    const { choices } = readDraft()
    const backstory = await gameEngine.generateCharacterBackground({
      characterChoices: choices,
      gameState: game,
      isLocalCharacter: addLocal,
    })
    return backstory && { backstory, portraitPrompt: portraitPrompt(choices, backstory) }
  }

  async function drawPortrait() {
    handOverTexts()
    const { portraitPrompt: caption, character } = draft.getState()
    draft.setState({ isDrawing: true })
    const { result } = await gameEngine.runAITask({
      task: 'generatePortrait',
      type: 'image',
      instructions: '',
      messages: [],
      imageParams: { caption, modelSource: 'flux-dev-1.0.0' },
    })
    draft.setState({ isDrawing: false })
    if (draft.getState().character !== character) return
    if (!result) return tell("The portrait couldn't be painted")
    draft.setState({ portraitUrl: String(result) })
  }

  /** Adds the character to the running game. */
  async function join(choices: CharacterChoices) {
    const key = await gameEngine.addLocalCharacter(choices, introduce)
    if (!key) throw new Error('The game was left before the character had arrived')
  }

  async function begin(entries: Entries, choices: CharacterChoices, isStillThere: () => boolean) {
    const config = newGameConfig(entries, choices, {
      slotNumber,
      worldShortId,
      legacyState: legacyStart ? game?.legacyState : undefined,
    })
    // The person has been told of a failure.
    return Boolean(await initializeGame(config, isStillThere))
  }

  async function start(isStillThere: () => boolean) {
    if (draft.getState().isStarting) return
    const { entries, choices } = readDraft()
    const choicesWithBackstory = { ...choices, generatedBackstory: entries.backstory }
    draft.setState({ isStarting: true, problem: '' })
    void report('valorn_character_created', {
      choicesWithBackstory,
      characterChoices: choices,
      selectedDM: entries.selectedDM,
      isLegacyStart: legacyStart,
    })
    try {
      if (joins) await join(choicesWithBackstory)
      if (joins || (await begin(entries, choices, isStillThere))) forgetDraft(gameEngine, draft)
    } catch (error) {
      console.error('Failed to start game:', error)
      draft.setState({ problem: (error as Error).message })
    } finally {
      draft.setState({ isStarting: false })
    }
  }

  /** Asks before a game is lost for the new one. */
  async function askAndStart() {
    handOverTexts()
    if (draft.getState().isAsking || !canStart(draft.getState(), options, joins)) return
    // Only the retired leave a game without players, and the new one goes on from there.
    const isAwaited = legacyStart && game && Object.keys(game.players).length === 0
    const isStillThere = notePage()
    if (joins || isAwaited) return start(isStillThere)

    draft.setState({ isAsking: true })
    const saves = await getSaves().catch(() => undefined)
    draft.setState({ isAsking: false })
    const replaced = saves?.find((save) => save.slotNumber === slotNumber)
    if (!saves) return
    if (!replaced) return start(isStillThere)
    if (!isStillThere()) return
    const hero = replaced.characterName ? ` of ${replaced.characterName}` : ''
    openDialog({
      title: 'Replace this game?',
      description: `Slot ${slotNumber} holds the game${hero}. It will be lost.`,
      acceptButtonText: 'Replace',
      dangerous: true,
      onAccept: () => start(isStillThere),
    })
  }

  return {
    randomize: useAfterCorrection(randomize),
    writeBackstory: useAfterCorrection(writeBackstory),
    drawPortrait: useAfterCorrection(drawPortrait),
    start: useAfterCorrection(askAndStart),
  }
}

const introduce = (name: string) =>
  `${name} arrives in the location, introduces themselves, and joins the party.`
