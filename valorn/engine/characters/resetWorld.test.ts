/*
 * Runs `resetWorld` on a retired party with scripted AI answers and checks what the world keeps,
 * what it forgets and what it takes in. Most tests share one game whose people and places each
 * stand for a case, and one helper that runs the reset and hands back the new game with the
 * scripted AI. The expected values cover well-formed, half-broken and useless answers.
 */
import { newCharacter, newCommand, newGame } from '../testing/newGame'
import { newLocation, newNPC, newWorld } from '../testing/newWorld'
import { scriptAI, type Script } from '../testing/scriptAI'
import { seedHost } from '../testing/seedHost'
import { silenceConsole } from '../testing/silenceConsole'
import { isValidGameState } from '../records/validation'
import { resetWorld } from './resetWorld'

silenceConsole()
beforeEach(() => seedHost())

/**
 * The maximum is 30 whatever the value, so a survivor who comes back with 30 was healed on the
 * way.
 */
const health = (value: number) => ({ health: { name: 'health', value, max: 30 } })

/**
 * Each entry stands for a case. Rolf survives and Tomas has no health left. Odo has a written
 * story, "ROLF THE BOLD" shares a player's name in other letter case, Snik has no story and Grak
 * is dead. Millford and Keep are complex places, Cave is not. A function, so that every call gives
 * an untouched copy to compare with.
 */
const newRetiredGame = () =>
  newGame({
    players: {
      'rolf the bold': newCharacter({
        characterName: 'Rolf The Bold',
        characterLevel: 7,
        characterResources: health(20),
      }),
      Tomas: newCharacter({ characterName: 'Tomas', characterResources: health(0) }),
    },
    npcs: {
      Odo: newNPC({ name: 'Odo', detailType: 'detailed', known: true, relationship: 40, lastSeenTick: 9 }),
      'ROLF THE BOLD': newNPC({ name: 'ROLF THE BOLD', detailType: 'detailed' }),
      Snik: newNPC({ name: 'Snik' }),
      Grak: newNPC({ name: 'Grak', detailType: 'detailed', hpCurrent: 0, status: 'dead' }),
    },
    locations: {
      Millford: newLocation({ name: 'Millford', complexityType: 'complex', visitedAreas: ['mill'] }),
      Keep: newLocation({ name: 'Keep', complexityType: 'complex', known: true, lastVisitedTick: 8 }),
      Cave: newLocation({ name: 'Cave' }),
    },
    embeddings: { old: [1] },
    engineState: { ticks: 60 },
    uiState: { gameMessage: 'Farewell.', gameError: 'Oh no', modalRoute: 'consequences' },
    partyState: { retirementResults: { summary: 'He fought.', consequences: ['Peace.', 'Taxes.'] } },
    legacyState: { legacySummary: 'Older.', consequences: [], storyStarts: [], legacyNumber: 2 },
  })

/**
 * Partly malformed on purpose: a null among the traits and a text where the abilities should be a
 * list.
 */
const rolf = {
  name: 'Rolf the Bold',
  description: 'Tall.',
  basicInfo: 'Once an adventurer.',
  hiddenInfo: 'He fears mills.',
  personality: ['calm', null],
  abilities: 'none',
  items: ['axe'],
}

/**
 * The script comes after the default answer, so a test can replace what the AI says of Rolf. The
 * default game is built anew for each call.
 */
async function reset(script: Script = {}, game = newRetiredGame()) {
  const ai = scriptAI({ transformPlayerToNPC: { npcDetails: rolf }, ...script })
  const command = newCommand('', { type: 'resetWorld' })
  return { game: await resetWorld(game, newWorld(), command, ai.runAITask), ai }
}

test('the world keeps whom and what it knows well, and takes in the survivors of the party', async () => {
  const before = newRetiredGame()
  const { game } = await reset({}, before)
  // The reset must not write into the state it was given, so that state is compared with a newly
  // built one.
  expect(before).toEqual(newRetiredGame())
  expect(isValidGameState(game).errors).toEqual([])

  // Rolf takes over the entry that matched his name and its old key stays, so there is one Rolf,
  // not two. Tomas, Snik and Grak are missing.
  expect(Object.keys(game.npcs)).toEqual(['Odo', 'ROLF THE BOLD'])
  // Odo was known to the old party; whether the next one knows him is up to the world's
  // configuration.
  expect(game.npcs.Odo).toMatchObject({ isNearby: false, known: false, lastSeenTick: 0 })
  expect(game.npcs.Odo).not.toHaveProperty('relationship')
  // Level 7 comes from the player and the hit points are full, 30 rather than 20. The null trait
  // is gone and the abilities became an empty list.
  expect(game.npcs['ROLF THE BOLD']).toEqual({
    ...rolf,
    personality: ['calm'],
    abilities: [],
    type: 'scout',
    level: 7,
    armor: 3,
    damage: 10,
    hpCurrent: 30,
    hpMax: 30,
    isLootable: false,
    detailType: 'detailed',
    isNearby: false,
    lastSeenTick: 0,
    lastLocation: 'Millford',
    lastArea: '',
    relationship: 0,
    status: '',
  })
  // The class of the player becomes an NPC type, so that the type "scout" above can be looked up.
  expect(game.npcTypes.scout).toMatchObject({ vulnerabilities: ['piercing'] })
  // `known` turns round for both places, since it is read from the world and not from the old
  // game. Cave is dropped.
  expect(game.locations).toEqual({
    Millford: { ...before.locations.Millford, known: true, lastVisitedTick: 0, visitedAreas: [] },
    Keep: { ...before.locations.Keep, known: false, lastVisitedTick: 0, visitedAreas: [] },
  })
})

