import type { CharacterClass } from '../records/character'
import { newCharacter, newCommand, newGame } from '../testing/newGame'
import { newWorld } from '../testing/newWorld'
import { scriptAI, type ScriptedAnswer } from '../testing/scriptAI'
import { silenceConsole } from '../testing/silenceConsole'
import { getNextClasses, upgradeClass } from './classAdvancement'

silenceConsole()

const ranger: CharacterClass = {
  name: 'Ranger',
  tier: 'Apprentice',
  description: 'At home in the hills.',
  skillBonuses: { Stealth: 3, tracking: 12 },
}

const getOptions = async (answer: ScriptedAnswer, mira = newCharacter(), summaries: string[] = []) => {
  const ai = scriptAI({ generateClassOptions: answer })
  const game = newGame({
    players: { mira },
    summaries: summaries.map((summary, index) => ({
      summary,
      gameTick: index,
      startMessageInd: index,
      endMessageInd: index + 1,
      tier: 1,
    })),
  })
  const command = newCommand('', { type: 'GetNextClasses' })
  const { players, command: kept } = await getNextClasses(game, newWorld(), command, ai.runAITask)
  expect(kept).toEqual(command)
  return { options: players.mira.classAdvancementOptions, requests: ai.requests }
}

test('the AI sees who the character is, by the eight best skills and the last twenty adventures', async () => {
  const names = ['a', 'b', 'c', 'd', 'e', 'f', 'g', 'h', 'i']
  const skills = Object.fromEntries(
    names.map((name, level) => [name, { name, level, xp: 0, xpToNextLevel: 100, attribute: 'none' }]),
  )
  const adventures = Array.from({ length: 21 }, (_, index) => `Day ${index}.`)
  const { requests } = await getOptions('', newCharacter({ skills }), adventures)
  const [background, skillList, character, opening] = requests[0].messages.map(({ content }) => content)
  expect(background).toMatch(/^World Background: A quiet valley/)
  expect(skillList).toBe(
    'Potential skills are found below. Skills must be one of these.\n\nstealth, swordplay, a, b, c, d, e, f, g, h, i',
  )
  expect(character).toContain('\nCurrent Class: scout (Novice)\nStrongest Skills: i, h, g, f, e, d, c, b\n')
  expect(character).toContain(`Recent Adventures: ${adventures.slice(1).join(' ')}\n\n`)
  expect(character).toContain('20 skill points')
  expect(opening).toBe('<generate-class-options>')
})

test('options are offered once by name, and fit their record whatever the AI wrote', async () => {
  const careless = { name: 'Poacher', tier: 'Tier 2', skillBonuses: { stealth: '+4', tracking: null } }
  const classOptions = [ranger, null, { ...ranger, description: 'Again.' }, careless, { tier: 'Apprentice' }]
  const { options } = await getOptions({ classOptions })
  expect(options).toEqual([
    ranger,
    { name: 'Poacher', tier: 'Apprentice', description: '', skillBonuses: { stealth: 4, tracking: 0 } },
  ])
})

test.each(['', 'I would rather not.', { classes: [] }])(
  'an answer like %j offers nothing',
  async (answer) => {
    expect((await getOptions(answer)).options).toEqual([])
  },
)

test.each([
  ['Apprentice', 'Bad Class Tier'],
  ['Legend', 'Invalid class tier Legend'],
])('nothing comes after the tier %s', async (tier, message) => {
  await expect(getOptions('', newCharacter({ class: { ...ranger, tier } }))).rejects.toThrow(message)
})

test('a new class raises skills, teaches new ones and opens the next step', async () => {
  const game = newGame({ players: { mira: newCharacter({ classAdvancementOptions: [ranger] }) } })
  const upgrade = () => upgradeClass(game, newWorld(), newCommand('Ranger'))
  await upgrade()
  const upgraded = {
    class: ranger,
    nextClassAdvancement: 20,
    classAdvancementOptions: [],
    skills: {
      stealth: { name: 'stealth', level: 8, xp: 0, xpToNextLevel: 450, attribute: 'dexterity' },
      tracking: { name: 'tracking', level: 12, xp: 0, xpToNextLevel: 650, attribute: 'none' },
    },
  }
  expect(game.players.mira).toMatchObject(upgraded)
  expect(Object.keys(game.players.mira.skills)).toHaveLength(2)
  await upgrade()
  expect(game.players.mira).toMatchObject(upgraded)
})

test('a class of an unknown tier is refused before anything changes', async () => {
  const mira = newCharacter({ classAdvancementOptions: [{ ...ranger, tier: 'Legend' }] })
  const game = newGame({ players: { mira } })
  const before = JSON.stringify(game)
  await expect(upgradeClass(game, newWorld(), newCommand('Ranger'))).rejects.toThrow(
    'Invalid class tier Legend',
  )
  expect(JSON.stringify(game)).toBe(before)
})
