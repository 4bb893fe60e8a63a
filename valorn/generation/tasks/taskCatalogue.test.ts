/*
 * Checks that both task sets hold the same names and that the fine-tuned models don't leak into
 * the main set.
 */
import { getTaskConfig } from './taskCatalogue'

test('both sets know the same 35 tasks', () => {
  expect(Object.keys(getTaskConfig())).toHaveLength(35)
  // Sorted, because the order of the keys doesn't matter here.
  expect(Object.keys(getTaskConfig(false)).sort()).toEqual(Object.keys(getTaskConfig(true)).sort())
})

test('the fine-tuned set replaces models, and leaves the main set alone', () => {
  const [main, tuned] = [getTaskConfig(true), getTaskConfig(false)]
  expect(main.generateStory).toEqual({
    task: 'generateStory',
    model: 'anthropic-claude-3-5-sonnet',
    outputJson: false,
    temperature: 1,
    stop: ['</story>', 'END'],
    maxTokens: 600,
  })
  expect(tuned.generateStory.model).toBe('openpipe-mixtral-8x7b-instruct-generate-story-v2b')
  expect(tuned.checkTriggers.model).toBe('openpipe-llama-3-8b-merged-model-v2')
  // toBe compares identity: tasks without a fine-tuned row share the main set's object.
  expect(tuned.embedText).toBe(main.embedText)
  expect(tuned.runSuperDev).toBe(main.runSuperDev)
})
