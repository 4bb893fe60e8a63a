/*
 * Decides by rules and word patterns what typed words mean in the game. Player input is first put
 * into quotes where it is speech, then read as an action, and from that comes an intent, a
 * difficulty or an order to a companion. Names in the text are matched against the people and
 * places of the request's state. Everybody else gets intents from who is hostile, who was called
 * by name and who lies wounded. Triggers are judged by comparing shortened words of an event with
 * those of the story.
 */
import type { Random } from '../../random'
import { fightingSkills, isCommand, readAction } from './action'
import type { Action } from './action'
import { creatureNamed } from './creatures'
import { isCommonVerb, lower, present, pronounsOf, sentencesOf, toldOf } from './english'
import { readStory } from './happenings'
import { passage } from './passages'
import type { JSONValue, Request } from './request'
import { linesOf } from './request'
import { findListener, findMeant, findTargets, orderTo, placeIn, quoteSpeech, wayIn, wordsIn } from './naming'

interface NearbyNPC {
  name: string
  status?: string
  basicInfo?: string
  /** The same, under the name by which it is looked up. */
  info?: string
  currentHP?: string
  relationshipToPlayer?: string
  /**
   * Only an explicit false keeps somebody from acting. Where it is absent, they can.
   */
  canAct?: boolean
}

/**
 * The first row that matches wins, so the order ranks the types: "throw the burning torch" is
 * fire, although "throw" alone would be bludgeoning.
 */
const damageTypes: [means: RegExp, type: string][] = [
  [/fire|burn|torch|lamp|oil/i, 'fire'],
  [/bow|arrow|spear|harpoon|pike|stab|shoot|boathook|pierc/i, 'piercing'],
  [/punch|kick|fist|club|maul|hammer|throw|smash|charge|shield/i, 'bludgeoning'],
  [/tide|wave|water/i, 'water'],
  [/bell|song|scream/i, 'psychic'],
]

/**
 * Whatever no row covers, such as a sword or a bare "attack", is slashing.
 */
const damageTypeOf = (text: string) => damageTypes.find(([means]) => means.test(text))?.[1] ?? 'slashing'

interface PlayerIntentState {
  playerActions: { type: string; input: string; player: string }[]
  currentLocation: string
  nearbyNPCs: NearbyNPC[]
  nearbyLocations: string[]
  nearbyAreas: Record<string, string>
}

/**
 * findMeant looks at `info`, but the state has `basicInfo`. The entries are new objects, so
 * comparing them by identity, as `npc === meant[0]` does, works only among the results of one
 * call.
 */
const withInfo = <NPC extends NearbyNPC>(npcs: NPC[] = []) =>
  npcs.map((npc) => ({ ...npc, info: npc.basicInfo }))

/** Reads what the players typed as the game's kinds of intent. */
export function readPlayerIntents(request: Request) {
  const state = request.state<PlayerIntentState>('Here is the current state')
  const nearbyNPCs = withInfo(state.nearbyNPCs)
  // Fellow players are included, so that calling one of them by name is recognised as speech too.
  const names = [...nearbyNPCs, ...(state.playerActions ?? []).map(({ player }) => ({ name: player }))]
  // Inputs of other types get no intent at all, so the answer can be shorter than the list of
  // player actions.
  const intents = (state.playerActions ?? [])
    .filter(({ type }) => ['Action', 'IntroduceLocalPlayer'].includes(type))
    .map(({ input, player }) => ({
      characterName: player,
      action: input,
      ...readIntent(readAction(quoteSpeech(input, names)), { ...state, nearbyNPCs }, player),
    }))
  return { intents }
}

