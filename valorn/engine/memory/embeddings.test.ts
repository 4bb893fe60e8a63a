/*
 * Checks that a text's vector comes from the service or falls back to zeros, and that ids have a
 * fixed form.
 */
import { scriptAI } from '../testing/scriptAI'
import { seedHost } from '../testing/seedHost'
import { generateEmbedding, getEmbeddingUUID } from './embeddings'

test('a text gets the vector of the service, or zeros', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  expect(await generateEmbedding('a mill', scriptAI({ embedText: [[1, 2, 3]] }).runAITask)).toEqual([1, 2, 3])
  expect(await generateEmbedding('a mill', scriptAI({ embedText: '' }).runAITask)).toEqual(Array(768).fill(0))
  // Of the two requests only the one without a vector may log an error.
  expect(console.error).toHaveBeenCalledTimes(1)
})

test('ids are eight hexadecimal digits', () => {
  seedHost()
  const ids = Array.from({ length: 100 }, getEmbeddingUUID)
  expect(ids.every((id) => /^[0-9a-f]{8}$/.test(id))).toBe(true)
  expect(new Set(ids).size).toBe(100)
})
