/*
 * Checks how newly written places and regions are merged into a game, above all when names
 * collide. Most cases feed in the same region, Northmoor, and vary the game it meets.
 */
import type { RegionDetailsResults } from '../records/turnResults'
import { newGame } from '../testing/newGame'
import { newLocation } from '../testing/newWorld'
import { applyLocationUpdates } from './applyLocationUpdates'

/**
 * "old mill" differs only in case from a place the default game already has in Vale. Each vector
 * belongs to the place at the same index.
 */
const northmoor: RegionDetailsResults = {
  newRegion: { name: 'Northmoor', basicInfo: 'Heath.', realm: 'Oldhills', x: 0, y: 1, embeddingId: 'region' },
  embedding: [1],
  regionLocations: [
    newLocation({ name: 'Heathwick', region: 'Northmoor', embeddingId: 'heathwick' }),
    newLocation({ name: 'old mill', region: 'Northmoor', embeddingId: 'mill' }),
  ],
  locationEmbeddings: [[2], [3]],
}

test('a new region brings its places, but takes none from another region', () => {
  const game = applyLocationUpdates(newGame(), undefined, northmoor)
  expect(game.regions.Northmoor).toEqual(northmoor.newRegion)
  expect(game.locations.Heathwick.region).toBe('Northmoor')
  expect(game.locations['Old Mill'].region).toBe('Vale')
  expect(game.locations).not.toHaveProperty('old mill')
  // The mill's vector [3] is left out along with the place.
  expect(game.embeddings).toEqual({ region: [1], heathwick: [2] })
})

test('a region whose name is taken is dropped whole', () => {
  // "VALE" collides with Vale despite its case, so neither places nor vectors may be added.
  const region = { ...northmoor, newRegion: { ...northmoor.newRegion, name: 'VALE' } }
  expect(applyLocationUpdates(newGame(), undefined, region)).toEqual(newGame())
})

test('a party from an old save gets a region to stand in, and its places with it', () => {
  const game = newGame({
    regions: {},
    locations: { Ford: newLocation({ name: 'Ford', region: '' }) },
    partyState: { currentRegion: '', currentCoordinates: [70, 3] },
  })
  // The empty currentRegion matches no region, so the party moves into Northmoor and its old
  // coordinates are reset.
  applyLocationUpdates(game, undefined, northmoor)
  expect(game.partyState).toMatchObject({ currentRegion: 'Northmoor', currentCoordinates: [0, 0] })
  expect(game.locations.Ford.region).toBe('Northmoor')
})

test('the details of a place replace its record, whatever key the author gave it', () => {
  const game = newGame({ locations: { mill: newLocation({ name: 'Old Mill', hiddenInfo: 'Haunted.' }) } })
  const newMill = newLocation({ name: 'Old Mill', detailType: 'detailed' })
  // The record is found by its name and stays under the key "mill". It is replaced, not merged, so
  // the old hiddenInfo isn't carried over.
  applyLocationUpdates(game, { newLocation: newMill }, undefined)
  expect(game.locations).toEqual({ mill: newMill })
})
