import { act, screen as app } from '@testing-library/react-native'
import { Subject } from 'rxjs'

import { hasUnsent, keepUnsent } from '../../../foundation/saving/outbox'
import { wait } from '../../../foundation/testing/renderScreen'
import { GET_USER } from '../../../foundation/user/useCurrentUser'
import type { GameState } from '../../engine'
import { newCharacter, newCommand, newGame } from '../../engine/testing/newGame'
import { renderInGame } from '../testing/renderInGame'

const story = { generateStory: 'The ferry leaves without you.' }

const hero = {
  class: 'scout',
  race: 'human',
  gender: 'female',
  attributes: { strength: 10, dexterity: 12 },
  skills: {},
  backstory: 'The ferry (Easy)',
}

test('a hero typed in small letters plays like any other', async () => {
  const hero = newCharacter({ characterName: 'Mira Of The Vale' })
  const screen = await renderInGame(<></>, {
    game: newGame({ players: { 'mira of the vale': hero } }),
    script: story,
  })
  expect(screen.state().getLocalPlayerName()).toBe('mira of the vale')
  expect(screen.state().getLocalPlayer()).toMatchObject({ characterName: 'Mira Of The Vale' })

  await act(() =>
    screen.state().submitPlayerCommand(newCommand('wait', { player: screen.state().getLocalPlayerName()! })),
  )
  expect(screen.game().messages.at(-1)).toBe('The ferry leaves without you.')
  expect(screen.saves.get(1)?.messages).toEqual(screen.game().messages)
})

test('whoever has no move yet is the one to act for, until the game has them no more', async () => {
  const game = newGame({ players: { Mira: newCharacter(), Odo: newCharacter({ characterName: 'Odo' }) } })
  game.partyState.pendingCommands = { Mira: newCommand('wait') }
  const screen = await renderInGame(<></>, { game })
  expect(screen.state().getLocalPlayerName()).toBe('Odo')

  screen.saves.set(2, newGame({ players: { Ines: newCharacter({ characterName: 'Ines' }) } }))
  await act(() => screen.state().loadGame(2))
  expect(screen.state().getLocalPlayerName()).toBe('Ines')
})

test('a failure is told once, however many ways it arrives', async () => {
  const screen = await renderInGame(<></>)
  const shown = screen.toast()
  await act(() => screen.state().loadGame(7))
  expect(screen.toast()).toMatchObject({
    id: `${Number(shown?.id ?? 0) + 1}`,
    title: 'No saved game found in this slot',
    customData: { type: 'warning' },
  })
  expect(screen.state().isLoading).toBe(false)
  expect(screen.game()).toMatchObject({ gameConfig: { saveSlot: 1 } })
})

