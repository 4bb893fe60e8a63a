import { screen as app } from '@testing-library/react-native'

import { press } from '../../../foundation/testing/renderScreen'
import type { Perk, Skill } from '../../engine'
import { newCharacter, newGame } from '../../engine/testing/newGame'
import { newItem, newWorldConfig } from '../../engine/testing/newWorld'
import { renderInGame } from '../testing/renderInGame'
import { CharacterModal } from './CharacterModal'

const onClose = jest.fn()
const onAdvanceClass = jest.fn()
const sheet = <CharacterModal open onClose={onClose} onAdvanceClass={onAdvanceClass} />

const perk: Perk = {
  name: 'soft step',
  description: 'No stair creaks.',
  type: 'passive',
  cost: 1,
  strength: 5,
  source: 'Skill',
  sourceSpecific: 'stealth',
  requirements: [{ type: 'skill', variable: 'stealth', amount: 5 }],
  benefits: [{ type: 'skill', variable: 'stealth', amount: 3 }],
}
const world = { ...newWorldConfig(), perks: [perk] }

test('what is worn counts, what is carried doesn’t', async () => {
  const bonus = (type: 'attribute' | 'skill', variable: string) => ({ type, variable, value: 2 })
  const items = {
    ring: { ...newItem('ring', 'Ring', 'Trinket'), bonuses: [bonus('attribute', 'strength')] },
    cloak: { ...newItem('cloak', 'Body', 'Armor'), bonuses: [bonus('skill', 'stealth')] },
    sash: { ...newItem('sash', 'Body', 'Armor'), bonuses: [bonus('attribute', 'dexterity')] },
  }
  const inventory = {
    ring: { name: 'ring', count: 1, equippedSlot: 'Trinket' },
    cloak: { name: 'cloak', count: 1, equippedSlot: 'Body' },
    sash: { name: 'sash', count: 1 },
  }
  const { skills } = newCharacter()
  skills.whistling = { name: 'whistling', attribute: 'none', level: 1, xp: 5, xpToNextLevel: 100 }
  await renderInGame(sheet, {
    game: newGame({ items, players: { mira: newCharacter({ inventory, skills }) } }),
  })

  expect(app.getByText('Strength: 12 (+2)')).toBeTruthy()
  expect(app.getByText('Dexterity: 10')).toBeTruthy()
  expect(app.getByText('Stealth: Level 7 (+2) (0/300 XP)')).toBeTruthy()
  expect(app.getByText('Whistling: Level 1 (5/100 XP)')).toBeTruthy()
})

test('a skill of an older game that has no attribute stands below the others', async () => {
  const { skills } = newCharacter()
  delete (skills.stealth as Partial<Skill>).attribute
  await renderInGame(sheet, { game: newGame({ players: { mira: newCharacter({ skills }) } }) })
  expect(app.getByText('None')).toBeTruthy()
  expect(app.getByText(/^Stealth: Level/)).toBeTruthy()
})

test('nothing comes after the highest level', async () => {
  // What games hold in place of a level that doesn't exist.
  const none = Number.MAX_SAFE_INTEGER
  const { skills } = newCharacter()
  skills.stealth.xpToNextLevel = none
  const mira = newCharacter({ characterXP: 900, characterXPToNextLevel: none, skills })
  await renderInGame(sheet, { game: newGame({ players: { mira } }) })
  expect(app.getByText('XP: 900')).toBeTruthy()
  expect(app.getByText('Stealth: Level 5 (0 XP)')).toBeTruthy()
})

test('a point is spent on a perk, which then counts', async () => {
  const game = newGame({ players: { mira: newCharacter({ freePerks: 1 }) } })
  const screen = await renderInGame(sheet, { game, world })
  await press('Available Perks')
  expect(app.getByText('Skill: stealth | Strength: 5')).toBeTruthy()
  await press('Unlock soft step perk')
  expect(app.queryByText('Soft step')).toBeNull()
  await press('Unlocked Perks')
  expect(app.getByText('Soft step')).toBeTruthy()
  expect(screen.saves.get(1)?.players.mira).toMatchObject({ freePerks: 0, skills: { stealth: { level: 8 } } })
})

test.each([
  [9, 50, false],
  [10, 51, true],
])('at level %i after %i actions', async (characterLevel, ticks, isFurther) => {
  await renderInGame(sheet, {
    game: newGame({ engineState: { ticks }, players: { mira: newCharacter({ characterLevel }) } }),
  })
  expect(app.queryByLabelText('Advance to next class') !== null).toBe(isFurther)
  expect(app.queryByText('(Next Advancement at Level 10)') === null).toBe(isFurther)
  expect(app.queryByLabelText('Retire and begin anew') !== null).toBe(isFurther)
})

test('a story that leaves nothing behind says so, and the sheet stays', async () => {
  const screen = await renderInGame(sheet, { game: newGame({ engineState: { ticks: 51 } }) })
  await press('Retire and begin anew')
  expect(screen.toast()?.title).toMatch('There is no legacy yet')
  expect(onClose).not.toHaveBeenCalled()
})
