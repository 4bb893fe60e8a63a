/*
 * Checks what the AI is told when it writes the opening scene: the instructions with belongings,
 * background and scene type, and the messages with place and character. The helper plays one
 * opening against a scripted answer and returns the story together with the request behind it.
 */
import type { CharacterState } from '../records/character'
import { newCharacter, newGame } from '../testing/newGame'
import { newWorld } from '../testing/newWorld'
import { scriptAI } from '../testing/scriptAI'
import { generateInitialStart } from './generateInitialStart'

/**
 * The parameters are what the cases vary: the character, the place where the party stands and the
 * chosen DM. Everything else stays fixed, so a difference in the request comes from one of these.
 */
async function open(mira: Partial<CharacterState> = {}, currentLocation = 'Millford', selectedDM?: string) {
  const ai = scriptAI({ generateInitialStart: 'Dawn.' })
  const world = newWorld()
  const player = newCharacter(mira)
  const story = await generateInitialStart(
    newGame({ players: { mira: player }, partyState: { currentLocation } }),
    world,
    {
      name: 'mira',
      gender: 'female',
      race: player.race,
      characterClass: player.class,
      attributes: {},
      additionalSkills: [],
      storyStart: world.storyStarts[0],
      backgroundElements: '',
      saveSlot: 1,
      portraitUrl: '',
      selectedDM,
    },
    ai.runAITask,
  )
  const [{ instructions, messages }] = ai.requestsFor('generateInitialStart')
  return { story, instructions, contents: messages.map(({ content }) => content) }
}

test('the opening scene knows who arrives where, and with what', async () => {
  // Two items are held, but the pattern below expects the list to end right after the rope, so the
  // dream must not be listed.
  const inventory = { rope: { name: 'rope', count: 2 }, dream: { name: 'dream', count: 1 } }
  const { story, instructions, contents } = await open({ inventory, customBackground: 'a runaway' })
  expect(story).toBe('Dawn.')
  expect(instructions).toMatch(/relevant\): rope \(2\)\n/)
  // The end anchor makes the starting situation the last thing in the instructions.
  expect(instructions).toMatch(
    /background is a runaway\nThe starting situation is "The ferry lands at dusk\."$/,
  )
  // Compares the whole list, so an additional message or a changed order fails the test as well.
  expect(contents).toEqual([
    'Open with a sound.',
    'Starting Location: Millford\nPeople know Millford.\nHidden Info: ()',
    expect.stringMatching(/^Character Context:\n/),
    'Generate no more than 4-6 paragraphs.',
  ])
  // In the wilderness the request has three messages instead of the four sent for Millford.
  expect((await open({}, 'wilderness')).contents).toHaveLength(3)
})

// Without a chosen DM there is still a scene type, and the expected text differs between the two
// cases.
test.each([
  [undefined, 'Mix of social situations'],
  ['Apocalypse', 'Catastrophic environments'],
])('the scene of %s is one of its own', async (selectedDM, sceneType) => {
  expect((await open({}, 'Millford', selectedDM)).instructions).toContain(`- Scene Type: ${sceneType}`)
})