test('nothing is left of the party but its legacy', async () => {
  // The vectors answer the summary and the two consequences in that order; the empty answer in the
  // middle is one that can't be used.
  const { game } = await reset({ embedText: [[1, 2], '', [3, 4]] })
  // The clock runs on at 60 and the region stays, while the location is cleared. The new summary
  // replaces "Older." and the legacy number goes from 2 to 3.
  expect(game).toMatchObject({
    players: {},
    messages: [],
    engineState: { ticks: 60 },
    partyState: { partyMembers: [], currentLocation: '', currentRegion: 'Vale' },
    legacyState: { legacySummary: 'He fought.', consequences: ['Peace.', 'Taxes.'], legacyNumber: 3 },
    summaries: [{ summary: 'He fought.', startMessageInd: 0, endMessageInd: 0, tier: 1, gameTick: 60 }],
  })
  // `toMatchObject` lets extra properties pass, so their absence needs checks of its own.
  expect(game.partyState).not.toHaveProperty('retirementResults')
  expect(game.uiState).toEqual({ gameMessage: '', remainingTips: [] })

  const { memories } = game.memoryBank
  expect(memories.map(({ type, text }) => [type, text])).toEqual([
    ['legacyStory', 'He fought.'],
    ['legacyConsequence', 'Peace.'],
    ['legacyConsequence', 'Taxes.'],
  ])
  expect(memories[0]).toMatchObject({ gameTick: 60, lastUsedTick: 60 })
  // Follows each memory's id to its vector; the unusable answer left an empty one, not a gap.
  expect(memories.map(({ embeddingId }) => game.embeddings[embeddingId])).toEqual([[1, 2], [], [3, 4]])
  expect(game.embeddings.old).toEqual([1])
})

test('the pitches for the next story build on this one, and chance is always among them', async () => {
  // One usable pitch with a number among its locations, one without a name, and one that is just
  // text.
  const storyStarts = [
    { name: 'Ashes', storyStart: 'Ash falls.', locations: ['Millford', 7], firstQuest: 'Find the fire.' },
    { storyStart: 'Nameless.' },
    'Fog',
  ]
  const { game, ai } = await reset({ generateStoryStarts: { storyStarts } })
  // The first message is skipped. The places are those of the world, without Keep and Cave from
  // the game, and the summary is the one of this retirement, not the older one.
  const [, places, summary, consequences] = ai.requestsFor('generateStoryStarts')[0].messages
  expect(places.content).toBe(
    'World Locations: Millford: People know Millford., Old Mill: People know Old Mill., Peatwick: People know Peatwick.',
  )
  expect([summary.content, consequences.content]).toEqual([
    'Last Adventure Summary: He fought.',
    'Last Adventure Consequences: Peace.\nTaxes.',
  ])
  // The number became text and the missing description was filled from the story start. The other
  // two pitches are dropped.
  expect(game.legacyState?.storyStarts).toEqual([
    {
      name: 'Ashes',
      description: 'Ash falls.',
      storyStart: 'Ash falls.',
      locations: ['Millford', '7'],
      firstQuest: 'Find the fire.',
    },
    expect.objectContaining({ name: 'Random' }),
  ])
})

// With no retirement results the legacy is empty but still counted, as number 1, and the empty
// summary still gets its memory.
test('without a retirement or any pitch the world still begins anew', async () => {
  const { game } = await reset({ generateStoryStarts: 'Once upon a time' }, newGame({ players: {} }))
  expect(game).toMatchObject({
    legacyState: { legacySummary: '', consequences: [], legacyNumber: 1, storyStarts: [{ name: 'Random' }] },
    memoryBank: { memories: [{ type: 'legacyStory', text: '' }] },
    summaries: [{ summary: '' }],
  })
})

// An empty answer, plain text, an object without details and empty details.
test.each(['', 'He lives on.', {}, { npcDetails: {} }])(
  'when %j is all the AI says of a character, nothing changes',
  async (transformPlayerToNPC) => {
    const game = newRetiredGame()
    // One character that can't be written makes the whole reset fail, so no half-made world is
    // returned.
    await expect(reset({ transformPlayerToNPC }, game)).rejects.toThrow(
      "What becomes of Rolf The Bold couldn't be written",
    )
    expect(game).toEqual(newRetiredGame())
  },
)
