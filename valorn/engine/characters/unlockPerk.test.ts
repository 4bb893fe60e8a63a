/*
 * Unlocks perks by name for one character, `mira`, and checks the points spent and the values
 * raised. The `unlock` helper offers her the custom perk `toughness` next to the perks of the test
 * world, which include Vanish. The cases cover a passive perk with all its benefits, an active
 * one, and two refusals that leave her points untouched.
 */
import type { Perk } from '../records/perk'
import { newCharacter, newCommand, newGame } from '../testing/newGame'
import { newWorld } from '../testing/newWorld'
import { unlockPerk } from './unlockPerk'

/**
 * The first three benefits name their target in another letter case than the character does, and
 * still find it. The last two must do nothing: the character has no charm, and "luck" is no known
 * type even though its variable matches an attribute.
 */
const toughness: Perk = {
  name: 'Toughness',
  description: 'Hard to fell.',
  type: 'passive',
  source: 'unique',
  cost: 2,
  strength: 1,
  requirements: [],
  benefits: [
    { type: 'attribute', variable: 'Strength', amount: 2 },
    { type: 'characterResources', variable: 'Health', amount: 10 },
    { type: 'skill', variable: 'Stealth', amount: 1 },
    { type: 'attribute', variable: 'charm', amount: 2 },
    { type: 'luck', variable: 'strength', amount: 2 },
  ],
}

function unlock(name: string, freePerks: number) {
  const mira = newCharacter({ freePerks, availableCustomPerks: [toughness] })
  // Below the maximum of 40, so the test can see that value and maximum both rise by 10, to 40 and
  // 50.
  mira.characterResources.health.value = 30
  return unlockPerk(newGame({ players: { mira } }), newWorld(), newCommand(name))
}

test('a passive perk raises what the character has, and may cost more than the points there are', async () => {
  const { players } = await unlock('Toughness', 1)
  // One point minus the cost of 2 leaves -1. Strength goes from 10 to 12 and not to 14, since the
  // "luck" benefit is ignored.
  expect(players.mira).toMatchObject({
    freePerks: -1,
    unlockedPerks: [{ name: 'Toughness' }],
    attributes: { strength: 12, dexterity: 10 },
    characterResources: { health: { value: 40, max: 50 } },
    skills: { stealth: { level: 6, xpToNextLevel: 300 } },
  })
  // `toMatchObject` lets extra keys pass, so the keys are compared on their own to show that no
  // charm was added.
  expect([Object.keys(players.mira.attributes), Object.keys(players.mira.skills)]).toEqual([
    ['strength', 'dexterity'],
    ['stealth'],
  ])
})

test('an active perk changes nothing yet', async () => {
  const { players } = await unlock('Vanish', 3)
  expect(players.mira).toMatchObject({ freePerks: 2, attributes: { strength: 10 } })
})

// The second case has points enough and fails on the name alone, which must match exactly, unlike
// the variables of benefits.
test.each([
  ['without points', 'Toughness', 0],
  ['in other letter case', 'toughness', 3],
])('a perk %s stays locked', async (_, name, freePerks) => {
  expect((await unlock(name, freePerks)).players.mira).toMatchObject({ freePerks, unlockedPerks: [] })
})
