/*
 * Checks which NPC is written in a turn and how the AI's answer becomes records. The helper ask
 * sets up a game with four NPCs, turns a list of names into inquireNPC intents and runs
 * generateNPCDetails against a scripted AI. The tests then look at the details that came back, at
 * the requests that were sent, or at the log.
 */
import type { DetectedIntent } from '../../engine/records/intent'
import { newGame } from '../../engine/testing/newGame'
import { newNPC, newWorld } from '../../engine/testing/newWorld'
import { scriptAI, type ScriptedAnswer } from '../../engine/testing/scriptAI'
import { seedHost } from '../../engine/testing/seedHost'
import { silenceConsole } from '../../engine/testing/silenceConsole'
import { generateNPCDetails } from './generateNPCDetails'

silenceConsole()
beforeEach(() => seedHost())

/** The players turn to these NPCs, one after another. */
async function ask(names: string[], answer: ScriptedAnswer = '') {
  const ai = scriptAI({ generateNPCDetails: answer })
  const intents = names.map((npc): DetectedIntent => ({ characterName: 'Mira', type: 'inquireNPC', npc }))
  // Odo is already detailed and Ilsa is not nearby, so neither may be picked. That leaves Snik and
  // Grik as candidates.
  const game = newGame({
    npcs: {
      Snik: newNPC({ name: 'Snik' }),
      Odo: newNPC({ name: 'Odo', detailType: 'detailed' }),
      Ilsa: newNPC({ name: 'Ilsa', isNearby: false }),
      Grik: newNPC({ name: 'Grik' }),
    },
    systemResults: { intent: { intentResults: { modelResult: { intents } } } },
  })
  const details = await generateNPCDetails(game, newWorld(), ai.runAITask)
  return { details, requests: ai.requestsFor('generateNPCDetails'), ai }
}

test('what the AI writes about an NPC is read as texts and lists', async () => {
  const { details, ai } = await ask(['Snik'], {
    npcDetails: [
      {
        npcNeedingDetail: 'Snik',
        name: 'Snik',
        basicInfo: 'A small goblin.',
        personality: 'Sly.',
        hiddenInfo: null,
        abilities: ['(attack) Bite: It hurts.', null],
        faction: 'none',
      },
      { name: 'Nobody' },
      null,
    ],
  })
  // The bare personality text becomes a list of one, the null secret an empty text and the absent
  // items an empty list, while the null ability drops out. The record with just a name and the
  // null entry are gone.
  expect(details).toEqual([
    {
      npcNeedingDetail: 'Snik',
      name: 'Snik',
      basicInfo: 'A small goblin.',
      personality: ['Sly.'],
      hiddenInfo: '',
      abilities: ['(attack) Bite: It hurts.'],
      items: [],
      embeddingId: expect.stringMatching(/^[0-9a-f]{8}$/),
      embedding: expect.any(Array),
    },
  ])
  expect(ai.requestsFor('embedText')[0].messages[0].content).toBe('Snik - A small goblin.')
})

test.each([
  [['Ilsa', 'Odo', 'grik', 'Snik'], ['Grik']],
  [['Ilsa', 'Odo', 'nobody'], []],
])('of %j only the first that is near and unknown is written', async (names, written) => {
  const { requests } = await ask(names)
  // The second line of the first message is the whole JSON state, because it is serialized without
  // indentation. When no request was sent, flatMap yields the empty list that the second row
  // expects.
  expect(
    requests.flatMap(({ messages }) => JSON.parse(messages[0].content.split('\n')[1]).npcsNeedingDetails),
  ).toEqual(written)
})

test('each request asks another novelist for another kind of person', async () => {
  const instructions = new Set<string>()
  for (let npc = 0; npc < 5; npc++) instructions.add((await ask(['Snik'])).requests[0].instructions)
  expect(instructions.size).toBe(5)
})

test('without a list nobody is written', async () => {
  // Here npcDetails is a text and not a list, so the reader throws and the catch branch supplies
  // the empty result.
  expect((await ask(['Snik'], { npcDetails: 'Snik is small.' })).details).toEqual([])
  expect(console.log).toHaveBeenCalledWith('Returning default NPC details')
})
