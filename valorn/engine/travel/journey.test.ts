/*
 * Checks where travel and teleport intents end, and which intents a choice on the map produces.
 * Most cases build a game with `newJourney` and pass it with a partial intent through `go`, which
 * fills in Mira and the type "travel". Chance is fixed, so whether a walk is interrupted depends
 * on the number set and not on luck.
 */
import type { DetectedIntent } from '../records/intent'
import { newCommand, newGame } from '../testing/newGame'
import { newLocation, newWorld } from '../testing/newWorld'
import { fixChance } from '../testing/seedHost'
import { calculateTravelDistance, processTravelCommand } from './journey'

// With draws of 0.99 the walks below run to their end. Setting it before each test also undoes the
// 0 that one test fixes for itself.
beforeEach(() => fixChance(0.99))

/** Wilderness in the middle of the Vale, a square of 200 km, with Eastmoor to its east. */
function newJourney(party = {}, facts = {}) {
  // `facts` is spread last, so a `partyState` given there would replace the whole party built
  // here.
  return newGame({ partyState: { currentLocation: 'wilderness', ...party }, ...facts })
}

/**
 * The intent is spread last, so a case can override the type, as the teleports do.
 */
function go(gameState: ReturnType<typeof newGame>, intent: Partial<DetectedIntent>, worldState = newWorld()) {
  return calculateTravelDistance(gameState, worldState, { characterName: 'Mira', type: 'travel', ...intent })
}

test('a journey to a known place arrives there', () => {
  // From 0, 0 to 30, 40 is a distance of 50, and the bearing of 36.87 degrees is rounded to 37.
  expect(go(newJourney(), { location: 'Old Mill' })).toEqual({
    player: 'Mira',
    description:
      'The player travels from their current position 50 kilometers to the northeast, arriving at Old Mill.',
    endLocation: 'Old Mill',
    endRegion: 'Vale',
    endX: 30,
    endY: 40,
    direction: 37,
    distance: 50,
    stoppedEarly: false,
  })
})

test('a place is found in whatever letter case', () => {
  expect(go(newJourney(), { location: 'old mill' })?.endLocation).toBe('Old Mill')
  expect(go(newJourney(), { type: 'teleport', location: 'PEATWICK' })?.endLocation).toBe('Peatwick')
})

test('it crosses into the next region, or ends at the edge of the map', () => {
  // The region's eastern edge is at x 100, so 50 km lead to it from here. Eastmoor begins at its
  // own x -100, and 10 km more reach Peatwick at -90, which makes 60.
  const start = { currentLocation: 'Millford', currentCoordinates: [50, 0] }
  expect(go(newJourney(start), { location: 'Peatwick' })).toMatchObject({
    description:
      'The player travels from Millford 60 kilometers to the east, arriving in the Eastmoor region at Peatwick.',
    endRegion: 'Eastmoor',
    endX: -90,
    distance: 60,
  })
  // Westwards there is no region to enter: from 50 to the edge at -100 are 150 of the 300 km asked
  // for.
  expect(go(newJourney(start), { direction: 270, distance: 300 })).toMatchObject({
    endRegion: 'Vale',
    endLocation: 'wilderness',
    endX: -100,
    distance: 150,
  })
  // The 50 km to the border and the 200 km across Eastmoor make 250, and there the map ends.
  expect(go(newJourney(start), { direction: 90, distance: 300 })).toMatchObject({
    endRegion: 'Eastmoor',
    endX: 100,
    distance: 250,
  })
})

test('a journey ends after 100,000 km, however far the world says', () => {
  // The region must grow along with the distance. Its edge now lies 500,000 km from the centre, so
  // it is the limit and not the map that ends this walk.
  const world = newWorld(({ locationSettings }) => {
    locationSettings.avgTravelDistance = 200_000
    locationSettings.regionSize = 1_000_000
  })
  expect(go(newJourney(), { direction: 90 }, world)).toMatchObject({ distance: 100_000, endX: 100_000 })
})

