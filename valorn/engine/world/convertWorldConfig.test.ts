/*
 * Runs the whole chain of version steps on an old world, with a scripted AI in place of a real
 * one, and compares the result, the requests made and the input afterwards. Further cases cover a
 * world that is already current, inputs that are refused, and an AI that fails.
 */
import type { AITaskParams } from '../ai/aiTask'
import { isValidWorldConfig } from '../records/validation'
import { newWorldConfig } from '../testing/newWorld'
import { newWorldV20 } from '../testing/oldVersions'
import { scriptAI } from '../testing/scriptAI'
import { convertToCurrentWorldConfig } from './convertWorldConfig'

test('a world of version V20 becomes a valid world of today', async () => {
  const old = newWorldV20()
  const before = JSON.stringify(old)
  const { runAITask, requests } = scriptAI({ embedText: [[1, 2], ''] })
  const world = await convertToCurrentWorldConfig(old, runAITask)

  expect(isValidWorldConfig(world).errors).toEqual([])
  // A step that wrote into its argument instead of building a new object would change this text.
  expect(JSON.stringify(old)).toBe(before)

  expect(requests.map(({ messages }) => messages[0].content)).toEqual([
    'The river floods in spring.',
    'The mill is on fire.',
  ])
  expect(world.embeddings[world.worldLore[0].embeddingId]).toEqual([1, 2])
  // The condition is the second text sent for embedding. Its entry is 768 zeros, so a lookup by
  // its id still finds a vector.
  expect(world.embeddings[world.triggers[0].condition.embeddingId]).toEqual(new Array(768).fill(0))

  expect(world.items.torch).toMatchObject({ description: 'Burns for an hour.', type: 'Unknown' })
  expect(world.skills[0].startingItems).toEqual({ torch: { name: 'torch', count: 2 } })
  expect(world.storyStarts[0].storyStart).toBe('You arrive by water.\n\nFind the mill.')
  expect(Object.keys(world.resourceSettings.resources)).toEqual(['health', 'mana', 'stamina'])
  expect(world.locationSettings).toMatchObject({ regionSize: 200, locationDifficultyTiers: { length: 6 } })
})

test('class tiers take the guidance of the nearest built-in one, and their cooldown from their own end', async () => {
  const { classSettings } = await convertToCurrentWorldConfig(newWorldV20(), scriptAI().runAITask)
  // A bonus of 40 would also fit Expert, so the start of the description proves that Novice was
  // chosen. Sage is no built-in name; its 70 is the bonus of Mythic.
  expect(classSettings.classTiers).toMatchObject({
    Novice: {
      bonusSkillPoints: 40,
      perkCooldown: 15,
      perkDescription: expect.stringMatching(/^\* A simple/),
    },
    Sage: { bonusSkillPoints: 70, perkStrength: 96 },
  })
})

test('a current world comes back as it is, and asks the AI nothing', async () => {
  const world = newWorldConfig()
  const { runAITask, requests } = scriptAI()
  expect(await convertToCurrentWorldConfig(world, runAITask)).toBe(world)
  expect(requests).toEqual([])
})

// V19 matches no step and reaches the final throw, missing skills break a step on the way, and
// undefined fails as soon as its version is read. All three happen inside the same try.
test.each([
  ['an unknown version', { configVersion: 'V19' }],
  ['a world without skills', { ...newWorldV20(), skills: undefined }],
  ['nothing', undefined],
])('%s is refused', async (_, world) => {
  await expect(convertToCurrentWorldConfig(world, scriptAI().runAITask)).rejects.toThrow(
    'World Config Conversion Failed',
  )
})

test('a refused request fails the conversion, and every request carries the context of the caller', async () => {
  const contexts: unknown[] = []
  const refuse = async (params: AITaskParams, context: unknown) => {
    contexts.push(context)
    throw new Error('No more requests today')
  }
  await expect(convertToCurrentWorldConfig(newWorldV20(), refuse, 'the editor')).rejects.toThrow(
    'World Config Conversion Failed',
  )
  // Two texts wait to be embedded, but the first refusal ends the conversion, hence a single
  // context.
  expect(contexts).toEqual(['the editor'])
})
