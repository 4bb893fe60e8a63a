import { newWorld } from '../testing/newWorld'
import { readCharacterChoices, type NewGameConfig } from './characterChoices'

const storyStarts = [{ name: 'Ashes', description: '', storyStart: 'Ash still falls.', locations: [] }]
const legacyState = { legacySummary: '', consequences: [], legacyNumber: 1, storyStarts }

function configure(character: Partial<NewGameConfig['characterConfig']> = {}): NewGameConfig {
  const mira = { name: 'mira', class: 'scout', race: 'human', gender: 'female', attributes: { strength: 10 } }
  return { characterConfig: { ...mira, ...character }, partyConfig: {}, legacyState }
}

test('what the player left out is empty, and of the skills only the names count', () => {
  const { races, classes } = newWorld().worldConfig
  expect(readCharacterChoices(configure({ skills: { swordplay: 0 } }), newWorld())).toEqual({
    name: 'mira',
    gender: 'female',
    race: races.human,
    characterClass: classes.scout,
    attributes: { strength: 10 },
    additionalSkills: ['swordplay'],
    storyStart: { name: '', type: '', description: '', storyStart: '', firstQuest: '', locations: [] },
    backgroundElements: '',
    generatedBackstory: '',
    portraitUrl: '',
    saveSlot: 0,
  })
})

test.each([
  ['one of the world', 'The ferry (Easy)', 'The ferry lands at dusk.'],
  ['one that an earlier character left', 'Ashes', 'Ash still falls.'],
  ['one that nobody knows', 'Atlantis', ''],
])('the story starts as in %s', (_, backstory, storyStart) => {
  expect(readCharacterChoices(configure({ backstory }), newWorld()).storyStart.storyStart).toBe(storyStart)
})

test('a start that nobody knows keeps the first quest', () => {
  const config = configure({ backstory: 'Atlantis', firstQuest: 'Find the miller.' })
  expect(readCharacterChoices(config, newWorld()).storyStart.firstQuest).toBe('Find the miller.')
})

test.each([
  ['a class', configure({ class: 'king' }), 'Invalid class or race specified'],
  ['a race', configure({ race: 'constructor' }), 'Invalid class or race specified'],
  ['a character', { partyConfig: {} }, 'Character configuration and world state are required'],
])('without %s there are no choices', (_, config, reason) => {
  expect(() => readCharacterChoices(config, newWorld())).toThrow(reason)
})