test('a place two regions away is reached too', () => {
  // The way is 100 km to the Vale's edge, 200 across Eastmoor and 50 from Farmoor's edge at -100
  // to Lastwick at -50, together 350.
  const game = newJourney()
  game.regions.Farmoor = { ...game.regions.Eastmoor, name: 'Farmoor', x: 2 }
  game.locations.Lastwick = newLocation({ name: 'Lastwick', region: 'Farmoor', x: -50 })
  expect(go(game, { location: 'Lastwick' })).toMatchObject({ endLocation: 'Lastwick', distance: 350 })
})

test('nothing interrupts a journey before the place it left is out of sight', () => {
  // A draw of 0 interrupts a walk as soon as that is possible, which shows the first point where
  // it can happen.
  fixChance(0)
  const game = newJourney({ currentLocation: 'Millford' })
  expect(go(game, { direction: 0 })).toMatchObject({
    description:
      'The player is interrupted after traveling from Millford 20 kilometers to the north, arriving in the wilderness near Millford.',
    distance: 20,
    stoppedEarly: true,
  })
  // The boundary is exact: a walk of 20 km counts as stopped early although it covered its full
  // length, and one of 19 km is over before anything can happen.
  expect(go(game, { direction: 0, distance: 20 })).toMatchObject({ distance: 20, stoppedEarly: true })
  expect(go(game, { direction: 0, distance: 19 })).toMatchObject({ distance: 19, stoppedEarly: false })
})

// The cases reach different exits: no target or direction, no region, no starting point, no
// teleport target, and a type that is neither travel nor teleport.
test.each<[string, Partial<DetectedIntent>, object]>([
  ['an unknown place', { location: 'Nowhere' }, {}],
  ['no place and no direction', {}, {}],
  ['an unknown region', { direction: 0 }, { currentRegion: '' }],
  ['a start without coordinates', { direction: 0 }, { currentCoordinates: [] }],
  ['a teleport to an unknown place', { type: 'teleport', location: 'Nowhere' }, {}],
  ['another kind of intent', { type: 'move', location: 'Old Mill' }, {}],
])('%s leads nowhere', (_, intent, party) => {
  expect(go(newJourney(party), intent)).toBeUndefined()
})

// The name can't be resolved, so the direction alone decides, and the walk ends 50 km to the east.
test('an unknown place with a direction is looked for that way, the usual distance', () => {
  expect(go(newJourney(), { location: 'Nowhere', direction: 90 })).toMatchObject({ endX: 50, endY: 0 })
})

test('a teleport takes no time and no road', () => {
  expect(go(newJourney(), { type: 'teleport', location: 'Peatwick' })).toMatchObject({
    description: 'The player teleports to Peatwick.',
    endRegion: 'Eastmoor',
    endX: -90,
    distance: 0,
  })
})

// Durations follow from 1000 ticks per kilometre, so 12 km take 12000. The place where the player
// already stands becomes a move of one turn, whatever point was clicked.
test.each([
  ['a point', { targetX: 0, targetY: 12 }, { type: 'travel', direction: 0, distance: 12, duration: 12000 }],
  [
    'a place',
    { targetX: 30, targetY: 40, endLocation: 'Old Mill' },
    { type: 'travel', location: 'Old Mill', direction: 37, distance: 50, duration: 50000 },
  ],
  [
    'the place itself',
    { targetX: 1, targetY: 1, endLocation: 'Millford' },
    { type: 'move', area: 'unknown', duration: 1000 },
  ],
  ['no point at all', {}, { type: 'travel', duration: 1000 }],
])('on the map the player chooses %s', async (_, update, intent) => {
  const command = newCommand('Travel north', { type: 'Travel', update })
  const [player, npcs] = await processTravelCommand(newGame(), newWorld(), command)
  expect(player.modelResult.intents).toEqual([{ characterName: 'Mira', action: 'Travel north', ...intent }])
  // The NPCs' half of the pair is present but empty.
  expect(npcs.modelResult.intents).toEqual([])
})
