/*
 * Turns story text into updates of the game's state: things, strength, people, place, hour and
 * danger, and it also shortens stories. Each reader takes a story and mostly a state from the
 * request, looks in the story for happenings or stock passages, and returns an object of changes;
 * nothing is kept between calls. Names in a story may be shorter or spelt otherwise than in the
 * state, so several readers match them to the state's names first. In the tables of patterns the
 * first matching row decides, so their order matters.
 */
import type { Random } from '../../random'
import { countAttacks, creatureNamed, membersOf } from './creatures'
import { capital, lower, nameOf, readCount, sentencesOf, withArticle } from './english'
import { historyOf, readStory, withoutInputs } from './happenings'
import type { Happening } from './happenings'
import { holdsPassage, passagesUnder } from './passages'
import type { Request } from './request'

// What a story has changed. All of this is read from the story alone, as somebody would who was not there.

const types: [words: RegExp, type: RegExp, bonus?: [type: string, variable: string]][] = [
  [/sword|knife|cutlass|blade|dagger|razor|axe/, /blade|sword|dagger|axe/i, ['stat', 'damage']],
  [/spear|pike|harpoon|hook|lance/, /spear/i, ['stat', 'damage']],
  [/\bbow\b|crossbow/, /bow/i, ['stat', 'damage']],
  [/club|maul|hammer|mace|staff|pan\b/, /club|mace|staff/i, ['stat', 'damage']],
  [/shield/, /shield/i, ['stat', 'armor']],
  [/coat|cloak|mail|armou?r|jacket|pelt|cuirass|shirt/, /body|chest/i, ['stat', 'armor']],
  [/hat|helmet|hood|cap\b/, /head/i],
  [/boots?|shoes?/, /feet/i],
  [/gloves?/, /hands/i],
  [/ring|charm|badge|amulet|tooth|tusk|shells?\b/, /charm|ring|neck|trinket/i],
  [/bread|biscuit|pie|eel|apple|meat|cheese|soup/, /food/i],
  [/water|rum|cider|beer|wine|tea/, /drink/i],
  [/salve|potion|tonic|bandage|remedy/, /remedy|potion/i],
  [/letter|paper|map|chart|note|slip|book/, /paper|scroll|book|map/i],
  [/key|rope|lamp|lantern|tool|bucket|needle|snare/, /tool/i],
  [/shilling|coin|penn|token/, /coin|currency/i],
]

const looks = [
  'worn smooth by somebody else’s pocket',
  'older than it looks, and it looks old',
  'with a mark on the underside that might be a name',
  'plain, solid and a little too warm',
  'mended twice, by two different hands',
]

interface ItemState {
  playerInventories: { playerName: string; inventory: { itemName: string }[] }[]
}

/** Which things changed hands. */
export function readItems(request: Request, random: Random) {
  const story = withoutInputs(request.after('Current Story:'))
  const available: string[] = JSON.parse(request.after('Available Item Types:') || '[]')
  const { playerInventories = [] } = request.state<ItemState>('Here is the current state')
  const isPlayer = (name: string) =>
    playerInventories.some(({ playerName }) => playerName.toLowerCase() === name.toLowerCase())
  // The things of all players together, not just of the one concerned. So a thing handed from one
  // player to another is still known on arrival and gets no second type and description.
  const known = playerInventories.flatMap(({ inventory }) => inventory.map(({ itemName }) => itemName))

  const update = (noted: string, characterName: string, sign: number) => {
    const { count, name } = readCount(noted)
    const own = known.find((item) =>
      [name, noted.replace(/^the /, '')].some((said) => said.toLowerCase() === item.toLowerCase()),
    )
    // The spelling in the inventory wins, so that the change meets the existing entry. The sign
    // turns a count into a gain or a loss: three of a thing with sign -1 give -3.
    const change = { characterName, itemName: own ?? name, change: sign * count }
    // Type, bonus and description are needed just for things that are new to every inventory and
    // are being gained.
    if (own || sign < 0) return { ...change, bonuses: [] }
    // A "bread knife" meets the row for knives before the one for bread, so it becomes a blade
    // with one point of damage. If no row fits, or the request offers no such type, the last
    // available type is used.
    const [, typeName, bonus] = types.find(([word]) => word.test(name.toLowerCase())) ?? []
    return {
      ...change,
      type: available.find((type) => typeName?.test(type)) ?? available[available.length - 1],
      bonuses: bonus ? [{ type: bonus[0], variable: bonus[1], value: 1 }] : [],
      description: `${capital(withArticle(name).replace(/^the /, ''))}, ${random.pick(looks)}.`.replace(
        /’/g,
        "'",
      ),
    }
  }
  // Handing something over is read twice: as a loss for the giver, and as a gain if the receiver
  // is a player. For anybody else the loss stands alone.
  return {
    itemUpdates: [
      ...historyOf(story, ['loses', 'drops', 'hands', 'finishes']).map(({ who = '', item = '' }) =>
        update(item, who, -1),
      ),
      ...historyOf(story, ['gains']).map(({ who = '', item = '' }) => update(item, who, 1)),
      // What a player gives to another one arrives.
      ...historyOf(story, ['hands'])
        .filter(({ npc = '' }) => isPlayer(npc))
        .map(({ npc = '', item = '' }) => update(item, npc, 1)),
    ],
  }
}

