/*
 * Checks how the party's whereabouts are told to the AI, read from its answer and applied to the
 * game. The helpers set up a turn after Mira traveled, moved or stayed, and a scripted AI gives
 * the answer. Some cases look at the request or at the results alone, while those that use play
 * also apply the results and look at the changed party, map, message and NPCs.
 */
import type { ActionResult } from '../../engine/records/intent'
import type { Location } from '../../engine/records/place'
import type { TravelResults } from '../../engine/records/turnResults'
import { newGame } from '../../engine/testing/newGame'
import { newLocation, newNPC, newWorld } from '../../engine/testing/newWorld'
import { scriptAI, type ScriptedAnswer } from '../../engine/testing/scriptAI'
import { seedHost } from '../../engine/testing/seedHost'
import { silenceConsole } from '../../engine/testing/silenceConsole'
import { generateLocationUpdates, updateLocationState } from './locationUpdates'

silenceConsole()
beforeEach(() => seedHost())

/**
 * From 0, 0 to -60, 0 is 60 km with a heading of 270 degrees, which the message reports as west.
 */
const walk: TravelResults = {
  player: 'Mira',
  description: 'The player travels.',
  endLocation: 'wilderness',
  endRegion: 'Vale',
  endX: -60,
  endY: 0,
  direction: 270,
  distance: 60,
  stoppedEarly: false,
}

/** Mira in Millford with a goblin, after a turn in which she traveled, moved, or did neither. */
function newTurn(
  action?: 'travel' | 'move',
  facts: Parameters<typeof newGame>[0] = {},
  journey: Partial<TravelResults> = {},
) {
  const game = newGame({ npcs: { Goblin: newNPC() }, ...facts })
  // Planning is not run in these tests. Its results are written in by hand, since they decide
  // whether the party counts as traveling or moving.
  if (action) {
    const result = { characterName: 'Mira', type: action, successLevel: 'success' } as ActionResult
    game.systemResults.planning.actionResults = { modelResult: { actions: [result] } }
  }
  // Just a journey has travelResults, and with them updateLocationState takes the end of the
  // journey instead of the location in the results.
  if (action === 'travel') game.systemResults.planning.travelResults = { ...walk, ...journey }
  return game
}

/**
 * The default answer can't be read, so it exercises the fallback; that is enough for cases that
 * look at the request alone.
 */
async function read(game: ReturnType<typeof newGame>, answer: ScriptedAnswer = '') {
  const ai = scriptAI({ generateLocationUpdates: answer })
  const results = await generateLocationUpdates(game, newWorld(), ai.runAITask)
  return { ai, results }
}

/**
 * Runs both halves in the order the game needs, first the reading and then the update, and picks
 * out what most cases compare.
 */
async function play(game: ReturnType<typeof newGame>, answer: ScriptedAnswer = '') {
  const { results } = await read(game, answer)
  updateLocationState(game, newWorld(), results)
  const { currentLocation, currentRegion, currentCoordinates } = game.partyState
  return {
    game,
    party: [currentLocation, currentRegion, ...currentCoordinates],
    message: game.uiState.gameMessage,
  }
}

const millWithAreas = newLocation({ name: 'Old Mill', x: 30, y: 40, areas: { loft: 'Dusty.', yard: 'Wet.' } })

// Each row gives a turn, a part of the movement note and a part of the place note. The row for Old
// Mill has two areas and expects them listed after the note, while Millford in the next row has
// none to list.
test.each<[string, ReturnType<typeof newGame>, string, string]>([
  [
    'a journey into the wilderness',
    newTurn('travel'),
    'to travel to wilderness. Output true for moveAction and false',
    'The player is not at a known location. If the location described',
  ],
  [
    'a journey to a place',
    newTurn('travel', { locations: { 'Old Mill': millWithAreas } }, { endLocation: 'Old Mill' }),
    'to travel to Old Mill. Output true',
    'Output Old Mill as the current location. Then, output a name for the area of this location the player is in. You may use one of the following areas if appropriate:\nloft, yard',
  ],
  [
    'a move within the place',
    newTurn('move'),
    'The player moved within the same location.',
    'Output Millford as the current location. Then, output a name for the area of this location the player is in.',
  ],
  [
    'neither',
    newTurn(),
    'The player did not use a move action.',
    'Select a location from the following: Millford, Old Mill. Then, output',
  ],
])('the AI is told of %s', async (_, game, movement, place) => {
  const { ai } = await read(game)
  const [state, past, recent, movementNote, placeNote, followers, opening] = ai.requests[0].messages.map(
    ({ content }) => content,
  )
  // The JSON starts after the introduction, which fills the first line.
  expect(JSON.parse(state.slice(state.indexOf('\n')))).toMatchObject({ currentRegion: 'Vale' })
  expect([past, recent]).toEqual(['Past Story:\n', 'Recent story:\nThe ferry lands at dusk.'])
  expect(movementNote).toContain(movement)
  expect(placeNote).toContain(place)
  expect(followers).toBe('Output which, if any, of the following NPCs followed the player:\nGoblin')
  expect(opening).toBe('<location-updates>')
})

