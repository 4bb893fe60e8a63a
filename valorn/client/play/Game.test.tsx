import { act, fireEvent, screen as app } from '@testing-library/react-native'
import { router } from 'expo-router'

import { keepUnsent } from '../../../foundation/saving/outbox'
import { press, wait } from '../../../foundation/testing/renderScreen'
import { appTurns } from '../../../foundation/testing/weather/appState'
import { newCharacter, newCommand, newGame } from '../../engine/testing/newGame'
import { phone } from '../sound/testing/phoneAudio'
import { renderInGame } from '../testing/renderInGame'
import { ValornPlayScreen } from '../ValornPlayScreen'

const story = { generateStory: 'The ferry leaves without you.' }
const input = () => app.getByLabelText('What do you do?')
const submit = async (text: string) => {
  fireEvent.changeText(input(), text)
  await press('Submit')
}
const odo = newCharacter({ characterName: 'Odo' })
/** Nobody takes a device over as fast as somebody taps twice. */
const handOver = () => wait(500)

test('a turn tells what was done and what came of it, and is saved', async () => {
  const screen = await renderInGame(<ValornPlayScreen />, { script: story })
  // A phone's keyboard puts a blank behind a word that it suggests.
  await submit('wave at the ferry ')
  expect(app.getByText(/>\s+wave at the ferry$/)).toBeTruthy()
  expect(app.getByText('The ferry leaves without you.')).toBeTruthy()
  expect(input().props.value).toBe('')
  expect(screen.saves.get(1)?.messages).toHaveLength(3)
})

test('the device passes on to whoever has no move yet, and the turn waits for them', async () => {
  const screen = await renderInGame(<ValornPlayScreen />, {
    game: newGame({ players: { Mira: newCharacter(), Odo: odo } }),
    script: story,
  })
  const skip = app.getByText('Skip Turn')
  fireEvent.press(skip)
  fireEvent.press(skip)
  await press('Submit')
  expect(screen.state().getLocalPlayerName()).toBe('Odo')
  expect(screen.game().messages).toHaveLength(1)
  await handOver()
  await submit('wave')
  expect(screen.game().messages).toHaveLength(3)
})

test('who is unconscious passes the device on, too', async () => {
  const mira = newCharacter({ statusEffects: ['unconscious'] })
  const screen = await renderInGame(<ValornPlayScreen />, {
    game: newGame({ players: { Mira: mira, Odo: odo } }),
  })
  await press('Continue the story')
  expect(screen.state().getLocalPlayerName()).toBe('Odo')
})

test('a turn that everybody skips shows no move, and the moves before it keep their mark', async () => {
  const screen = await renderInGame(<ValornPlayScreen />, {
    game: newGame({ players: { Mira: newCharacter(), Odo: odo } }),
    script: story,
  })
  const skip = async () => {
    await press('Skip Turn')
    await handOver()
    await press('Skip Turn')
  }
  await skip()
  expect(app.queryByText(/^>/)).toBeNull()
  await submit('wave')
  await handOver()
  await submit('wave back')
  await skip()
  expect(app.getAllByText(/^>/).map((text) => text.props.children)).toEqual([
    '>    Odo: wave; Mira: wave back',
  ])
  expect(screen.game().messages).toHaveLength(7)
})

test('who is dead can still give commands about the game, and nothing else', async () => {
  const screen = await renderInGame(<ValornPlayScreen />, {
    game: newGame({ players: { Mira: newCharacter({ statusEffects: ['unconscious', 'dead'] }) } }),
  })
  expect(app.getByText('You are dead...')).toBeTruthy()
  expect(input().props.placeholder).toBe('You are unconscious...')
  await submit('get up')
  expect(screen.game().messages).toHaveLength(1)
  await submit('/add rope 2')
  expect(app.getByText('You now have 2 rope(s)')).toBeTruthy()
})

