import type { TravelResults } from '../../engine/records/turnResults'
import { newGame } from '../../engine/testing/newGame'
import { newLocation, newWorld } from '../../engine/testing/newWorld'
import { scriptAI, type ScriptedAnswer } from '../../engine/testing/scriptAI'
import { fixChance } from '../../engine/testing/seedHost'
import { silenceConsole } from '../../engine/testing/silenceConsole'
import { generateEncounter } from './generateEncounter'

silenceConsole()
beforeEach(() => fixChance(0.99))

const journey: TravelResults = {
  player: 'Mira',
  description: '',
  endLocation: 'wilderness',
  endRegion: 'Eastmoor',
  endX: 0,
  endY: 0,
  direction: 90,
  distance: 50,
  stoppedEarly: true,
}

async function travel(facts: Partial<TravelResults>, answer: ScriptedAnswer = '', currentRegion = 'Vale') {
  const ai = scriptAI({ generateEncounters: answer })
  const game = newGame({
    locations: {
      Far: newLocation({ name: 'Far', x: 90 }),
      Near: newLocation({ name: 'Near', x: 5 }),
      Moor: newLocation({ name: 'Moor', region: 'Eastmoor' }),
    },
    partyState: { currentRegion },
    systemResults: { planning: { travelResults: { ...journey, ...facts } } },
  })
  const encounter = await generateEncounter(game, newWorld(), ai.runAITask)
  return { encounter, contents: ai.requests[0]?.messages.map(({ content }) => content) }
}

test.each([{ endLocation: 'Peatwick' }, { stoppedEarly: false }])(
  'a journey with %j meets nobody',
  async (facts) => {
    expect(await travel(facts, { encounters: ['Wolves.'] })).toEqual({ encounter: '' })
  },
)

test.each([
  [{ encounters: ['Wolves.', 'A duel.', null] }, 'A duel.'],
  [{ encounters: [] }, 'Create a random encounter for the player.'],
  ['', 'Create a random encounter for the player.'],
])('of %j the party meets "%s"', async (answer, encounter) => {
  expect((await travel({}, answer)).encounter).toBe(encounter)
})

test('an encounter is made of where the journey began', async () => {
  const { contents } = await travel({})
  expect(contents).toMatchObject([
    expect.stringMatching(/^WORLD FOUNDATION:/),
    'Current Region: Vale\nDescription: Green and wet.',
    'Nearby Locations: Near - People know Near. (simple location)\nFar - People know Far. (simple location)',
    'Available Races (consider including some of these):\nhuman-Common and stubborn.',
    expect.stringMatching(/^Given Elements: (\n- [^:\n]+: [^\n]+){7}$/),
  ])
  expect((await travel({}, '', 'nowhere')).contents).toHaveLength(3)
})