test('a party that stands nowhere asks nothing', async () => {
  // Without a region there are no whereabouts, so the results repeat what the party state holds
  // and no request goes out.
  const { ai, results } = await read(newTurn('move', { partyState: { currentRegion: '' } }))
  expect(ai.requests).toEqual([])
  expect(results).toEqual({ currentLocation: 'Millford', currentLocationArea: '', followNPCs: [] })
})

const grove = { currentLocation: 'Singing Grove', currentLocationArea: 'edge', description: 'It hums.' }

test('a place worth a name is put on the map', async () => {
  // The grove is created where the journey ends. The party stands there under the new name,
  // although travelResults say 'wilderness'.
  const { game, party, message } = await play(newTurn('travel'), grove)
  expect(party).toEqual(['Singing Grove', 'Vale', -60, 0])
  expect(message).toBe('\n\nTraveled 60.0 km west')
  const place = game.locations['Singing Grove']
  expect(place).toMatchObject({
    basicInfo: 'It hums.',
    x: -60,
    y: 0,
    radius: 2,
    known: true,
    lastVisitedTick: 1,
  })
  // The embedding is stored under the id that the new place carries, so both have to be written
  // together.
  expect(game.embeddings[place.embeddingId!]).toHaveLength(768)
})

test('unless another one is in the way', async () => {
  // At x 11 the circle of the grove would run into that of a place already there. The party still
  // bears the new name, but neither the place nor its embedding is stored.
  const { game, party } = await play(newTurn('travel', {}, { endX: 11 }), grove)
  expect(party).toEqual(['Singing Grove', 'Vale', 11, 0])
  expect(game.locations).not.toHaveProperty('Singing Grove')
  expect(game.embeddings).toEqual({})
})

// 'old mill' is known, so it neither becomes a new place nor draws the party to it. The two
// failing answers fall back to the end of the journey. The last row stays below the 0.2 km from
// which a journey is reported.
test.each<[string, Partial<TravelResults>, ScriptedAnswer, string, string]>([
  ['the wilderness needs no name', {}, { currentLocation: 'Wilderness' }, 'wilderness', '60.0 km west'],
  ['nor does a known place move', {}, { currentLocation: 'old mill' }, 'wilderness', '60.0 km west'],
  ['an answer may fail', {}, '', 'wilderness', '60.0 km west'],
  ['or leave out the name', {}, { followNPCs: ['Goblin'] }, 'wilderness', '60.0 km west'],
  ['a few steps are no journey', { distance: 0.1 }, '', 'wilderness', ''],
])('after a journey %s', async (_, journey, answer, place, told) => {
  const { party, message } = await play(newTurn('travel', {}, journey), answer)
  expect(party[0]).toBe(place)
  // With an empty expectation the && yields the empty string itself, so no message at all is
  // expected.
  expect(message).toBe(told && `\n\nTraveled ${told}`)
})

// The flag may come as the text 'true' and the name in another case. An unknown place such as The
// Moon leaves the party where it was, even with the flag set.
test.each<[string, object, unknown[], string]>([
  [
    'a force may move the party',
    { movedExternal: 'true', currentLocation: 'PEATWICK' },
    ['Peatwick', 'Eastmoor', -90, 0],
    '\n\nMoved to Peatwick',
  ],
  ['nothing else does', { movedExternal: false }, ['Millford', 'Vale', 0, 0], ''],
  [
    'and only to a known place',
    { movedExternal: true, currentLocation: 'The Moon' },
    ['Millford', 'Vale', 0, 0],
    '',
  ],
])('without a journey %s', async (_, answer, after, told) => {
  // Peatwick is the default answer, and a row that names another place overrides it. So the row
  // with false shows that the name alone moves nobody.
  const { party, message } = await play(newTurn(), { currentLocation: 'Peatwick', ...answer })
  expect(party).toEqual(after)
  expect(message).toBe(told)
})

