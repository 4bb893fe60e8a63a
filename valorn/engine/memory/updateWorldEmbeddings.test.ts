/*
 * Edits a copy of a stored world and checks which texts are embedded again and which vectors the
 * updated world holds. The update helper compares the edited world with a fresh stored one and
 * gives back the texts sent to the scripted AI.
 */
import type { WorldConfig } from '../records/worldConfig'
import { newLocation, newNPC, newWorldConfig } from '../testing/newWorld'
import { scriptAI } from '../testing/scriptAI'
import { updateWorldEmbeddings } from './updateWorldEmbeddings'

beforeEach(() => jest.spyOn(console, 'log').mockImplementation())

const vectors = { lore0001: [1, 0], trigger1: [0, 1], place001: [1, 1], person01: [2, 1] }

/**
 * Built anew on each call, so that an edit can't reach the old world it is compared with.
 */
function newStoredWorld(): WorldConfig {
  return {
    ...newWorldConfig(),
    embeddings: { ...vectors },
    locations: { mill: newLocation({ name: 'Mill', embeddingId: 'place001' }) },
    npcs: { Odo: newNPC({ name: 'Odo', basicInfo: 'A ferryman.', embeddingId: 'person01' }) },
  }
}

async function update(edit: (config: WorldConfig) => void) {
  const editConfig = newStoredWorld()
  edit(editConfig)
  const ai = scriptAI()
  const updated = await updateWorldEmbeddings({
    oldConfig: newStoredWorld(),
    editConfig,
    runAITask: ai.runAITask,
  })
  return { updated, embedded: ai.requests.map(({ messages }) => messages[0].content) }
}

test('a world whose texts are the same embeds nothing', async () => {
  const { updated, embedded } = await update((config) => {
    config.locations.mill.x = 70
    // The text is known, so no request is made, and of the equal entries the one with the highest
    // tick stays.
    config.worldLore.push({ ...config.worldLore[0], gameTick: 3 }, { ...config.worldLore[0], gameTick: 2 })
  })
  expect(embedded).toEqual([])
  expect(updated.embeddings).toEqual(vectors)
  expect(updated.worldLore.map(({ gameTick }) => gameTick)).toEqual([3])
})

test('each new text gets a vector, and equal texts share one', async () => {
  const { updated, embedded } = await update((config) => {
    config.triggers[0].condition.text = 'The mill is gone.'
    config.worldLore.push({
      type: 'lore',
      text: 'The mill is gone.',
      gameTick: 4,
    } as WorldConfig['worldLore'][0])
    config.locations.mill.basicInfo = 'A ruin.'
    config.npcs.Mira = newNPC({ name: 'Mira', basicInfo: 'A scout.' })
  })
  expect(embedded).toEqual([
    'The mill is gone.',
    'The mill is gone.',
    'Mill (Region: Vale): A ruin.',
    'Mira - A scout.',
  ])
  expect(updated.worldLore[1]).toMatchObject({
    lastUsedTick: 4,
    embeddingId: updated.triggers[0].condition.embeddingId,
  })
  expect(updated.embeddings[updated.npcs.Mira.embeddingId!]).toHaveLength(768)
  // The four stored vectors and three new ones: four texts were sent, but the equal two share an
  // id. The mill's former vector stays as well.
  expect(Object.keys(updated.embeddings)).toHaveLength(7)
  expect(updated.npcs.Odo.embeddingId).toBe('person01')
})

test('vectors that once failed are made again, and only lists of numbers are stored', async () => {
  const { updated, embedded } = await update((config) => {
    // The lore's zeros and the NPC's empty string are no vectors, so both texts are sent again.
    // The trigger has one number that isn't 0, which is enough to keep it, its gap filled with 0.
    config.embeddings = { lore0001: [0, 0], trigger1: [1, null], person01: '' } as unknown as typeof vectors
    config.locations = {}
  })
  expect(embedded).toEqual(['The river floods in spring.', 'Odo - A ferryman.'])
  expect(updated.embeddings).toMatchObject({ lore0001: [0, 0], trigger1: [1, 0] })
  expect(updated.embeddings).not.toHaveProperty('person01')
})
