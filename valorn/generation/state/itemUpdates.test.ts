/*
 * Checks how an AI answer about items becomes a list of updates, and what those updates do to the
 * game. A scripted AI supplies the answer, so each case is a made-up answer and the outcome
 * expected of it. Most cases stop after the answer has been read, which already stores new
 * definitions in the game; the last two go on to apply the updates to inventories, message and
 * history.
 */
import type { Inventory } from '../../engine/records/item'
import { newCharacter, newGame } from '../../engine/testing/newGame'
import { newItem, newWorld } from '../../engine/testing/newWorld'
import { scriptAI, type ScriptedAnswer } from '../../engine/testing/scriptAI'
import { seedHost } from '../../engine/testing/seedHost'
import { silenceConsole } from '../../engine/testing/silenceConsole'
import { generateItemUpdates, updateItemState } from './itemUpdates'

silenceConsole()
beforeEach(() => seedHost())

/**
 * Mira holds 3 gold coins and a sword, and the gold coins are defined in the world's items too.
 * The levels 7 and 6 matter for new items, which take theirs from the party. A key passed in facts
 * replaces the whole default of that key, since it is spread last.
 */
function newParty(facts: Parameters<typeof newGame>[0] = {}) {
  const inventory: Inventory = {
    'gold coins': { name: 'gold coins', count: 3 },
    sword: { name: 'sword', count: 1, equippedSlot: 'Weapon' },
  }
  return newGame({
    players: {
      mira: newCharacter({ inventory, characterLevel: 7 }),
      rolf: newCharacter({ characterName: 'Rolf', characterLevel: 6 }),
    },
    items: { ...newWorld().worldConfig.items, 'gold coins': newItem('gold coins') },
    engineState: { ticks: 8 },
    ...facts,
  })
}

/**
 * Hands back the game as well, because reading an answer may add definitions to it. Pass a game of
 * your own to prepare it first.
 */
async function read(answer: ScriptedAnswer, game = newParty()) {
  const ai = scriptAI({ generateItemUpdates: answer })
  const results = await generateItemUpdates(game, newWorld(), ai.runAITask)
  return { game, ai, results, itemUpdates: results.modelResult.itemUpdates }
}

/**
 * The change is left untyped so that a case can send text such as '+5', or something that is no
 * number.
 */
const give = (characterName: string, change: unknown, facts = {}) => ({
  characterName,
  itemName: 'gold coins',
  change,
  ...facts,
})

// In the first row Mira holds 3 and gives 5, so her -5 becomes -3 and the matching +5 becomes 3.
// The second row lists the receipt before the gift and must come out the same. A gain that no loss
// matches is left whole, and an answer without a usable name or amount disappears from the list.
test.each<[string, object[], number[]]>([
  ['nobody gives more than they have', [give('Mira', -5), give('rolf', 5)], [-3, 3]],
  ['in whatever order it is told', [give('rolf', '+5'), give('mira', '-5')], [3, -3]],
  ['who has none gives nothing', [give('rolf', -1), give('Odo', -2)], [0, 0]],
  ['what comes from elsewhere comes whole', [give('rolf', 5)], [5]],
  ['an amount is needed', [give('rolf', 'some'), give('rolf', 1, { itemName: null })], []],
])('%s', async (_, answer, changes) => {
  const { itemUpdates } = await read({ itemUpdates: answer })
  expect(itemUpdates.map(({ change }) => change)).toEqual(changes)
})

test('a new item is defined by what the AI wrote and what the world knows of its type', async () => {
  const helmet = {
    characterName: 'Mira',
    itemName: 'dented helmet',
    change: '1',
    type: 'head',
    slot: null,
    description: 'It has seen better days.',
    bonuses: [
      { type: 'Stat', variable: 'Armor', value: '2' },
      { type: 'luck', variable: 'dice', value: 1 },
    ],
  }
  // The 'luck' bonus is dropped because its type is not one of those accepted, while 'Stat',
  // 'Armor' and '2' come out as 'stat', 'armor' and the number 2.
  const { game, itemUpdates } = await read({ itemUpdates: [helmet] })
  const bonuses = [{ type: 'stat', variable: 'armor', value: 2 }]
  expect(itemUpdates).toEqual([
    {
      characterName: 'Mira',
      itemName: 'dented helmet',
      change: 1,
      type: 'head',
      category: 'Armor',
      description: helmet.description,
      bonuses,
      gameTick: 8,
    },
  ])
  // The definition takes the world's spelling 'Head', whereas the update above keeps the answer's
  // 'head'. The category comes from that type as well, since the answer gave none.
  expect(game.items['dented helmet']).toEqual({
    name: 'dented helmet',
    description: helmet.description,
    category: 'Armor',
    type: 'Head',
    level: 7,
    value: 0,
    bonuses,
  })
})

