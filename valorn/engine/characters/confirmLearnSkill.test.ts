/*
 * Checks what accepting or lacking an offered skill does to the character, the game message and
 * the events sent. A shared helper builds a game with one player, runs the command and hands back
 * all three for comparison.
 */
import type { ValornEvent } from '../turn/phase'
import { newCharacter, newCommand, newGame } from '../testing/newGame'
import { newWorld } from '../testing/newWorld'
import { confirmLearnSkill } from './confirmLearnSkill'

/**
 * Runs one confirmation and collects the events it sends. The check that the offer is gone sits
 * here, so it covers the refused cases as well as the learned one.
 */
async function learn(skill: string | undefined, world = newWorld()) {
  const pendingSkillToLearn = skill === undefined ? undefined : { skill, attribute: 'strength' }
  const mira = newCharacter({ pendingSkillToLearn, ngPlusXPMultiplier: 1.5 })
  const events: ValornEvent[] = []
  const game = newGame({ players: { mira } })
  await confirmLearnSkill(game, world, newCommand(''), (event) => void events.push(event))
  expect(mira.pendingSkillToLearn).toBeUndefined()
  return { mira, events, message: game.uiState.gameMessage }
}

test('an offered skill is learned at level 1, for experience that counts at once', async () => {
  // Without a configured award the default of 50 applies, and the character's multiplier of 1.5
  // turns it into the 75 expected below.
  const world = newWorld(
    (config) => delete (config.skillSettings as Partial<typeof config.skillSettings>).xpFromNewSkill,
  )
  const { mira, events, message } = await learn('Herbalism', world)
  expect(mira.skills.herbalism).toEqual({
    name: 'Herbalism',
    level: 1,
    xp: 0,
    xpToNextLevel: 100,
    attribute: 'strength',
  })
  expect(mira).toMatchObject({ characterXP: 75, characterXPGain: 0 })
  expect(message).toBe('\n\nYou have learned "Herbalism"! +75 XP')
  expect(events).toEqual([
    {
      eventName: 'valorn_new_skill_learned',
      eventVariation: 'Herbalism',
      metadata: { skill: { skill: 'Herbalism', attribute: 'strength' } },
    },
  ])
})

// The known skill is stored as "stealth" but offered as "Stealth", so the second case also shows
// that capitals don't matter. Its level stays at 5, and no event is sent.
test.each([
  ['nothing', undefined, 'No new skill is pending to learn.'],
  ['a skill already known', 'Stealth', 'You already know the Stealth skill.'],
])('offered %s, the player learns nothing', async (_, skill, notice) => {
  const { mira, events, message } = await learn(skill)
  expect(mira).toMatchObject({ characterXP: 0, skills: { stealth: { level: 5 } } })
  expect([message, events]).toEqual([`\n\n${notice}`, []])
})
