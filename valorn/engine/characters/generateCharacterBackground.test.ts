/*
 * Checks which sections the prompt for a character's background contains, and in what order, for
 * different amounts of material. The helper builds a world, a character and a scripted AI, then
 * returns the text along with the messages that were sent. The last case looks inside the
 * character section at the details derived from the player's choices.
 */
import type { GameState } from '../records/gameState'
import type { CharacterChoices } from '../records/worldConfig'
import { newCharacter, newGame } from '../testing/newGame'
import { newWorld } from '../testing/newWorld'
import { scriptAI } from '../testing/scriptAI'
import { seedHost } from '../testing/seedHost'
import { generateCharacterBackground } from './generateCharacterBackground'

beforeEach(() => seedHost())

interface Setting {
  choices?: Partial<CharacterChoices>
  game?: GameState
  isLocalCharacter?: boolean
  /** How many entries of lore the world has. Half of them can be found. */
  lore?: number
}

async function write({ choices, game, isLocalCharacter, lore = 8 }: Setting = {}) {
  const ai = scriptAI({ generateCharacterBackground: 'Born in a storm.' })
  const world = newWorld((config) => {
    // The amount of lore steers the prompt. With 8 entries 4 can be found, one short of the 5 that
    // make further structure unnecessary; with 10 entries 5 can be found, and the structure is
    // left out.
    config.worldLore = Array.from({ length: lore }, (_, index) => ({
      ...config.worldLore[0],
      text: `Lore ${index}.`,
    }))
  })
  const { race, class: characterClass } = newCharacter()
  const character: CharacterChoices = {
    name: 'mira',
    gender: 'female',
    race,
    characterClass,
    attributes: { strength: 13, dexterity: 7 },
    additionalSkills: ['', 'cooking'],
    storyStart: { ...world.storyStarts[0], firstQuest: 'Find the miller.' },
    backgroundElements: '',
    saveSlot: 1,
    portraitUrl: '',
    ...choices,
  }
  // The game is undefined unless a case supplies one, as when a character is made before any game
  // exists.
  const text = await generateCharacterBackground(world, game, character, ai.runAITask, isLocalCharacter)
  const [{ messages }] = ai.requestsFor('generateCharacterBackground')
  return { text, contents: messages.map(({ content }) => content) }
}

const legacyState = {
  legacySummary: 'The mill burnt.',
  consequences: ['Bread is dear.'],
  storyStarts: [],
  legacyNumber: 1,
}

/**
 * Sections expected in every case of the table, ahead of those that the case itself adds.
 */
const always = ['WORLD FOUNDATION', 'POSSIBLE INSPIRATION', 'CHARACTER FOUNDATION']

// The cases with an idea and with a legacy keep the default 8 entries, so it is the idea or the
// legacy, not the lore, that removes the structure there. A character joining a game gets neither
// the first quest nor the structure.
test.each<[string, Setting, string[]]>([
  ['little to go on', {}, ['REQUIRED BACKGROUND ELEMENTS (always include)', 'BACKGROUND STRUCTURE']],
  ['much to draw on', { lore: 10 }, ['REQUIRED BACKGROUND ELEMENTS (always include)']],
  [
    'an idea of the player',
    { choices: { backgroundElements: 'a spy' } },
    ['CREATIVE DIRECTION', 'REQUIRED BACKGROUND ELEMENTS (always include)'],
  ],
  [
    'a legacy',
    { game: newGame({ legacyState }) },
    ['LEGACY CONTEXT', 'REQUIRED BACKGROUND ELEMENTS (always include)'],
  ],
  ['a game to join', { isLocalCharacter: true }, []],
])('a background with %s', async (_, setting, sections) => {
  const { text, contents } = await write(setting)
  expect(text).toBe('Born in a storm.')
  // Each message starts with its heading, so the text before the first colon is enough to compare
  // sections and their order.
  expect(contents.map((content) => content.split(':')[0])).toEqual([...always, ...sections])
})

test('talents and weaknesses count what the race adds', async () => {
  // The character section comes third, and its last line is the JSON with the details.
  const details = (await write()).contents[2].split('\n').at(-1)!
  // Strength is chosen as 13 and counts as high from 14, so it appears here only thanks to the
  // race. The empty elective skill has been dropped.
  expect(JSON.parse(details)).toEqual({
    name: 'Mira',
    race: 'human',
    class: 'scout',
    gender: 'female',
    notableAttributes: { high: ['strength'], low: ['dexterity'] },
    skills: { core: ['stealth'], elective: ['cooking'] },
  })
})
