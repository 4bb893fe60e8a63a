/*
 * Checks how a learned ability becomes a perk, using a scripted answer and a character whose level
 * can be varied. One test follows a good answer and the request behind it; the others expect
 * undefined for each kind of failure.
 */
import { newCharacter, newGame } from '../../engine/testing/newGame'
import { newWorld } from '../../engine/testing/newWorld'
import { scriptAI, type ScriptedAnswer } from '../../engine/testing/scriptAI'
import { silenceConsole } from '../../engine/testing/silenceConsole'
import { generateLearnedAbility } from './generateLearnedAbility'

silenceConsole()

const ability = { characterName: 'Mira', abilityName: 'Moon Step', description: 'Walks on water.' }
const written = { name: 'Moon Step', source: 'skill', sourceSpecific: 'stealth', description: 'At night …' }

async function learn(answer: ScriptedAnswer, characterLevel = 12) {
  // Juggling is known to the character but not to the test world, so the request shows that both
  // sources of skills are listed.
  const skills = { juggling: { name: 'juggling', attribute: 'none', level: 1, xp: 0, xpToNextLevel: 100 } }
  const game = newGame({ players: { mira: newCharacter({ characterLevel, skills }) } })
  const ai = scriptAI({ generateLearnedAbility: answer })
  return { ai, results: await generateLearnedAbility(game, newWorld(), ai.runAITask, ability) }
}

test("the AI writes the perk, and the character's level decides its worth", async () => {
  // The cost, strength and extra key in this answer must all be ignored: strength comes out as the
  // 20 of the tier for level 12, not 999, and the source "skill" becomes "unique".
  const { ai, results } = await learn({ ...written, cost: 0, strength: 999, benefits: 'many' })
  const newPerk = {
    ...written,
    source: 'unique',
    type: 'active',
    cost: 1,
    requirements: [],
    cooldown: 20,
    strength: 20,
  }
  expect(results).toEqual({ modelResult: newPerk, newPerk, learnedAbility: ability })
  expect(ai.requests[0].messages.map(({ content }) => content)).toEqual([
    'Here are all the possible skills that can be used as sourceSpecific: stealth, swordplay, juggling',
    'Recent Story:\n',
    expect.stringContaining('\nName: Moon Step\nShort Description: Walks on water.'),
    '<generate-perk>',
  ])
})

test.each([
  ['an unreadable answer', 'I would rather not.', 12],
  ['a perk without a name', { ...written, name: ' ' }, 12],
  ['a level beyond every tier', written, 99],
])('%s gives nothing', async (_, answer, level) => {
  // The first two cases fail while the answer is read, but level 99 finds no tier and ends before
  // the AI is asked.
  expect((await learn(answer, level)).results).toBeUndefined()
})
