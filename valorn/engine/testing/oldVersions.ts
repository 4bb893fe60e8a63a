/*
 * Builds data in the shape of two earlier versions by working backwards from the current fixtures.
 * Each function strips members with rest destructuring, going from the outer object inwards, and
 * then returns a literal that spreads what is left and puts the older values on top. Because the
 * current fixtures are the base, a member newly added to them turns up in these old shapes too,
 * unless it is also taken out here.
 */
import { newCharacter, newGame } from './newGame'
import { newNPC, newWorldConfig } from './newWorld'

/** Mira in the harbour of a world without regions, as version 22 saved her. */
export function newSaveV22() {
  // The names before the rest element are pulled out just to be absent from `game`; their values
  // go unused.
  const { regions, realms, npcTypes, ...game } = newGame()
  const { currentRegion, currentRealm, restrainedPlayers, pendingCommands, ...partyState } = game.partyState
  const { startingPlayer, ...gameConfig } = game.gameConfig
  // Goblin and Odo share this base without a type. Odo's status is set to undefined, a member that
  // JSON text would leave out altogether.
  const { type, ...goblin } = newNPC({ status: 'dead' })
  // Harbour gets its position back as the pair `coordinates`, while Cave is left with no position
  // at all.
  const { x, y, radius, region, ...harbour } = game.locations.Millford
  return {
    ...game,
    gameConfig: { ...gameConfig, valornVersion: 22 },
    uiState: { ...game.uiState, modalRoute: 'consequences' },
    partyState: { ...partyState, currentPlayer: 'Mira', currentLocation: 'Harbour' },
    players: {
      Mira: {
        ...newCharacter(),
        skillXPGains: [{ skill: 'stealth', amount: 'small', attribute: 'dexterity' }],
        pendingSkillToLearn: 'fishing',
      },
    },
    npcs: { Goblin: goblin, Odo: { ...goblin, name: 'Odo', status: undefined } },
    locations: {
      Harbour: { ...harbour, name: 'Harbour', coordinates: [12, -4] },
      Cave: { ...harbour, name: 'Cave', basicInfo: undefined },
    },
    pastUpdates: { ...game.pastUpdates, majorEvents: [{ type: 'quest', description: 'A boat sank.' }] },
    systemResults: {
      tasks: {},
      intent: { intentResults: 'of another form' },
      planning: {
        damageResults: [
          { source: 'Goblin', target: 'Mira', amount: 3, method: '', successLevel: '', buffed: 'rage' },
        ],
      },
    },
    legacyState: { legacySummary: 'Another life.' },
  }
}

/** The Vale as version "V20" described it. */
export function newWorldV20() {
  const { items, regions, realms, locations, npcs, npcTypes, storyStarts, ...world } = newWorldConfig()
  const { locationSettings, resourceSettings, generateResourceUpdateInstructions, ...config } = world
  // The starting inventory is dropped here and returns below as an object keyed by item name, in
  // which the rope has an amount but no description.
  const { itemSettings, maxMemories, startingInventory, ...otherSettings } = config.otherSettings
  // The skills all hold this one object, so changing it through one skill changes it for the
  // others. Its amount of 2 differs from the 1 torch in the world's own starting inventory.
  const torch = { amount: 2, description: 'Burns for an hour.' }
  return {
    ...config,
    configVersion: 'V20',
    valornVersion: 20,
    otherSettings: {
      ...otherSettings,
      startingInventory: { torch: { amount: 1, description: 'Damp.' }, rope: { amount: 1 } },
    },
    skills: config.skills.map((skill) => ({ ...skill, startingItems: { torch } })),
    perks: config.perks.map(({ strength, ...perk }) => perk),
    classSettings: {
      classTiers: {
        Novice: { name: 'Novice', startingLevel: 1, endingLevel: 14, nextTier: 'Sage' },
        Sage: { name: 'Sage', startingLevel: 15, endingLevel: 95, nextTier: '' },
      },
    },
    backstoryArcs: [{ name: 'The ferry', description: 'You arrive by water.', firstQuest: 'Find the mill.' }],
  }
}