// A definition is written for a gain with a description, unless the item already has one. With
// neither type nor slot it falls back to 'Unknown'; with just a slot, the slot serves as the type.
test.each<[string, object, object | undefined]>([
  ['one with a description stays', { itemName: 'Sword', description: 'New.' }, { description: 'A sword.' }],
  [
    'one without gets it',
    { itemName: 'bare', description: 'New.' },
    { description: 'New.', type: 'Unknown' },
  ],
  ['the type may be a slot', { itemName: 'ring', slot: 'Finger', description: 'New.' }, { type: 'Finger' }],
  ['nothing is defined without one', { itemName: 'ring' }, undefined],
  ['nor for a loss', { itemName: 'ring', change: -1, description: 'New.' }, undefined],
])('of the definitions, %s', async (_, answer, expected) => {
  const game = newParty()
  // An entry with an empty description counts as not yet defined, so this one may be overwritten.
  game.items.bare = { ...newItem('bare'), description: '' }
  await read({ itemUpdates: [{ characterName: 'Mira', change: 1, ...answer }] }, game)
  const { itemName } = answer as { itemName: string }
  // The answer's 'Sword' has to end up at the existing key 'sword', hence the lookup in lower
  // case.
  const item = game.items[itemName.toLowerCase()]
  if (expected) expect(item).toMatchObject(expected)
  else expect(item).toBeUndefined()
})

test('the AI reads what is carried, and what was already counted', async () => {
  // The update of tick 7 belongs to the first summary. Its copy at tick 6 matches neither summary
  // and must not reach the AI.
  const update = { characterName: 'Mira', itemName: 'sword', change: 1, bonuses: [], gameTick: 7 }
  const summary = { tier: 1, startMessageInd: 0, endMessageInd: 1 }
  const game = newParty({
    pastUpdates: { itemUpdates: [{ ...update, gameTick: 6 }, update] },
    summaries: [
      { ...summary, summary: 'A gift.', gameTick: 7 },
      { ...summary, summary: 'Rain.', gameTick: 8 },
    ],
    messages: ['The ferry lands.', 'wait', 'It rains.'],
  })
  const { ai } = await read({ itemUpdates: [] }, game)
  const [state, types, past, current, opening] = ai.requests[0].messages.map(({ content }) => content)
  // The introduction takes up the first line, so what follows the first line break is the JSON.
  const view = JSON.parse(state.slice(state.indexOf('\n')))
  expect(Object.keys(view).join()).toBe(
    'players,playerInventories,nearbyNPCs,skills,attributes,slots,categories',
  )
  expect(view.playerInventories[0].inventory[1]).toEqual({
    itemName: 'sword',
    count: 1,
    bonuses: [{ type: 'stat', variable: 'damage', value: 2 }],
  })
  expect(types).toBe('Available Item Types:\n[\n  "Sword",\n  "Head",\n  "Tools"\n]')
  expect(past).toBe(
    `Past Story Summary:\nA gift.\nItem Updates: ${JSON.stringify([update])}\n\nRain.\nItem Updates: []\n`,
  )
  expect([current, opening]).toEqual(['Current Story:\nwait\nIt rains.', '<item-updates>'])
})

test('items move, the players read of it, and the last ten changes are remembered', async () => {
  // Eleven updates in all, one more than the history keeps, so Mira's is the one that drops out.
  const answer = [give('MIRA', -2), give('rolf', 2), give('Odo', 2), ...Array(8).fill(give('rolf', 1))]
  const { game, results } = await read({ itemUpdates: answer })
  updateItemState(game, newWorld(), results)
  // Mira goes from 3 to 1, and Rolf gets 2 and then eight times 1. Odo is no player here, so his 2
  // show up in neither count.
  const counts = Object.values(game.players).map(({ inventory }) => inventory['gold coins'].count)
  expect(counts).toEqual([1, 10])
  expect(game.uiState.gameMessage).toMatch(
    /^\n\nInventory Update: Mira: Gold Coins -2; Rolf: Gold Coins \+2, /,
  )
  expect(game.pastUpdates.itemUpdates.map(({ characterName }) => characterName)).toEqual([
    'rolf',
    'Odo',
    ...Array(8).fill('rolf'),
  ])
})

test('an answer without a list moves nothing', async () => {
  // The reading fails on this answer and is caught, which leaves an empty list to apply: no change
  // to the inventories, the message or the history.
  const { game, results } = await read('')
  updateItemState(game, newWorld(), results)
  expect(game).toEqual(newParty())
})