/**
 * The first fitting row counts, so a red potion restores 40 health and not 30. The last row takes
 * whatever the others left: bread gives 10 stamina. It has to stay last, or it would hide the rows
 * after it.
 */
const remedies: [item: RegExp, resource: 'health' | 'stamina' | 'other', change: number][] = [
  [/surgeon|red/, 'health', 40],
  [/salve|potion|remedy/, 'health', 30],
  [/bandage/, 'health', 20],
  [/tonic|mana/, 'other', 25],
  [/./, 'stamina', 10],
]

/** What it cost the players, and what did them good. */
export function readResources(request: Request) {
  const story = request.after('Story:')
  const { currentResources = [] } = request.state<{
    currentResources: { name: string; resources: Record<string, unknown> }[]
  }>('State:')
  // Gives a list of one change or none, which flatMap then flattens away. "other" stands for the
  // first resource that is neither health nor stamina. Whoever is not in the state, or lacks the
  // resource, is passed over.
  const change = (character = '', kind: string, amount: number, source: string, type = 'other') => {
    const names = Object.keys(currentResources.find(({ name }) => name === character)?.resources ?? {})
    const resource = kind === 'other' ? names.find((name) => !['health', 'stamina'].includes(name)) : kind
    return resource && names.includes(resource) ? [{ character, resource, change: amount, source, type }] : []
  }
  const resourceChanges = [
    ...readStory('feels', story).flatMap(({ who, item = '' }) => {
      const [, kind, amount] = remedies.find(([name]) => name.test(item.toLowerCase()))!
      return change(who, kind, amount, item, 'healing')
    }),
    ...readStory('tires', story).flatMap(({ who }) => change(who, 'stamina', -6, 'effort')),
    ...readStory('ebbs', story).flatMap(({ who }) => change(who, 'other', -6, 'a calling')),
    ...readStory('bruises', story).flatMap(({ who }) => change(who, 'health', -3, 'a fall', 'environment')),
  ]
  return {
    reason: resourceChanges.length > 0 ? 'The story says so.' : 'Nothing changed.',
    resourceChanges,
    statusChanges: [],
  }
}

/** What became of those who are there, and who came along. */
export function readNPCs(request: Request) {
  const story = withoutInputs(request.after('Current Story:'))
  const { nearbyNPCs = [], party = [] } = request.state<{
    nearbyNPCs: { name: string; status?: string }[]
    party: string[]
  }>('Here is the current state')
  // Finds the full name in the state for a name from the story by its beginning, ignoring case, so
  // "Nan" can reach "Nan Tully". The first such person wins, and an unknown name is returned as it
  // was told.
  const nearby = (said = '') => {
    const name = nameOf(said).toLowerCase()
    return nearbyNPCs.find((npc) => npc.name.toLowerCase().startsWith(name))?.name ?? said
  }
  const feel = (happening: 'warms' | 'cools', changeValue: number) =>
    readStory(happening, story).map(({ npc, who = '' }) => ({
      characterName: nearby(npc),
      changeType: 'relationshipChange',
      changeValue,
      source: who,
    }))
  // Nobody wakes up beside last night's enemies, or takes them along when running away.
  const isRid = readStory('sleeps', story).length + readStory('escapes', story).length > 0
  // Companions are spared, even dead ones. This list is used just when the story holds a sleep or
  // an escape; otherwise the dead and the hostile stay where they are.
  const gone = nearbyNPCs.filter(
    ({ name, status }) => !party.includes(name) && (status === 'dead' || creatureNamed(name)?.isHostile),
  )
  return {
    npcUpdates: [
      ...feel('warms', 6),
      ...feel('cools', -4),
      ...(isRid ? gone : []).map(({ name }) => ({
        characterName: name,
        changeType: 'remove',
        changeValue: '',
        source: 'correction',
      })),
    ],
    partyChanges: [
      ...readStory('joins', story).map(({ npc }) => ({ characterName: nearby(npc), changeType: 'add' })),
      ...readStory('parts', story).map(({ npc }) => ({ characterName: nearby(npc), changeType: 'remove' })),
    ],
    followNPCs: [],
  }
}