test('a portal may lead into another realm', async () => {
  const game = newTurn()
  // Peatwick lies in Eastmoor, and the realm is taken from the region the party enters.
  game.regions.Eastmoor.realm = 'Faerie'
  await play(game, { movedExternal: true, currentLocation: 'Peatwick' })
  expect(game.partyState.currentRealm).toBe('Faerie')
})

test('NPCs follow only where the party goes', async () => {
  const answer = { followNPCs: ['Goblin', null], currentLocation: 'Millford' }
  // The same answer counts for nothing while the party stays put. Once it moves, Goblin follows
  // and the null in the list is dropped.
  expect((await read(newTurn(), answer)).results.followNPCs).toEqual([])
  expect((await read(newTurn('move'), answer)).results.followNPCs).toEqual(['Goblin'])
})

// 'PIER' and 'market' come back in the spelling already in use, and a blank answer keeps the old
// area as long as the party stays. In Peatwick the blank is taken as it is, because the pier
// belongs to Millford.
test.each([
  ['the spot where it was', { currentLocationArea: 'PIER' }, 'Pier'],
  ['no spot at all', { currentLocationArea: ' ' }, 'Pier'],
  ['a part of the place', { currentLocationArea: 'market' }, 'Market'],
  ['a new spot', { currentLocationArea: 'Rooftops' }, 'Rooftops'],
  [
    'another place without any',
    { currentLocationArea: '', movedExternal: true, currentLocation: 'Peatwick' },
    '',
  ],
])('on the pier of Millford the answer names %s', async (_, answer, area) => {
  const game = newTurn(undefined, { partyState: { currentLocationArea: 'Pier' } })
  game.locations.Millford.areas = { Market: 'Loud.' }
  expect((await read(game, answer)).results.currentLocationArea).toBe(area)
})

test('what the story mentions is known', async () => {
  const { game } = await play(newTurn(undefined, { messages: ['They talk of EASTMOOR.'] }))
  // Peatwick lies in Eastmoor but isn't named in the message, so it stays unknown.
  expect([game.regions.Eastmoor.known, game.locations.Peatwick.known]).toEqual([true, undefined])
})

// Crypt is in the secrets and not yet visited, so it is added and earns 10. GATE counts as the
// gate visited before, the market is not in the secrets, and an empty area is ignored.
test.each([
  ['Crypt', ['gate', 'Crypt'], 10],
  ['GATE', ['gate'], 0],
  ['market', ['gate'], 0],
  ['', ['gate'], 0],
])(
  'with secrets in gate and crypt, the area "%s" makes %j visited and earns %i',
  async (area, visited, xp) => {
    const place = newLocation({ hiddenInfo: 'The gate is sealed, the crypt is not.', visitedAreas: ['gate'] })
    const { game } = await play(newTurn('move', { locations: { Millford: place } }), {
      currentLocationArea: area,
    })
    expect(game.locations.Millford.visitedAreas).toEqual(visited)
    expect(game.players.Mira.characterXPGain).toBe(xp)
  },
)

// The party is at the market. In a complex place the area must match, in a simple one the place is
// enough, and in the wilderness nobody is brought near.
test.each<[Location['complexityType'], string, boolean]>([
  ['complex', 'Market', true],
  ['complex', 'gate', false],
  ['simple', 'gate', true],
  ['wilderness', 'Market', false],
])(
  'in a %s place somebody last seen at %s is near the market: %s',
  async (complexityType, lastArea, isNearby) => {
    const game = newTurn('move', {
      locations: { Millford: newLocation({ complexityType }) },
      npcs: { Odo: newNPC({ isNearby: false, lastArea }) },
    })
    await play(game, { currentLocationArea: 'market' })
    expect(game.npcs.Odo.isNearby).toBe(isNearby)
  },
)