test('the text of a turn that failed comes back, with the way to take the turn back', async () => {
  const screen = await renderInGame(<ValornPlayScreen />, { script: story })
  const hook = () => {
    throw new Error('The hook broke')
  }
  screen.state().worldState?.lifecycleHooks.push({ phase: 'State', priority: 0, hook })
  await submit('open the door')
  expect(input().props.value).toBe('open the door')
  expect(screen.toast()?.title).toBe('The hook broke – "/undo" takes the turn back')

  await submit('/undo')
  expect(screen.game().engineState.ticks).toBe(1)
  expect(input().props.value).toBe('open the door')
})

test('the text comes back when the storyteller is silent, too', async () => {
  const screen = await renderInGame(<ValornPlayScreen />)
  await submit('open the door')
  expect(input().props.value).toBe('open the door')
  expect(app.getByText(/The storyteller didn't answer\..*"\/undo"/)).toBeTruthy()
  await submit('/undo')
  expect(screen.game().messages).toHaveLength(1)
  expect(input().props.value).toBe('open the door')
})

test('a turn of which something got lost can be told again, as long as the app stays open', async () => {
  const screen = await renderInGame(<ValornPlayScreen />, { script: story })
  const { ValornRunAITask } = screen.answers
  screen.answers.ValornRunAITask = (asked) => {
    if (asked.params.task === 'generateItemUpdates') throw new TypeError('Network request failed')
    return ValornRunAITask!(asked)
  }
  await submit('take the oar')
  await submit('/add rope')
  await submit('/undo')
  expect(input().props.value).toBe('')
  await submit('/undo')
  expect(input().props.value).toBe('take the oar')
  await submit('/dev the oar breaks')
  await submit('/undo')
  expect(input().props.value).toBe('/dev the oar breaks')

  await press('Submit')
  expect(app.getByText(/missed part of this turn\..*"\/undo"/)).toBeTruthy()
  await act(() => screen.state().loadGame(1))
  expect(app.getByText(/missed part of this turn\.$/)).toBeTruthy()
  await submit('/undo')
  expect(screen.toast()?.title).toBe('There is nothing to take back')
})

test('a text that a skill is put before stays as long as a move may be', async () => {
  await renderInGame(<ValornPlayScreen />)
  fireEvent.changeText(input(), 'w'.repeat(295))
  await press('Use Skill')
  fireEvent.press(app.getAllByRole('radio')[0])
  await wait()
  expect(input().props.value).toMatch(/^Use \w+ to w+$/)
  expect(input().props.value).toHaveLength(300)
})

test('a skill that is declined is gone from the save, too', async () => {
  const mira = newCharacter({ pendingSkillToLearn: { skill: 'juggling', attribute: 'dexterity' } })
  const screen = await renderInGame(<ValornPlayScreen />, { game: newGame({ players: { Mira: mira } }) })
  expect(app.getByText('Learn juggling (dexterity)')).toBeTruthy()
  await press('Cancel')
  expect(app.queryByText('UNLOCKED NEW SKILL:')).toBeNull()
  expect(screen.saves.get(1)?.players.Mira).not.toHaveProperty('pendingSkillToLearn')
})

test('a passage is read aloud once its game is in front', async () => {
  const flag = { id: 'f', flagName: 'valorn_tts', variationName: 'true' }
  const screen = await renderInGame(<ValornPlayScreen />, {
    game: newGame({ gameSettings: { textToSpeech: true } }),
    script: { generateStory: ['The ferry leaves.', 'It is gone.'] },
    answers: {
      GetFlagVariations: () => ({ flagVariations: { success: true, message: '', flagVariations: [flag] } }),
      AudioManagerTextToSpeech: () => ({ textToSpeech: { success: true, message: '', audio: null } }),
    },
  })
  const read = () => screen.sent('AudioManagerTextToSpeech').map(({ text }) => text)
  expect(phone.mode).toEqual({ playsInSilentMode: true, interruptionMode: 'mixWithOthers' })
  await submit('wave')
  expect(read()).toEqual(['The ferry leaves.'])
  act(() => router.push('/valorn/worlds'))
  await act(() => screen.state().submitPlayerCommand(newCommand('wait')))
  expect(read()).toEqual(['The ferry leaves.'])
  act(() => router.back())
  await wait()
  expect(read()).toEqual(['The ferry leaves.', 'It is gone.'])
  app.unmount()
  expect(phone.mode?.playsInSilentMode).toBe(false)
})

test('the journal opens at the places, wherever it was closed', async () => {
  await renderInGame(<ValornPlayScreen />)
  await press('Journal')
  await press('Characters')
  expect(app.getByLabelText('Characters List')).toBeTruthy()
  await press('Close modal')
  fireEvent.press(app.getByRole('button', { name: 'Journal' }))
  await wait()
  expect(app.getByLabelText('Locations List')).toBeTruthy()
})

test('leaving leads to the list, from where the same game goes on without a load', async () => {
  const screen = await renderInGame(<ValornPlayScreen />, {
    answers: { ValornSaves: () => ({ valornSaves: [{ slotNumber: 1, characterName: 'Mira' }] }) },
  })
  const loads = screen.sent('ValornLoadGame').length
  await press('Leave')
  expect(app.getByText('Who will you be today?')).toBeTruthy()
  await press('Slot 1: Mira, Level 1 scout · Millford, being played')
  expect(app.getByText('The ferry lands at dusk.')).toBeTruthy()
  expect(screen.sent('ValornLoadGame')).toHaveLength(loads)
})

test('what was played on another device shows when the app comes to the front, and when the game is chosen', async () => {
  const screen = await renderInGame(<ValornPlayScreen />)
  const playElsewhere = (passage: string) => {
    const { gameConfig, messages, ...game } = screen.game()
    screen.saves.set(1, {
      ...game,
      gameConfig: { ...gameConfig, saves: { ...gameConfig.saves, tablet: messages.length } },
      messages: [...messages, 'wave', passage],
    })
  }
  playElsewhere('The ferryman waves back.')
  appTurns('active')
  await wait()
  expect(app.getByText('The ferryman waves back.')).toBeTruthy()

  await press('Leave')
  playElsewhere('The ferry is gone.')
  await press('Slot 1: Mira, Level 1 scout · Millford, being played')
  expect(app.getByText('The ferry is gone.')).toBeTruthy()
})

test('a game from before the phone ended the app tells in the list when it was played, once it is saved', async () => {
  keepUnsent({ key: 'valorn game 1', changes: [{ field: 'gameState', value: newGame() }], isRefused: false })
  const saved: object[] = []
  const card = { slotNumber: 1, characterName: 'Mira', worldTitle: 'The Vale' }
  await renderInGame(<ValornPlayScreen />, {
    game: null,
    answers: {
      ValornSaves: () => ({ valornSaves: saved }),
      ValornSaveGame: async () => {
        await new Promise((resolve) => setTimeout(resolve, 1000))
        saved.push({ ...card, updatedAt: new Date().toISOString() })
        return { valornSaveGame: { success: true } }
      },
    },
  })
  expect(app.getByLabelText(/^Slot 1: Mira/)).toBeTruthy()
  await wait(2000)
  expect(app.getByLabelText(/^Slot 1: Mira, The Vale · played/)).toBeTruthy()
})

test('a game without a hero is read out without gaps', async () => {
  const { partyState } = newGame()
  await renderInGame(<ValornPlayScreen />, {
    game: newGame({ players: {}, partyState: { ...partyState, currentLocation: '' } }),
    answers: { ValornSaves: () => ({ valornSaves: [{ slotNumber: 1 }] }) },
  })
  await press('Leave')
  expect(app.getByLabelText('Slot 1: A new hero is awaited, being played')).toBeTruthy()
})

test('saves that cannot be read are told, and no slot counts as free', async () => {
  const screen = await renderInGame(<ValornPlayScreen />, {
    game: null,
    answers: {
      ValornSaves: () => {
        throw new Error('offline')
      },
    },
  })
  expect(app.getByText("Your games couldn't be loaded")).toBeTruthy()
  await press('New Character')
  expect(screen.path()).toBe('/valorn')

  screen.answers.ValornSaves = () => ({ valornSaves: [{ slotNumber: 1 }, { slotNumber: 3 }] })
  await press('Try again')
  await press('New Character')
  await wait()
  expect(screen.path()).toBe('/valorn/createCharacter?slotNumber=2')
})
