/*
 * Checks both halves of the resource update: reading the AI's answer, and applying the changes to
 * a player. `read` sends a scripted answer through `generateResourceUpdates`, with one blow from
 * combat already on record. `apply` skips the AI, hands ready-made changes to
 * `updateCharacterResources` and returns the resource's new value with the message told to the
 * players.
 */
import type { CharacterResource } from '../../engine/records/character'
import type { ResourceChange } from '../../engine/records/stateUpdates'
import type { DamageEntry } from '../../engine/records/turnResults'
import { newCharacter, newGame } from '../../engine/testing/newGame'
import { newWorld } from '../../engine/testing/newWorld'
import { scriptAI, type ScriptedAnswer } from '../../engine/testing/scriptAI'
import { silenceConsole } from '../../engine/testing/silenceConsole'
import { generateResourceUpdates, updateCharacterResources } from './resourceUpdates'

silenceConsole()

const hit: DamageEntry = { source: 'Goblin', target: 'Mira', amount: 5, method: '', successLevel: 'success' }

async function read(answer: ScriptedAnswer) {
  const game = newGame({ systemResults: { planning: { damageResults: [hit] } } })
  const ai = scriptAI({ generateResourceUpdates: answer })
  const { modelResult } = await generateResourceUpdates(game, newWorld(), ai.runAITask)
  return { ai, ...modelResult }
}

test('what combat has settled is left out, and amounts are numbers', async () => {
  // The fall is dropped for its type, "Wound", whatever its case. The second change has a harmless
  // type but matches `hit` by target and source, so it would count the goblin's blow twice. The
  // text "-4" becomes a number, and the null entry disappears without spoiling the rest.
  const { ai, resourceChanges } = await read({
    resourceChanges: [
      { character: 'Mira', resource: 'health', change: -3, source: 'a fall', type: 'Wound' },
      { character: 'mira', resource: 'health', change: -5, source: 'GOBLIN', type: 'other' },
      { character: 'mira', resource: 'Stamina', change: '-4', source: 'climbing', type: 'environment' },
      null,
    ],
  })
  expect(resourceChanges).toEqual([
    { character: 'mira', resource: 'Stamina', change: -4, source: 'climbing', type: 'environment' },
  ])
  const [state, story, opening] = ai.requests[0].messages.map(({ content }) => content)
  expect(JSON.parse(state.replace('State:\n', ''))).toMatchObject({
    characters: 'Mira',
    damageEntries: [hit],
    currentResources: [{ name: 'Mira', resources: { health: { value: 40 } } }],
  })
  expect([story, opening]).toEqual(['Story:\nThe ferry lands at dusk.', '<resource-changes>'])
})

test('an answer without a list changes nothing', async () => {
  // The missing list makes the reader throw, and the generator turns that into two empty lists.
  expect(await read({ reason: 'Nothing happened.' })).toMatchObject({
    resourceChanges: [],
    statusChanges: [],
  })
})

/** Mira takes half as much more damage than others, and half the healing. */
function apply(
  resource: Partial<CharacterResource>,
  changes: Partial<ResourceChange>[],
  { longRest = false, statusEffects = [] as string[] } = {},
) {
  const world = newWorld((config) => {
    const { Novice } = config.classSettings.classTiers
    Object.assign(Novice, { playerDamageTakenModifier: 1.5, playerHealingTakenModifier: 0.5 })
  })
  // The result is read from this same object after the update, so the character must hold it by
  // reference, not as a copy.
  const changed = { name: 'health', value: 20, max: 50, ...resource }
  const mira = newCharacter({ characterResources: { [changed.name]: changed }, statusEffects })
  const game = newGame({ players: { mira } })
  const resourceChanges = changes.map((change) => ({
    character: 'Mira',
    resource: changed.name,
    change: 0,
    source: '',
    type: 'other',
    ...change,
  }))
  const results = { modelResult: { resourceChanges, statusChanges: [] } }
  updateCharacterResources(game, world, { modelResult: { longRest } }, results)
  return [changed.value, game.uiState.gameMessage]
}

// Health starts at 20 of 50 unless a row says otherwise. Damage of 5 becomes 7.5 and rounds to 8;
// healing of 5 becomes 2.5 and rounds to 2. Healing of 1 would round to 0, so the full 1 is used.
// From 3, a loss of 12 gives -9, which stays; from 2 it gives -10, a fifth of 50, and ends at 0.
test.each<[string, Partial<CharacterResource>, number, [number, string]]>([
  ['damage grows with the class tier', {}, -5, [12, '\nMira -8 health']],
  ['healing shrinks with it', {}, 5, [22, '\nMira +2 health']],
  ['but not to nothing', {}, 1, [21, '\nMira +1 health']],
  ['healing ends at the maximum', { value: 45 }, 30, [50, '\nMira +5 health']],
  ['and is told even when there was nothing to heal', { value: 50 }, 10, [50, '\nMira +10 health']],
  ['health may fall a little below zero', { value: 3 }, -8, [-9, '\nMira -12 health']],
  ['but a harder blow leaves none', { value: 2 }, -8, [0, '\nMira -12 health']],
  ['other resources change as told', { name: 'stamina' }, -5, [15, '\nMira -5 stamina']],
  ['and end at zero', { name: 'stamina' }, -40, [0, '\nMira -40 stamina']],
])('%s', (_, resource, change, after) => {
  expect(apply(resource, [{ change }])).toEqual(after)
})

test('several changes are told in one line, whatever the spelling; unknown resources are skipped', () => {
  const stamina = { name: 'stamina' }
  // The first two changes take stamina from 20 to 27 and then 25, with no recharge on top because
  // the story touched it. `constructor` must not be found as an inherited property, and Odo is no
  // player here.
  const changes = [
    { character: 'MIRA', resource: 'Stamina', change: 7 },
    { change: -2 },
    { resource: 'constructor', change: -9 },
    { character: 'Odo', change: -9 },
  ]
  expect(apply(stamina, changes)).toEqual([25, '\nMira +7 stamina, Mira -2 stamina'])
})

test('what the story left alone recharges, unless its owner is down', () => {
  // Stamina recharges by 2 a turn, so 49 stops at the maximum of 50.
  expect(apply({ name: 'stamina' }, [])).toEqual([22, ''])
  expect(apply({ name: 'stamina', value: 49 }, [])).toEqual([50, ''])
  expect(apply({ name: 'stamina' }, [], { statusEffects: ['unconscious'] })).toEqual([20, ''])
})

test('a long rest refills, so the story changes nothing', () => {
  // The loss of 5 is skipped, and 22 is just the usual recharge of 2: this function does not do
  // the refilling itself.
  expect(apply({ name: 'stamina' }, [{ change: -5 }], { longRest: true })).toEqual([22, ''])
})
