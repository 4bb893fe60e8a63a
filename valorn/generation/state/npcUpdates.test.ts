/*
 * Checks both NPC requests from end to end: a scripted AI gives a fixed answer, and the tests
 * compare the lists read from it or the state that was sent. All of them start from the same small
 * fight, with one bandit present and two NPCs out of sight.
 */
import type { DamageEntry } from '../../engine/records/turnResults'
import { newCharacter, newGame } from '../../engine/testing/newGame'
import { newNPC, newWorld } from '../../engine/testing/newWorld'
import { scriptAI, type ScriptedAnswer } from '../../engine/testing/scriptAI'
import { silenceConsole } from '../../engine/testing/silenceConsole'
import { generateNewNPCs, generateNPCUpdates } from './npcUpdates'

silenceConsole()

const hit: DamageEntry = {
  source: 'Mira',
  target: 'bandit 1',
  amount: 5,
  method: '',
  successLevel: 'success',
}

/**
 * Odo and Old mark the edge of what counts as recently nearby. At tick 102, Odo was last seen 100
 * ticks ago and is still reported, while Old, at 101 ticks, is not.
 */
function newFight(damageResults?: DamageEntry[]) {
  return newGame({
    players: { mira: newCharacter({ characterLevel: 6 }) },
    npcs: {
      'bandit 1': newNPC({ name: 'bandit 1', status: 'near death' }),
      Odo: newNPC({ name: 'Odo', isNearby: false, lastSeenTick: 2 }),
      Old: newNPC({ name: 'Old', isNearby: false, lastSeenTick: 1 }),
    },
    engineState: { ticks: 102 },
    systemResults: { planning: { damageResults } },
  })
}

async function readUpdates(answer: ScriptedAnswer, damageResults?: DamageEntry[]) {
  const ai = scriptAI({ generateNPCUpdates: answer })
  const { modelResult } = await generateNPCUpdates(newFight(damageResults), ai.runAITask)
  return { ai, ...modelResult }
}

/**
 * The first message is a sentence, a line break and then the state as JSON. Cutting at the first
 * line break works because the sentence has none, and JSON.parse skips the break itself.
 */
function readState({ requests }: ReturnType<typeof scriptAI>) {
  const { content } = requests[0].messages[0]
  return JSON.parse(content.slice(content.indexOf('\n')))
}

test('what combat has settled is left out', async () => {
  const damage = { characterName: 'Bandit 1', changeType: 'damage', changeValue: '5', source: 'MIRA' }
  const answer = {
    npcUpdates: [
      damage,
      { ...damage, source: 'Mira (level 6)' },
      { ...damage, changeType: 'Died' },
      { ...damage, source: 'a rock' },
      { ...damage, source: null },
      { ...damage, characterName: 'Odo' },
    ],
  }
  const { npcUpdates } = await readUpdates(answer, [hit])
  // The first three entries are gone: two repeat Mira's hit under other spellings of her name, and
  // a death of the bandit she hit is settled whatever its source. A rock, an unnamed source and
  // another target don't match the hit.
  expect(npcUpdates).toEqual([
    { ...damage, changeValue: 5, source: 'a rock' },
    { ...damage, changeValue: 5, source: undefined },
    { ...damage, changeValue: 5, characterName: 'Odo' },
  ])
  expect((await readUpdates(answer)).npcUpdates).toHaveLength(6)
})

test('all three lists are found among other words', async () => {
  const lists = {
    npcUpdates: [{ characterName: 'Odo', changeType: 'return' }],
    partyChanges: [{ characterName: 'Odo', changeType: 'ADD' }],
    followNPCs: ['Odo'],
  }
  const answer = `Here you are: <npc-updates>${JSON.stringify(lists)}</npc-updates> Enjoy {them}.`
  // The braces after the closing tag must not disturb the parsing, and "ADD" comes back in lower
  // case.
  expect(await readUpdates(answer)).toMatchObject({
    ...lists,
    partyChanges: [{ characterName: 'Odo', changeType: 'add' }],
  })
})

test('without a list of updates nothing else counts', async () => {
  const answer = { partyChanges: [{ characterName: 'Odo', changeType: 'add' }] }
  // The party change is readable, yet it is dropped too, since a missing npcUpdates list sends the
  // whole answer to the defaults.
  expect(await readUpdates(answer)).toMatchObject({ npcUpdates: [], partyChanges: [], followNPCs: [] })
})

test('the AI reads who is here, who was, and what combat did', async () => {
  const { ai } = await readUpdates('', [hit])
  expect(readState(ai)).toEqual({
    players: ['Mira (level 6)'],
    nearbyNPCs: [{ name: 'bandit 1', hpCurrent: 20, hpMax: 20, status: 'near death' }],
    recentlyNearbyNPCs: ['Odo'],
    party: ['mira'],
    damageEntries: JSON.stringify([hit]),
  })
  // Without combat results the value is undefined, and JSON.stringify leaves such keys out.
  expect(readState((await readUpdates('')).ai)).not.toHaveProperty('damageEntries')
})

async function readNewNPCs(answer: ScriptedAnswer) {
  const ai = scriptAI({ generateNewNPCs: answer })
  return { ai, ...(await generateNewNPCs(newFight(), newWorld(), ai.runAITask)).modelResult }
}

test('newcomers get a level, and new types their lists', async () => {
  const { ai, newNPCs, newNPCTypes } = await readNewNPCs({
    newNPCs: [
      { characterName: 'Snik', type: 'goblin', level: '4' },
      { characterName: 'Grr', type: 7, level: 'high' },
    ],
    newNPCTypes: [{ name: 'wisp', vulnerabilities: 'water', immunities: ['fire', null] }],
  })
  // "high" is no number, so Grr gets 6, the level of the only player.
  expect(newNPCs).toEqual([
    { characterName: 'Snik', type: 'goblin', level: 4 },
    { characterName: 'Grr', type: '7', level: 6 },
  ])
  expect(newNPCTypes).toEqual([
    { name: 'wisp', description: '', vulnerabilities: ['water'], immunities: ['fire'], resistances: [] },
  ])
  expect(readState(ai)).toMatchObject({
    nearbyNPCs: [{ name: 'bandit 1', status: 'near death' }],
    npcTypes: [{ name: 'goblin', description: 'Small and quick.' }],
    races: ['human'],
  })
})

test('without an answer there are no lists', async () => {
  // The keys are absent rather than empty, so only the scripted AI remains.
  expect(Object.keys(await readNewNPCs(''))).toEqual(['ai'])
})