function readIntent(action: Action, state: Partial<PlayerIntentState>, player: string): JSONValue {
  const { nearbyNPCs = [], nearbyLocations = [], nearbyAreas = {}, playerActions = [] } = state
  const { kind, text, skills, difficulty } = action
  // The dead are included here, because looting needs them. `alive` is for whatever needs somebody
  // living.
  const meant = findMeant(text, nearbyNPCs)
  const alive = nearbyNPCs.filter(({ status }) => status !== 'dead')
  const [skill = 'none'] = skills
  const support = supports.find(([means]) => means.test(text))?.[1]
  const affected = playerMeant(text, playerActions) ?? alive.find((npc) => npc === meant[0])?.name
  // Support goes before the kind of action, but only when it is clear who gets it. A player who is
  // named comes before an NPC, and an NPC counts only as the best match and alive. Otherwise the
  // words are read by their kind below.
  if (support && affected) return { type: support, skill, targets: [affected], difficulty }

  // "Attack!" means whoever is in the way.
  const enemies = alive.filter(
    (npc) => creatureNamed(`${npc.name} ${npc.basicInfo}`)?.isHostile || isHated(npc),
  )
  // Named targets replace the enemies altogether. Only when the text names nobody nearby do all
  // hostile creatures and hated people stand in for them.
  const targets = findTargets(text, action.verb, nearbyNPCs)
  const foes = targets.length > 0 ? targets : enemies
  // "Call a wave down on the hounds" hurts them, "call the tide" nobody.
  const isAimed = kind === 'call' && /\b(at|on|against|over)\b/i.test(text) && foes.length > 0

  // An aimed call joins the attacks but keeps the skill of the calling. Other attacks take the
  // first fighting skill that fits the text.
  switch (isAimed ? 'attack' : kind) {
    case 'attack': {
      // Without such a word only the first foe is struck, which for named targets is the best
      // match. "Attack them" with three enemies and no name lists all three, "attack" just one.
      const isEverybody = /\b(all|everybody|them|both)\b/i.test(text)
      return {
        type: 'attack',
        skill: isAimed ? skill : fightingSkills(text)[0],
        targets: (isEverybody ? foes : foes.slice(0, 1)).map(({ name }) => name),
        damageType: damageTypeOf(text),
        impact: 100,
        difficulty: 'medium',
      }
    }
    case 'heal': {
      // Somebody nearby comes first, then a player by any word of their name, then whoever the
      // wording itself points to. If that leaves nobody, it becomes a check of the skill without a
      // target.
      const patient = meant[0]?.name ?? playerMeant(text, playerActions) ?? healed(action, player)
      return patient
        ? { type: 'heal', skill, targets: [patient], damageType: 'healing', impact: 100, difficulty }
        : { type: 'skillCheck', skill, targets: [], difficulty }
    }
    case 'flee':
    case 'hide':
      return { type: 'evade', skill, difficulty }
    case 'loot':
      return { type: 'lootBody', target: meant[0]?.name ?? '', difficulty }
    case 'read':
      return { type: 'readDocument', document: action.object, difficulty }
    case 'talk':
    case 'recruit': {
      // Where there is only one to talk to, nobody needs a name.
      const others = alive.filter(({ name }) => !creatureNamed(name)?.isHostile)
      // The one left over must be alive and no hostile creature by name. With two such people and
      // no name, the talk is addressed to nobody and becomes "other".
      const listener = findListener(text, nearbyNPCs) ?? (others.length === 1 ? others[0] : undefined)
      return listener
        ? { type: 'inquireNPC', npc: listener.name, difficulty }
        : { type: 'other', skill, targets: [], difficulty }
    }
    case 'move':
      // Known areas and places are tried first. A far journey is considered only if the text names
      // nobody nearby, since "head to Wick" is written just like a trip to a town. What remains is
      // a move without a destination.
      return (
        readMove(action, nearbyLocations, nearbyAreas) ??
        (meant.length === 0 ? readFarJourney(text, state.currentLocation) : undefined) ?? {
          type: 'move',
          area: null,
          difficulty,
        }
      )
    // What is simple needs no check and no target. Anything harder becomes a check against the
    // best match, if there is one.
    default:
      return difficulty === 'simple'
        ? { type: 'other', skill, targets: [], difficulty }
        : { type: 'skillCheck', skill, targets: meant.slice(0, 1).map(({ name }) => name), difficulty }
  }
}