interface NewNPCState {
  players: string[]
  nearbyNPCs: { name: string; status?: string }[]
  npcTypes: { name: string }[]
}

/** Who has come on the scene. */
export function readNewNPCs(request: Request) {
  const state = request.state<NewNPCState>('Here is the current state')
  const story = withoutInputs(request.after('Current Story:'))
  const levels = (state.players ?? []).map((player) => Number(/level (\d+)/.exec(player)?.[1] ?? 1))
  // A dead namesake does not count as present, so somebody new may come under the same name.
  const isThere = (name: string) =>
    state.nearbyNPCs?.some((npc) => npc.name === name && npc.status !== 'dead')

  const newNPCs = [...readStory('appears', story), ...readStory('comes', story)].flatMap(
    ({ beings = '' }) => {
      // A creature's level is an offset from the strongest player: with players at 3 and 5, a
      // creature of -2 arrives at level 3. The result is at least 1, also when there are no
      // players. Beings that are no known creature get the players' level and a type from their
      // own words.
      const creature = creatureNamed(beings)
      return membersOf(beings)
        .filter((name) => !isThere(name))
        .map((characterName) => ({
          characterName,
          type: creature?.name ?? readCount(beings).name,
          level: Math.max(1, Math.max(1, ...levels) + (creature?.level ?? 0)),
        }))
    },
  )
  // Several newcomers of one kind need one type, and kinds that the state already knows are taken
  // out by their exact name.
  const missing = new Set(newNPCs.map(({ type }) => type))
  for (const { name } of state.npcTypes ?? []) missing.delete(name)
  return {
    newNPCs,
    newNPCTypes: [...missing].map((name) => {
      const { description = `${capital(name)}s are not often seen here.`, against = {} } =
        creatureNamed(name) ?? {}
      return { name, description, vulnerabilities: [], immunities: [], resistances: [], ...against }
    }),
  }
}

interface PlaceState {
  currentLocation?: string
  currentLocationArea?: string
  regionLocations: Record<string, unknown>
  locationAreas: Record<string, string>
}

/** Where the story has left the players. */
export function readPlace(request: Request) {
  const state = request.state<PlaceState>('Current game state')
  const story = request.after('Recent story:')
  // Whether the players move on is not judged from the story: the request says it in a message of
  // its own, and the answer repeats it.
  const note = request.messages.find((text) => text.startsWith('The player ')) ?? ''
  const moveAction = note.includes('Output true for moveAction')
  const [named] = readStory('names', story)
  const areas = Object.keys(state.locationAreas ?? {})
  // The last move to a listed area counts. Moves to areas that the state does not know are
  // skipped, so they do not undo an earlier one.
  const reached = readStory('moves', story)
    .map(({ area = '' }) => areas.find((name) => name.toLowerCase() === area.toLowerCase()))
    .filter(Boolean)
    .pop()
  const [first = ''] = areas
  const sight = passagesUnder('sight').find((candidate) => story.includes(candidate))
  const isKnownArea = areas.includes(state.currentLocationArea ?? '')
  // Within a location the area is the one last reached, else the present one if it is listed, else
  // the first on the list. Without a location there are no areas to choose from: a player who
  // moves gets the sight found in the story, or "by the road", and one who stays keeps the old
  // area.
  return {
    moveAction,
    movedExternal: false,
    currentLocation: state.currentLocation ?? named?.place ?? 'wilderness',
    currentLocationArea: state.currentLocation
      ? (reached ?? (isKnownArea ? state.currentLocationArea : first))
      : moveAction
        ? (sight ?? 'by the road')
        : state.currentLocationArea,
    description: sentencesOf(story).find((part) => sight && part.includes(sight)) ?? '',
    followNPCs: [],
  }
}

