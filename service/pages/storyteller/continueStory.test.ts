/*
 * Plays whole stories through `continueStory` and checks what a player would notice: the same seed
 * tells the same tale, answers fit the deeds, and nothing is repeated or left unfilled. Inputs
 * become steps, and each answer is put back into the story before the next input. The scenarios
 * and passages come from the content itself, so an edit to those texts can fail a test, too.
 */
import { catalogue } from '../../content/catalogue'
import { inputText } from '../../play-host/storyteller'
import type { Step } from '../../play-host/storylines'
import { continueStory } from './continueStory'
import { passages } from './passages'

const inn = catalogue().find(({ title }) => title.startsWith('The Inn'))!

/**
 * An empty input adds no step, so the story simply goes on. A leading quote makes it speech, and
 * the quotes are taken off before `inputText` words it.
 */
const step = (input: string): Step[] => {
  if (input === '') return []
  const isSaid = input.startsWith('"')
  return [{ type: isSaid ? 'say' : 'do', text: inputText(isSaid ? 'say' : 'do', input.replace(/"/g, '')) }]
}

/** Plays a story to its end and gives back what was told for each input. */
function play(inputs: string[], { seed = 'seed', scenario = inn } = {}) {
  const { genre } = scenario
  const story: Step[] = [{ type: 'story', text: scenario.prompt }]
  return inputs.map((input) => {
    story.push(...step(input))
    const text = continueStory({
      ...{ seed, genre, story, cast: scenario.characters, rejected: [], forgotten: [] },
      setting: `${scenario.title}\n${scenario.prompt}`,
    })
    // The next call must see this text, or the threads would never move past their first turn.
    story.push({ type: 'continue', text })
    return text
  })
}

const evening = [
  'open the green door',
  '"Who are you?"',
  'look at the fiddler',
  'take the rusty key from the nail',
  '',
  'run away',
]

test('a story is told again in the same way from the same seed, and in another from another', () => {
  expect(play(evening)).toEqual(play(evening))
  expect(play(evening, { seed: 'another' })).not.toEqual(play(evening))
})

test('the answer speaks of what the player did, and the story of the people of its scenario', () => {
  const told = play(evening)
  // Without its first letter the word matches with or without a capital.
  expect(told[0]).toContain('reen door')
  expect(told.join()).toMatch(/Maud/)
  expect(told.join()).toMatch(/Pell/)
})

test('nobody stands twice in one sentence', () => {
  const deeds = ['talk to NAME', 'give NAME the lamp', 'attack NAME', '', 'follow NAME', 'wait']
  // Of several scenarios with one genre the last stays, since later entries overwrite earlier
  // ones.
  const oneOfEach = new Map(catalogue().map((scenario) => [scenario.genre, scenario])).values()
  const sentences = [...oneOfEach].flatMap((scenario) => {
    const [{ name } = { name: 'Maud' }] = scenario.characters
    const inputs = [...deeds, ...deeds, ...deeds].map((input) => input.replace('NAME', name))
    const told = play(inputs, { scenario })
      .join('\n\n')
      .split(/(?<=[.!?]["”]?)\s+/)
    // Two mentions of a name cut a sentence into three parts, so more than two parts means a
    // repetition.
    return told.filter((sentence) => sentence.split(name).length > 2)
  })
  expect(sentences).toEqual([])
})

test('another attempt at the same place tells something else', () => {
  const story: Step[] = [{ type: 'story', text: inn.prompt }, ...step('open the green door')]
  const rejected: string[] = []
  for (let attempt = 0; attempt < 5; attempt++) {
    const tale = { seed: 'seed', genre: 'fantasy', cast: inn.characters, setting: '', forgotten: [] }
    rejected.push(continueStory({ ...tale, story, rejected }))
  }
  // The last paragraph is where the thread's turn stands, and each attempt must pick a thread not
  // yet rejected.
  const endings = rejected.map((text) => text.split('\n\n').at(-1))
  expect(new Set(endings).size).toBe(5)
})

test.each([...passages().genres.keys()])('a long evening of %s never says the same thing twice', (genre) => {
  const inputs = Array.from({ length: 60 }, (_, turn) => evening[turn % evening.length])
  const scenario = catalogue().find((text) => text.genre === genre)
  // A genre without a scenario borrows the inn's people and prompt.
  const sentences = play(inputs, { scenario: scenario ?? { ...inn, genre } })
    .join('\n\n')
    .split(/(?<=[.!?]["”]?)\s+/)
    .filter((sentence) => sentence.split(' ').length > 5)
  const repeated = sentences.filter((sentence, index) => sentences.indexOf(sentence) !== index)
  expect(repeated).toEqual([])
  // Finds slots and choices that were never filled in.
  expect(sentences.filter((sentence) => /[{}<>[\]|]|undefined/.test(sentence))).toEqual([])
})