/** What somebody does in a fight for or against others, besides striking and healing. */
const supports: [means: RegExp, type: string][] = [
  [/\b(protect|guard|defend|shield|cover)\b/i, 'defend'],
  [/\b(subdue|restrain|overpower|capture|bind|tie up|knock out|pin down)\b/i, 'subdue'],
  [/\b(calm|hold back|stop .+ from)\b/i, 'preventAttack'],
  [/\b(encourage|inspire|cheer|bless)\b/i, 'buff'],
]

/** "heal Tomas" may mean Tomas Of The Kilns. */
const playerMeant = (text: string, playerActions: PlayerIntentState['playerActions']) =>
  playerActions.find(({ player }) => wordsIn(player).some((word) => wordsIn(text).includes(word)))?.player

/** "heal Tomas" names somebody, "bandage my arm" means the player, and "nurse the dog" neither. */
const healed = ({ text, object }: Action, player: string) =>
  / ([A-Z][\w']+)/.exec(text)?.[1] ??
  (!object || /\b(my|myself|me|wounds?|cuts?)\b/i.test(text) ? player : undefined)

const bearings = ['north', 'northeast', 'east', 'southeast', 'south', 'southwest', 'west', 'northwest']

function readMove({ text }: Action, nearbyLocations: string[], nearbyAreas: Record<string, string>) {
  const areas = Object.keys(nearbyAreas)
  // Entries may carry details in brackets after the name, which no player would type.
  const places = nearbyLocations.map((entry) => entry.split(' (')[0])
  // The place that is being left is taken out first, or it could be mistaken for the destination.
  const way = wayIn(text, [...areas, ...places])
  const spoken = way.toLowerCase()
  const area = placeIn(way, areas)
  // An area of the present location wins over another location, even if the text names both.
  if (area) return { type: 'move', area, difficulty: 'simple' }

  const place = placeIn(way, places)
  if (place) return { type: 'travel', location: place, direction: null, difficulty: 'simple' }
  // The word has to end after the bearing or its "ward", so "north" doesn't match within
  // "northeast". "Go southeast" finds index 3, and 3 * 45 gives 135 degrees.
  const bearing = bearings.findIndex((name) => new RegExp(`\\b${name}(wards?)?\\b`).test(spoken))
  // A bearing alone isn't a journey: "look north" has no verb of going and yields nothing.
  const isFar = /\b(travel|leave|head|set out|march|walk|go|ride)\b/.test(spoken)
  return bearing >= 0 && isFar
    ? { type: 'travel', location: null, direction: bearing * 45, difficulty: 'simple' }
    : undefined
}

/** The request lists the places of one region only. Further away, whatever is written like a name is one. */
function readFarJourney(text: string, currentLocation = '') {
  // It takes a verb of travel, then "to", "for" or "towards", then words with capitals: "ride for
  // the Claims Hall" gives "the Claims Hall". Lower case after the preposition is no name, so
  // "ride to the river" gives nothing.
  const [, location] =
    /\b(?:travel|journey|sail|ride|march|set out|head|return)\b.*? (?:to|for|towards?) ((?:the )?[A-Z][\w']*(?: (?:of )?[A-Z][\w']*)*)/.exec(
      text,
    ) ?? []
  // Going to where one already is isn't a journey.
  return location && location !== currentLocation
    ? { type: 'travel', location, direction: null, difficulty: 'simple' }
    : undefined
}

const isHated = ({ relationshipToPlayer = '' }: NearbyNPC) =>
  /Nemesis|Antagonist|Hostile/.test(relationshipToPlayer)

interface NPCIntentState {
  playerParty: string[]
  players: { name: string; statuses: string[]; action?: string }[]
  actingNPCs: (NearbyNPC & { abilities?: string[]; personality?: string[] })[]
}

/** What everybody else does: enemies fight, friends help, and the others have their own business. */
export function readNPCIntents(request: Request, random: Random) {
  const state = request.state<NPCIntentState>('Here is the current state')
  const { playerParty = [], players = [] } = state
  const actingNPCs = withInfo(state.actingNPCs)
  const inputs = players.map(({ action = '' }) => quoteSpeech(action, [...actingNPCs, ...players]))
  const story = request.after('Recent Story:')
  // Both the recent and the summarised story, so that a pastime from either is avoided while there
  // are fresh ones.
  const told = [story, request.after('Past Story Summary:')].join('\n')
  const before = inputsIn(story).map((input) => quoteSpeech(input, [...actingNPCs, ...players]))
  const standing = players.filter(
    ({ statuses }) => !statuses.includes('unconscious') && !statuses.includes('dead'),
  )
  // Only the first unconscious player is tended, even if several are down.
  const down = players.find(({ statuses }) => statuses.includes('unconscious'))
  // The story begins with what was typed the turn before.
  const attacks = [...inputs, ...before]
    .map((text) => readAction(text))
    .filter(({ kind }) => kind === 'attack')
  // Party members are never hostile, whatever they are. A hostile creature attacks unprovoked if
  // it is mute or nothing is known about it. Everybody else waits until a player attacks: the one
  // best meant by the words, or, if they name nobody, those who hate the players.
  const isHostile = (npc: NearbyNPC) => {
    if (playerParty.includes(npc.name)) return false
    const creature = creatureNamed(`${npc.name} ${npc.basicInfo ?? ''}`)
    if (creature?.isHostile && (creature.isMute || !npc.basicInfo)) return true
    // People talk first, also those who hate the players.
    return attacks.some(({ text, verb }) => {
      // The search runs over the same objects that `isHostile` is asked about, which the
      // comparison by identity below relies on.
      const [meant] = findTargets(text, verb, actingNPCs)
      return meant ? meant === npc : isHated(npc)
    })
  }
  // Worked out before any intent, because companions aim at the first of these and pastimes stop
  // as long as there is one.
  const foes = actingNPCs.filter((npc) => npc.canAct !== false && isHostile(npc))

  // One pastime at a time: the others listen.
  const idler = random.chance(0.5) ? random.pick(actingNPCs) : undefined
  const intents = actingNPCs
    .filter(({ canAct }) => canAct !== false)
    .map((npc) => {
      const act = (intent: JSONValue) => ({ characterName: npc.name, ...intent })
      // Enemies come first and so take no orders. Each picks a target of its own among the players
      // still standing, and passes if there are none.
      if (foes.includes(npc)) {
        const [target] = standing.length > 0 ? [random.pick(standing)] : []
        return target ? act(strike(npc, target.name, random)) : act({ type: 'pass' })
      }
      // The first player whose words call this NPC by name is heard. An order that `obey` turns
      // down falls through to what the NPC would do anyway.
      const order = inputs.map((input) => orderTo(npc, input)).find(Boolean)
      const service = order && obey(npc, order, actingNPCs, foes, random)
      if (service) return act(service)
      // Companions help without being asked, and the fallen go before the fight.
      if (playerParty.includes(npc.name)) {
        if (down) return act(help(down.name))
        if (foes[0]) return act(strike(npc, foes[0].name, random))
      }
      // During a fight nobody has a pastime. If the idler can't act or there is none, everybody
      // who gets here passes.
      return foes.length > 0 || npc !== idler
        ? act({ type: 'pass' })
        : act({
            type: 'other',
            action: passage(['pastime'], random, {}, told),
            skill: 'none',
            targets: [],
            difficulty: 'simple',
          })
    })
  return { intents }
}

/** What each player typed the turn before: "Mira: run; Tomas: hide". */
const inputsIn = (story: string) =>
  story
    .split('\n')[0]
    .split(/; (?=[^:;]{1,40}: )/)
    .map((input) => input.replace(/^[^:"]{1,40}: /, ''))

/** Whoever is called by name lends a hand against an enemy that they share. */
function obey(npc: NearbyNPC, order: string, others: NearbyNPC[], foes: NearbyNPC[], random: Random) {
  const { kind, verb } = readAction(order)
  const isFight = ['attack', 'throw'].includes(kind) || /\b(help|now)\b/i.test(order)
  // An order that names nobody, such as "help me", is aimed at the first foe. The NPC itself is
  // left out, so that it is never its own target.
  const [target = foes[0]] = findTargets(
    order,
    verb,
    others.filter((other) => other !== npc),
  )
  // Friends and bystanders can't be struck by order: the target has to be among the foes. Without
  // any foe the target is undefined and is refused here too.
  if (!isFight || !foes.includes(target)) return undefined
  const blow = strike(npc, target.name, random)
  const told = toldOf(npc.name, pronounsOf(undefined, npc.name), order).replace(`${npc.name} `, '')
  // For an attack the player's own words are retold as the deed, without the name, which the
  // intent already carries. A throw or a call for help keeps the wording of the strike.
  return kind === 'attack' ? { ...blow, action: told } : blow
}

const help = (name: string): JSONValue => ({
  type: 'heal',
  action: `kneels beside ${name} with a clean cloth and a stern word`,
  skill: 'healing',
  targets: [name],
  damageType: 'healing',
  impact: 100,
  difficulty: 'easy',
})

function strike(npc: NearbyNPC, target: string, random: Random): JSONValue {
  // Anybody who is no known creature gets the two plain attacks and bludgeoning damage. Medium
  // stands twice among four difficulties, so it comes up half the time if the pick is even.
  const creature = creatureNamed(`${npc.name} ${npc.basicInfo ?? ''}`)
  const attack = random.pick(creature?.attacks ?? ['goes for {target}', 'strikes at {target} without a word'])
  return {
    type: 'attack',
    action: attack.replace(/\{target\}/g, target),
    skill: 'none',
    targets: [target],
    damageType: creature?.damageType ?? 'bludgeoning',
    // Players should have time to think of something.
    impact: random.pick([40, 50, 60]),
    difficulty: random.pick(['easy', 'medium', 'medium', 'somewhat hard']),
  }
}

interface CheckState {
  characterName: string
  /**
   * Searched for words followed by "(low)". Other levels have no effect.
   */
  characterResources: string
  relevantPerk: string
  skills: string
  equippedItems: string[]
  unequippedInventory: string[]
  /**
   * One text for everybody, with health before a slash: "Nan (7/9), crab (-2/14)" has Nan standing
   * and the crab down, as zero or less counts as down.
   */
  nearbyCharacters: string
  party: string[]
}

const wonders =
  /\b(fly|teleport|turn into|become invisible|time travel|walk through walls?|grow wings|resurrect myself)\b/i

/** Judges how hard an action is for whoever tries it. */
export function assessAction(request: Request, random: Random) {
  const state = request.state<CheckState>('State: ')
  const typed = request.after('Action: ').replace(/\n\$?<action-info>$/, '')
  const nearby = [...(state.nearbyCharacters ?? '').matchAll(/([^,(]+) \((-?[\d.]+)\//g)].map(
    ([, name, health]) => ({ name: name.trim(), isDown: Number(health) <= 0 }),
  )
  const input = quoteSpeech(typed, [...nearby, ...(state.party ?? []).map((name) => ({ name }))])
  const action = readAction(input)
  const skills = request.after('Here are all the skills').split('skills: ')[1]?.split(', ') ?? []
  // A note in brackets at the end is cut off, because an item counts as relevant only if the input
  // holds its whole name.
  const belongings = [...(state.equippedItems ?? []), ...(state.unequippedInventory ?? [])].map((item) =>
    item.replace(/ \([^)]*\)$/, ''),
  )
  const relevantItemsInInventory = belongings.filter((item) =>
    input.toLowerCase().includes(item.toLowerCase()),
  )
  // The answer for anything that needs no skill. The later returns spread it and replace just what
  // differs, so each has all the fields.
  const answer = {
    necessaryItems: [] as string[],
    relevantItemsInInventory,
    relevantSkill: 'none',
    reason: `${state.characterName} can do this without much thought`,
    difficulty: 'simple',
    contextModifiers: [] as { name: string; modifier: number }[],
    previousActionBonus: 0,
    questAction: false,
    applicableToolsAndWeapons: relevantItemsInInventory,
  }
  // Asked before any skill is looked for, so that not even a fitting skill makes the impossible
  // merely hard.
  const impossible = whyImpossible(input, state, belongings, request.after('Story:'))
  if (impossible) return { ...answer, difficulty: 'impossible', reason: impossible }

  const isFight = action.kind === 'attack'
  // There is nothing to be learned from beating the fallen.
  const isMeant = (people: { name: string }[]) => findTargets(input, action.verb, people).length > 0
  const fallen = nearby.filter(({ isDown }) => isDown)
  const buried = readStory('dies', request.after('Past Story Summary:')).map(({ npc = '' }) => ({
    name: npc,
  }))
  // The blow is meant for nobody who still stands, while somebody nearby is down or the text names
  // one whose death the summary tells. With Nan at 7 and the crab at -2, "attack the crab" is
  // over, but "attack Nan" isn't.
  const isOver = (fallen.length > 0 || isMeant(buried)) && !isMeant(nearby.filter(({ isDown }) => !isDown))
  if (isFight && isOver) return answer
  const wanted = isFight ? fightingSkills(input, (state.equippedItems ?? []).join(' ')) : action.skills
  // A fight always finds a skill if the character's world has any, at worst the first in the list.
  // Other actions without a fitting skill stay simple.
  const skill = pickSkill(wanted, input, skills) ?? (isFight ? skills[0] : undefined)
  if (!skill || action.difficulty === 'simple') return answer
  return {
    ...answer,
    relevantSkill: skill,
    reason: `${state.characterName} needs some ${skill} for this`,
    difficulty: action.difficulty,
    contextModifiers: modifiersOf(action, state, random),
  }
}

/** The skill that the player names, else the first that fits and that this world has. */
function pickSkill(wanted: string[], input: string, skills: string[]) {
  // Three passes, each looser than the last: a skill named in the input, one with exactly a wanted
  // name, and one that contains its first five letters. "healing" thus finds "Healing Arts" by
  // "heali". Within a pass the order of the wanted names decides, not that of the skills.
  const spoken = input.toLowerCase()
  return (
    skills.find((skill) => spoken.includes(skill.toLowerCase())) ??
    wanted.flatMap((name) => skills.filter((skill) => skill.toLowerCase() === name)).at(0) ??
    wanted.flatMap((name) => skills.filter((skill) => skill.toLowerCase().includes(name.slice(0, 5)))).at(0)
  )
}

function whyImpossible(input: string, state: Partial<CheckState>, belongings: string[], story: string) {
  const name = state.characterName ?? 'The character'
  // An empty answer means possible. A relevant perk lifts both hurdles, the wonder and the missing
  // tool.
  if (state.relevantPerk) return ''
  const [wonder] = wonders.exec(input) ?? []
  if (wonder) return `${name} has never learned to ${lower(wonder)}, and neither has anybody else here`
  // Only "use ... to" at the start names a tool: "use the rope to climb down" asks for a rope.
  // Without that form no tool is demanded.
  const [, tool] = /^(?:i )?use (?:my |the |an? )?(.+?) to\b/i.exec(input) ?? []
  if (!tool) return ''
  // One word of the tool is enough, in a belonging, a skill or the story, so a ladder that the
  // story mentions can be used without being owned.
  const isAtHand = [...belongings, ...(state.skills ?? '').split(', '), story].some((thing) =>
    wordsIn(tool).some((word) => thing.toLowerCase().includes(word)),
  )
  return isAtHand ? '' : `${name} has no ${tool}, and there is none within reach`
}

function modifiersOf({ text }: Action, state: Partial<CheckState>, random: Random) {
  // "stamina (low)" becomes "Low Stamina" with a modifier from -5 to -10.
  const modifiers = [...(state.characterResources ?? '').matchAll(/(\w+) \(low\)/g)].map(([, resource]) => ({
    name: `Low ${resource.charAt(0).toUpperCase()}${resource.slice(1)}`,
    modifier: -random.whole(5, 10),
  }))
  if (/\b(careful|quiet|slow|patient)/i.test(text)) modifiers.push({ name: 'Taking care', modifier: 4 })
  if (/\b(quick|hurry|blind|drunk)/i.test(text)) modifiers.push({ name: 'In a hurry', modifier: -4 })
  if ((state.party ?? []).length > 1) modifiers.push({ name: 'Helping hands', modifier: 3 })
  // Low resources were added first, so three of them push out all the rest, good or bad.
  return modifiers.slice(0, 3)
}

/** Words without their endings, so that "opens" is "opened". */
const telling = (text: string) =>
  new Set(wordsIn(text).map((word) => word.replace(/(ing|ed|es|s|e)$/, '').slice(0, 5)))

/** The names in a condition: "Old Pincher" in "Old Pincher, the crab, is dead." */
const namesIn = (event: string) =>
  (event.match(/\b[A-Z][\w']+(?: [A-Z][\w']+)*/g) ?? [])
    .map((name) => name.replace(/^(The|Somebody|Something|One|A|An) ?/, ''))
    .filter(Boolean)

/** What people say, ask, hope and look for hasn't happened by that. */
const deedsIn = (story: string) =>
  sentencesOf(story.replace(/"[^"\n]*"/g, '""'))
    .filter(
      (part) =>
        !/^(?:\S+ ){1,4}?(says|tells|asks|whispers|shouts|claims|swears|lies|pretends|thinks|hopes|wishes|dreams|imagines|wants|plans|promises|offers|writes|sings) /.test(
          part,
        ),
    )
    .join(' ')

/** What is done in an event: "leaves" of "Oake's ship leaves Lastwater", "touches" and "opens" of "touches or opens". */
function deedsOf(event: string) {
  // An article or possessive is removed with the word after it, and so is anything with a capital.
  // Nouns that look like verbs would otherwise pass for deeds.
  const things = /\b(the|an?|his|her|its|their|great) \w+|\b[A-Z]\w*('s)?/g
  const isVerb = (word: string) => isCommand(word) || isCommonVerb(word) || present.has(word)
  // Each word is tried as it stands and with its ending cut in three ways: "leaves" passes as
  // "leave", "touches" as "touch".
  const verbs = (event.replace(things, ' ').match(/[a-z]+/g) ?? []).filter((word) =>
    [word, word.replace(/s$/, ''), word.replace(/e[sd]$/, ''), word.replace(/d$/, '')].some(isVerb),
  )
  // What follows "is", "are" or "or" is taken without asking whether it is a verb, so that a state
  // such as "is open" counts as a deed.
  const others = [...event.matchAll(/\b(?:is|are|or) ([a-z]+)/g)].map(([, word]) => word)
  return telling([...verbs, ...others].join(' '))
}

/**
 * A trigger has happened when the story tells deeds that make up most of what it is about: of everybody whom it
 * names, of what they do, and of how it ends. For a death somebody has to have died.
 */
export function judgeTriggers(request: Request) {
  const told = request.after('Story: ')
  // Speech and sentences of saying or wishing are left out, so a promise to open the gate doesn't
  // open it.
  const story = telling(deedsIn(told))
  const dead = readStory('dies', told).map(({ npc = '' }) => npc)
  const candidates = linesOf(request.after('Which of these triggers have happened?'))
  return {
    triggers: candidates.map((line) => {
      // A line of another form leaves both empty. An empty event has no last word to find, so it
      // counts as not happened.
      const [, name = '', event = ''] = /^Name: (.*?)--Event: (.*)$/.exec(line) ?? []
      if (/\b(is|are) (dead|killed)\b/.test(event)) {
        // Counting words would let talk of a death pass for one. Here the name has to stand in the
        // event just as the story told it.
        return { name, happened: dead.some((npc) => event.includes(npc)) }
      }
      // "Mira opens the gate" becomes "mira", "open" and "gat". A story with "Mira has opened the
      // old gate." holds all three, and the last of them stands for how the event ends.
      const about = [...telling(event)]
      const found = about.filter((word) => story.has(word)).length
      const deeds = [...deedsOf(event)]
      const isComplete =
        story.has(about[about.length - 1]) &&
        (deeds.length === 0 || deeds.some((deed) => story.has(deed))) &&
        namesIn(event).every((named) => [...telling(named)].some((word) => story.has(word)))
      // More than 0.6 is needed: 3 of 5 words are too few, 4 of 5 or 2 of 3 are enough. The
      // ending, one of the deeds and every name have to be there besides.
      return { name, happened: isComplete && found / about.length > 0.6 }
    }),
  }
}