interface MiscState {
  currentLocation: string
  pastScenes: string[]
  players: string[]
}

const blows = ['minor', 'moderate', 'significant', 'major'].map((severity) => `hit ${severity}`)
const wounds = [
  'scratched',
  'lightly wounded',
  'wounded',
  'badly wounded',
  'critically wounded',
  'near death',
].map((wound) => `state ${wound}`)

/** What a story is full of when somebody fights in it, and what it holds when somebody might. */
function countThreats(story: string) {
  // Blows and wounds add one point each, however many there are, while every attack counts and
  // every entry of newcomers adds two. So a lone wound makes 1, which is not yet a fight for
  // readMisc, but one arrival makes 2, which is.
  const isHit = holdsPassage([...blows, 'missed'], story)
  const isHurt = holdsPassage(wounds, story)
  const newcomers = readStory('appears', story).length
  return countAttacks(story) + Number(isHit) + Number(isHurt) + 2 * newcomers
}

/**
 * Asked just when there is neither a fight nor a journey. A story with both a grave and a song is
 * sad, because that row comes first. Patterns without a closing word boundary also take longer
 * words, such as "graveyard"; "darkness" does not count as "dark".
 */
const moods: [sign: RegExp, mood: string][] = [
  [/\b(good company|grave|mourn|weeps?|funeral)/i, 'sad'],
  [/\b(dark|cold hand|drowned|shadow)\b/i, 'dark'],
  [/\b(strange|secret|nobody knows|counting|chalked|wet footprint|knocks?)/i, 'mysterious'],
  [/\b(sings?|dance|laughs?|applause|soup)\b/i, 'upbeat'],
]

/** Everything else: the hour, the mood, what was learned, and how dangerous it has become. */
export function readMisc(request: Request) {
  const {
    currentLocation = '',
    players = [],
    pastScenes = [],
  } = request.state<MiscState>('Here is the current state')
  const story = request.after('Story:')
  const threats = countThreats(story)
  const [sleep] = readStory('sleeps', story)
  const hour = readStory('turns', story).pop()?.time ?? sleep?.time
  const isJourney = holdsPassage(['journey'], story)
  const isWild = !currentLocation || currentLocation === 'wilderness'
  const isFight = threats > 1
  const isTalk = (story.match(/" (says|asks)|," says/g)?.length ?? 0) > 1
  const place = isWild ? 'the open country' : currentLocation
  // This text is compared letter by letter with the past scenes to measure repetition, so new
  // wording would make old scenes look different. Three equal ones give level 6, four give 8 and
  // the remark that little has changed, and five or more give 10.
  const scene = isFight
    ? `Trouble at ${place}`
    : isJourney
      ? `On the road from ${place}`
      : `A day in ${place}`
  // An enemy with a name of its own is worth remembering, once.
  const buried = readStory('dies', request.after('Past Story Summary:')).map(({ npc = '' }) => npc)
  const fallen = readStory('dies', story)
    .map(({ npc = '' }) => nameOf(npc))
    .find((npc) => npc !== lower(npc) && !players.includes(npc) && !buried.includes(npc))

  // A fight outranks a journey, a journey outranks talk, and talk outranks exploring. By threats,
  // 0 is none, 1 is low, 2 and 3 are medium and more is high; from 2 on the place is dangerous.
  return {
    skillXPGains: [],
    currentMode: isFight
      ? 'combat'
      : isJourney
        ? 'traveling'
        : isTalk
          ? 'talking'
          : isWild
            ? 'exploring wilderness'
            : 'exploring town',
    musicMood: isFight
      ? 'combat'
      : isJourney
        ? 'long journey'
        : (moods.find(([sign]) => sign.test(story))?.[1] ?? 'peaceful'),
    daysPassed: sleep ? 1 : 0,
    ...(hour && { timeOfDay: hour }),
    locationSafetyLevel: isFight ? 'dangerous' : threats > 0 || isWild ? 'neutral' : 'safe',
    majorEvent: fallen
      ? {
          type: 'majorMilestone',
          description: `${players.join(' and ')} brought down ${fallen} at ${place}. Those who were there told everybody else before supper.`,
        }
      : { type: 'none', description: '' },
    learnedAbilities: readStory('learns', story).map(({ who = '', ability = '' }) => ({
      characterName: who,
      abilityName: ability,
      description: `What ${who} found out by doing it over and over, until it could not go wrong any more.`,
    })),
    currentScene: scene,
    repetitionReason:
      pastScenes.filter((past) => past === scene).length > 3
        ? 'The scene has hardly changed.'
        : 'Something new happens each time.',
    longRest: Boolean(sleep),
    repetitionLevel: Math.min(10, pastScenes.filter((past) => past === scene).length * 2),
    threatLevel: threats > 3 ? 'high' : isFight ? 'medium' : threats > 0 ? 'low' : 'none',
    restrainedPlayers: [],
  }
}

