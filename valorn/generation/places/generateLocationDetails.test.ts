/*
 * Checks which place is chosen for writing, what the AI is told about it and how its answer is
 * merged into the place. The helper write sets up three places, a short story and an optional
 * journey goal, runs generateLocationDetails against a scripted AI, and returns the new place
 * together with the parts of the request. When nothing is chosen no request exists, so contents,
 * state and instructions are undefined.
 */
import type { TravelResults } from '../../engine/records/turnResults'
import { newGame } from '../../engine/testing/newGame'
import { newLocation, newWorld } from '../../engine/testing/newWorld'
import { scriptAI, type ScriptedAnswer } from '../../engine/testing/scriptAI'
import { seedHost } from '../../engine/testing/seedHost'
import { silenceConsole } from '../../engine/testing/silenceConsole'
import { generateLocationDetails } from './generateLocationDetails'

silenceConsole()
beforeEach(() => seedHost())

/**
 * Mixes the forms an answer may take: a list and bare texts, a room named twice, a room without a
 * name and a null.
 */
const hiddenInfo = {
  inhabitants: ['a miller', 'rats'],
  history: 'It burnt twice.',
  importantItems: 'a key under the stone',
  layout: [
    { name: 'Mill', description: 'Dusty.' },
    { name: 'Mill', description: 'Very dusty.' },
    { description: 'Nameless.' },
    null,
  ],
}

/** Millford is complex, and the party stands on its market. */
async function write(
  answer: ScriptedAnswer,
  endLocation = '',
  millford: Parameters<typeof newLocation>[0] = {},
) {
  const ai = scriptAI({ generateLocationDetails: answer })
  const game = newGame({
    locations: {
      Millford: newLocation({ name: 'Millford', complexityType: 'complex', x: 7, known: true, ...millford }),
      Peatwick: newLocation({ name: 'Peatwick', complexityType: 'complex' }),
      Clearing: newLocation(),
    },
    partyState: { currentLocationArea: 'Market' },
    messages: ['They saw Millford.', 'They slept.', 'They left millford for Millford.', 'The end.'],
    systemResults: { planning: { travelResults: { endLocation } as TravelResults } },
  })
  const results = await generateLocationDetails(game, newWorld(), ai.runAITask)
  const contents = ai.requests[0]?.messages.map(({ content }) => content)
  // The state is indented over many lines, so it is cut out from the first brace to the end of the
  // message and not taken from a single line.
  const state = contents && JSON.parse(contents[0].slice(contents[0].indexOf('{')))
  return { place: results?.newLocation, contents, state, instructions: ai.requests[0]?.instructions }
}

test('a place gets its areas and secrets, and keeps what it had', async () => {
  const { place, contents, state } = await write({ locationDetails: { name: 'Milltown', hiddenInfo } })
  // The name Milltown in the answer is ignored, while x and known survive from the old place. Of
  // the two rooms called Mill the later description wins in areas, yet the Layout text keeps both.
  // The nameless room and the null appear in neither.
  expect(place).toMatchObject({
    name: 'Millford',
    detailType: 'detailed',
    x: 7,
    known: true,
    areas: { Mill: 'Very dusty.' },
    visitedAreas: [],
    hiddenInfo: `Inhabitants: a miller, rats
Layout: [{"name":"Mill","description":"Dusty."},{"name":"Mill","description":"Very dusty."}]
History: It burnt twice.
Important Items: a key under the stone`,
  })
  expect(state).toMatchObject({ locationToGenerate: 'Millford', requiredSubAreas: ['Market'] })
  // Two of the four messages name the place, one of them in lower case as well. A message that
  // names it twice is still listed once.
  expect(contents[1]).toBe('Past Location References:\nThey saw Millford.\nThey left millford for Millford.')
})

// Each row gives the goal of the journey, changes to Millford and the place expected in the
// request. Undefined stands for no request at all.
test.each([
  ['the goal of the journey first', 'Peatwick', {}, 'Peatwick'],
  ['where the party is, when the goal is simple', 'Clearing', {}, 'Millford'],
  ['nothing twice', '', { detailType: 'detailed' as const }, undefined],
  ['nothing simple', '', { complexityType: 'simple' as const }, undefined],
])('it writes %s', async (_, endLocation, millford, written) => {
  const { state } = await write('', endLocation, millford)
  expect(state?.locationToGenerate).toBe(written)
  // The party stands on the market of Millford, so that area must not be demanded of Peatwick.
  if (written === 'Peatwick') expect(state.requiredSubAreas).toEqual([])
})

test('all places share one archetype', async () => {
  const archetypes = new Set<string | undefined>()
  for (let place = 0; place < 5; place++) archetypes.add((await write('')).instructions)
  expect(archetypes.size).toBe(1)
})

// The three answers are an empty text, an object without locationDetails, and a layout that is a
// text where a list is needed.
test.each([[''], [{}], [{ locationDetails: { hiddenInfo: { ...hiddenInfo, layout: 'a mill' } } }]])(
  'the place stays as it is after %j',
  async (answer) => {
    expect((await write(answer)).place).toBeUndefined()
    expect(console.log).toHaveBeenCalledWith('Returning null for location details')
  },
)
