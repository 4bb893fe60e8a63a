import type { Region } from '../../engine/records/place'
import { newGame } from '../../engine/testing/newGame'
import { newWorld } from '../../engine/testing/newWorld'
import { scriptAI, type ScriptedAnswer } from '../../engine/testing/scriptAI'
import { seedHost } from '../../engine/testing/seedHost'
import { silenceConsole } from '../../engine/testing/silenceConsole'
import { generateRegionDetails } from './generateRegionDetails'

silenceConsole()
beforeEach(() => seedHost())

function newRegion(name: string, x: number, y: number, facts: Partial<Region> = {}): Region {
  return { name, basicInfo: `${name} is old.`, realm: 'Oldhills', x, y, ...facts }
}

const plain = { name: 'Ashfen', basicInfo: 'Burnt marsh.', locations: [] }

/** The party stands in the Vale, at cell (2, 3). */
async function explore(
  currentCoordinates: number[],
  answer: ScriptedAnswer = plain,
  neighbours: Region[] = [],
  currentRegion = 'Vale',
) {
  const ai = scriptAI({ generateRegionDetails: answer })
  const regions = Object.fromEntries(
    [newRegion('Vale', 2, 3), ...neighbours].map((region) => [region.name, region]),
  )
  const game = newGame({ regions, partyState: { currentCoordinates, currentRegion } })
  const results = await generateRegionDetails(game, newWorld(), ai.runAITask)
  const [request] = ai.requestsFor('generateRegionDetails')
  return { results, request, contents: request?.messages.map(({ content }) => content), ai }
}

test.each([
  ['north', [10, 95], [2, 4]],
  ['south', [0, -95], [2, 2]],
  ['east', [60, 20], [3, 3]],
  ['west', [-60, 20], [1, 3]],
  ['north from the middle', [0, 0], [2, 4]],
])('the map grows to the %s', async (_, coordinates, [x, y]) => {
  const { results } = await explore(coordinates)
  expect(results?.newRegion).toMatchObject({ name: 'Ashfen', realm: 'Oldhills', x, y })
})

test('a party in no region gets one in the middle of the map', async () => {
  expect((await explore([50, 50], plain, [], 'nowhere')).results?.newRegion).toMatchObject({ x: 0, y: 0 })
})

test('where a region lies already, nobody asks for another', async () => {
  expect((await explore([0, 95], plain, [newRegion('Northfell', 2, 4)])).ai.requests).toEqual([])
  const elsewhere = newRegion('Hell', 2, 4, { realm: 'Underworld' })
  expect((await explore([0, 95], plain, [elsewhere])).results).toBeDefined()
})

test('the AI reads what lies around the new region, and what to leave alone', async () => {
  const long = newRegion('Eastfell', 3, 4, { basicInfo: 'x'.repeat(600) })
  const { request, contents, ai } = await explore([0, 95], plain, [
    long,
    newRegion('Farland', 9, 9),
    newRegion('Hell', 1, 4, { realm: 'Underworld' }),
  ])
  expect(JSON.parse(contents[0].slice(contents[0].indexOf('{')))).toMatchObject({
    regions: [{ name: 'Farland' }, { name: 'Hell' }],
    adjacentRegions: [
      { direction: 'south', name: 'Vale' },
      { direction: 'east', name: 'Eastfell' },
    ],
  })
  expect(contents.find((content) => content.startsWith('IMPORTANT:'))).toMatch(
    /\nsouth - Vale\neast - Eastfell$/,
  )
  expect(request.instructions).toContain('in the range -100 to 100')

  const query = ai.requestsFor('embedText')[0].messages[0].content
  expect([query.length, query.slice(-4)]).toEqual([500, 'x...'])
})

test('only places that can be put on the map enter it', async () => {
  const place = {
    name: 'Cinder Keep',
    basicInfo: 'Hot.',
    complexityType: 'COMPLEX',
    radius: '12',
    x: '3',
    y: 4,
  }
  const { results } = await explore([0, 95], {
    ...plain,
    locations: [
      place,
      { ...place, name: 'Edge', complexityType: 'huge', radius: null, x: 400, y: -400 },
      { ...place, name: null },
      { ...place, x: 'far away' },
      null,
    ],
  })
  expect(results?.regionLocations).toMatchObject([
    {
      name: 'Cinder Keep',
      complexityType: 'complex',
      detailType: 'basic',
      radius: 12,
      x: 3,
      y: 4,
      region: 'Ashfen',
    },
    { name: 'Edge', complexityType: 'simple', radius: 2, x: 100, y: -100 },
  ])
  expect(results?.locationEmbeddings).toHaveLength(2)
  expect(new Set(results?.regionLocations.map(({ embeddingId }) => embeddingId)).size).toBe(2)
})

test.each([
  ['no answer', ''],
  ['no places', { name: 'Ashfen' }],
  ['no name', { ...plain, name: '' }],
  ['a name that is taken', { ...plain, name: 'VALE' }],
])('with %s the map stays as it is', async (_, answer) => {
  expect((await explore([0, 95], answer)).results).toBeUndefined()
})