/** What has to be known later, however long ago it was. */
const lasting: Happening[] = [
  'dies',
  'drops',
  'hands',
  'finishes',
  'gains',
  'joins',
  'parts',
  'learns',
  'empties',
  'promises',
  'delivers',
  'settles',
]

/** The sentences that carry the story: how it begins, what was found out, what changed and whatever else `isKept`. */
export function summarise(text: string, share: number, isKept: (sentence: string) => boolean = () => false) {
  // The Set drops repeated sentences. Speech and wounds are left out unless isKept asks for them.
  const sentences = [...new Set(sentencesOf(text.replace(/\n/g, ' ')))].filter(
    (part) => isKept(part) || (!part.startsWith('"') && !holdsPassage(wounds, part)),
  )
  const isLasting = (part: string) => isKept(part) || historyOf(part, lasting).length > 0
  const lastMove = sentences.filter((part) => readStory('moves', part).length > 0).pop()
  // These are kept whatever their length and take nothing from the room below, so a summary can
  // grow beyond its share. Of all moves the last one suffices, since it tells where the players
  // are.
  const chosen = new Set(sentences.filter((part) => isLasting(part) || part === lastMove))
  const room = Math.max(240, text.length * share)
  // Long sentences weigh more, and the opening gets a head start: with 60 characters it weighs 4,
  // as much as a later sentence of 240.
  const weight = (part: string, index: number) =>
    part.length / 60 + (index === 0 ? 3 : 0) + (/\bNobody wakes\b/.test(part) ? 2 : 0)
  let length = 0
  for (const part of sentences
    .map((entry, index) => ({ entry, weight: weight(entry, index) }))
    .sort((one, other) => other.weight - one.weight)) {
    // The heaviest sentence gets in even if it is longer than the room. After that a sentence that
    // does not fit is skipped without ending the loop, because a shorter one may still find space.
    if (chosen.has(part.entry) || (length > 0 && length + part.entry.length > room)) continue
    chosen.add(part.entry)
    length += part.entry.length
  }
  // Filtering the full list puts the chosen sentences back into the order of the story.
  return sentences.filter((part) => chosen.has(part)).join(' ') || 'Nothing worth telling has happened yet.'
}

/** Who reached the end of their strength lives, unless the story has buried them. */
export function judgeDowned(request: Request) {
  const names = request.after('Characters to evaluate:').split(', ').filter(Boolean)
  const buried = readStory('dies', request.after('Recent Story:')).map(({ npc }) => npc)
  // Dead are those whom the story names, in exactly this spelling, as having died; everybody else
  // is merely unconscious.
  const statusChanges = names.map((characterName) => ({
    characterName,
    statusChange: buried.includes(characterName) ? 'dead' : 'unconscious',
  }))
  const tale = statusChanges.map(({ characterName, statusChange }) =>
    statusChange === 'dead'
      ? `${characterName} lies very still, and does not get up again`
      : `${characterName}'s knees give way, and the ground comes up, quite gently. There is breath, but nobody is at home`,
  )
  return {
    reason: 'It was a hard blow, but people are tougher than they look.',
    statusChanges,
    storyAddition: `${tale.join('. ')}.`,
  }
}