test("a game that isn't saved goes on and says why, and what got lost is saved as soon as that works", async () => {
  const screen = await renderInGame(<></>, { script: story })
  const { ValornSaveGame } = screen.answers
  const playOn = () => act(() => screen.state().submitPlayerCommand(newCommand('wait')))
  screen.answers.ValornSaveGame = () => ({ valornSaveGame: { success: false, message: 'The shelf is full' } })
  await playOn()
  expect(screen.toast()?.title).toBe("Your game isn't saved: The shelf is full")

  screen.answers.ValornSaveGame = () => {
    throw new Error('Lost')
  }
  await playOn()
  expect(screen.toast()?.title).toMatch(/^Quillmere can't be reached, so your game is only on this device/)
  expect(screen.saves.get(1)?.engineState.ticks).toBe(1)

  screen.answers.ValornSaveGame = ValornSaveGame
  await wait(10_000)
  expect(screen.saves.get(1)?.engineState.ticks).toBe(3)
  expect(screen.toast()?.title).toBe('Everything is saved')
})

test('a game from before the phone ended the app is saved even if nobody plays, and is on the device until then', async () => {
  const game = newGame({ engineState: { ticks: 5 } })
  keepUnsent({ key: 'valorn game 1', changes: [{ field: 'gameState', value: game }], isRefused: false })
  const lost = () => {
    throw new Error('Lost')
  }
  const screen = await renderInGame(<></>, { path: '/', game: null, answers: { ValornSaveGame: lost } })
  expect(screen.sent('ValornSaves')).toEqual([])
  await wait(5000)
  expect([screen.sent('ValornSaveGame').length > 0, hasUnsent('valorn game')]).toEqual([true, true])

  screen.answers.ValornSaveGame = ({ gameState }) => {
    screen.saves.set(1, gameState as GameState)
    return { valornSaveGame: { success: true } }
  }
  await wait(10_000)
  expect([screen.saves.get(1)?.engineState.ticks, hasUnsent('valorn game')]).toEqual([5, false])
})

test.each(['/', '/valorn'])(
  'a game that an outage has closed is saved once the app opens again at %s',
  async (path) => {
    const lost = () => {
      throw new Error('Lost')
    }
    const { state } = await renderInGame(<></>, { script: story, answers: { ValornSaveGame: lost } })
    await act(() => state().submitPlayerCommand(newCommand('wait')))
    app.unmount()
    await wait(10_000)

    const { saves } = await renderInGame(<></>, { path, game: null })
    await wait(5000)
    expect(saves.get(1)?.engineState.ticks).toBe(2)
  },
)

test('one that this version knows nothing of leaves the device with a warning', async () => {
  const value = { gameConfig: { valornVersion: 99, saveSlot: 1 } }
  keepUnsent({ key: 'valorn game 1', changes: [{ field: 'gameState', value }], isRefused: false })
  const warn = jest.spyOn(console, 'warn')
  const screen = await renderInGame(<></>)
  expect(warn).toHaveBeenCalledWith(expect.stringContaining('valorn game 1'), expect.any(Error))
  expect([hasUnsent('valorn game'), screen.sent('ValornSaveGame')]).toEqual([false, []])
})

test("a hero who couldn't be saved is in the list, and can be gone back to", async () => {
  const screen = await renderInGame(<></>, {
    answers: {
      ValornSaves: () => ({ valornSaves: [{ slotNumber: 1, characterName: 'Mira' }, { slotNumber: 3 }] }),
      ValornSaveGame: () => ({ valornSaveGame: { success: false, message: 'The shelf is full' } }),
    },
  })
  const names = async () => {
    const saves = await screen.state().getSaves()
    return saves.map(({ slotNumber, characterName }) => [slotNumber, characterName])
  }
  const characterConfig = { ...hero, name: 'tomas' }
  await act(() => screen.state().initializeWorld('thevale00001'))
  await act(() => screen.state().initializeGame({ slotNumber: 2, characterConfig, partyConfig: {} }))
  expect((await screen.state().getSaves())[1]).toMatchObject({
    characterName: 'Tomas',
    characterLevel: 1,
    className: 'scout',
    worldTitle: 'The Vale',
  })

  await act(() => screen.state().loadGame(1))
  expect(await names()).toEqual([
    [1, 'Mira'],
    [2, 'Tomas'],
    [3, undefined],
  ])
  await act(() => screen.state().loadGame(2))
  expect(screen.game().players).toHaveProperty('tomas')
})

test('other devices can only make the moves of players that the game has', async () => {
  const commands = new Subject<object>()
  const screen = await renderInGame(<></>, { script: story, answers: { OnCommand: () => commands } })
  const send = (command: object) => act(async () => commands.next({ valornCommand: { command } }))

  await send(newCommand('wait', { player: 'Nobody' }))
  await send(newCommand('', { type: 'resetWorld' }))
  await send({ type: 'Action' })
  expect(screen.game().engineState.ticks).toBe(1)

  await send(newCommand('wait'))
  await wait()
  expect(screen.game().engineState.ticks).toBe(2)
})

test('taking a change back saves the game as it was', async () => {
  const screen = await renderInGame(<></>, { script: story })
  await act(() => screen.state().submitPlayerCommand(newCommand('wait')))
  expect(screen.saves.get(1)?.engineState.ticks).toBe(2)
  await act(async () => screen.state().undo())
  await wait()
  expect(screen.saves.get(1)?.engineState.ticks).toBe(1)
})

test.each([
  ['once is asked for again, and the game holds what the story tells', 1, 1, /Old Oar \+1$/],
  ['for good is told, with the way to take the turn back', 5, undefined, /^\n\nThe connection .* "\/undo"/],
])('an answer of the AI that is lost %s', async (_, losses, oars, notices) => {
  const itemUpdates = [{ characterName: 'Mira', itemName: 'old oar', change: 1 }]
  const screen = await renderInGame(<></>, { script: { ...story, generateItemUpdates: { itemUpdates } } })
  const { ValornRunAITask } = screen.answers
  let left = losses
  screen.answers.ValornRunAITask = (asked) => {
    if (asked.params.task === 'generateItemUpdates' && left-- > 0)
      throw new TypeError('Network request failed')
    return ValornRunAITask!(asked)
  }
  await act(() => screen.state().submitPlayerCommand(newCommand('take the oar')))
  const { players, uiState } = screen.game()
  expect(players.Mira.inventory['old oar']?.count).toBe(oars)
  expect(uiState.gameMessage).toMatch(notices)
})

test('a turn that outlives the signing out is not saved to the next person', async () => {
  let tell = () => {}
  const told = new Promise<void>((resolve) => (tell = resolve))
  const screen = await renderInGame(<></>, {
    answers: {
      ValornRunAITask: async () => {
        await told
        return { valornRunAITask: { result: 'The ferry leaves without you.' } }
      },
    },
  })
  void screen.state().submitPlayerCommand(newCommand('wait'))
  await wait()
  const { user } = screen.client.readQuery({ query: GET_USER })!
  await act(async () =>
    screen.client.writeQuery({ query: GET_USER, data: { user: { ...user!, id: 'somebody-else' } } }),
  )
  await wait()
  await act(async () => tell())
  await wait(1000)
  expect(screen.sent('ValornSaveGame')).toEqual([])
})
