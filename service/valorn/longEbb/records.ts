import type {
  Item,
  ItemBonus,
  Inventory,
  Location,
  NPC,
  Region,
  WorldConfigV24,
} from '../../../valorn/engine'

export type ClassTier = WorldConfigV24['classSettings']['classTiers'][string]

/** A region with the places in it and the people who live there. */
export interface RegionNotes {
  region: Region
  places: Location[]
  people: NPC[]
}

export const byName = <Entry extends { name: string }>(entries: Entry[]) =>
  Object.fromEntries(entries.map((entry) => [entry.name, entry]))

/** So many of each item. A trailing "!" puts it in hand, or wherever it is carried ready. */
export function carrying(items: Record<string, number>, slot = 'Weapon'): Inventory {
  return Object.fromEntries(
    Object.entries(items).map(([noted, count]) => {
      const name = noted.replace('!', '')
      return [name, { name, count, ...(name !== noted && { equippedSlot: slot }) }]
    }),
  )
}

export const bonus = (type: ItemBonus['type'], variable: string, value: number): ItemBonus => ({
  type,
  variable,
  value,
})

export type ItemNote = [name: string, value: number, description: string, ...bonuses: ItemBonus[]]

/** Things of one type. */
export const itemsOf = (type: string, category: string, notes: ItemNote[]): Item[] =>
  notes.map(([name, value, description, ...bonuses]) => ({
    name,
    description,
    type,
    category,
    value,
    bonuses,
    level: Math.max(1, 10 * Math.max(0, ...bonuses.map((entry) => entry.value - 1))),
  }))

interface PlaceNote {
  /** Kilometres east and north of the region's centre. */
  at: [number, number]
  tier: 'gentle' | 'wary' | 'perilous' | 'deadly'
  info: string
  secret: string
  known?: boolean
}

/** A place that can be taken in at one look. */
export const place = (
  name: string,
  region: string,
  { at, tier, info, secret, known }: PlaceNote,
): Location => ({
  name,
  basicInfo: info,
  hiddenInfo: secret,
  complexityType: 'simple',
  detailType: 'detailed',
  x: at[0],
  y: at[1],
  radius: 2,
  region,
  difficultyTier: tier,
  known: known ?? false,
  // Nobody has been there yet.
  lastVisitedTick: -1,
})

interface TownNote extends Omit<PlaceNote, 'secret'> {
  inhabitants: string
  history: string
  treasures: string
  areas: Record<string, string>
}

/** A place with streets and rooms to walk through. */
export const town = (
  name: string,
  region: string,
  { at, tier, info, known, inhabitants, history, treasures, areas }: TownNote,
): Location => ({
  ...place(name, region, { at, tier, info, known, secret: '' }),
  hiddenInfo: [
    `Inhabitants: ${inhabitants}`,
    `Layout: ${JSON.stringify(Object.entries(areas).map(([area, description]) => ({ name: area, description })))}`,
    `History: ${history}`,
    `Important Items: ${treasures}`,
  ].join('\n'),
  complexityType: 'complex',
  radius: 5,
  areas,
  visitedAreas: [],
})

/** A town nobody has written down yet: the storyteller does, when somebody goes there. */
export const unwrittenTown = (
  name: string,
  region: string,
  { at, tier, info, known }: Omit<PlaceNote, 'secret'>,
): Location => {
  const { hiddenInfo, ...unwritten } = place(name, region, { at, tier, info, known, secret: '' })
  return { ...unwritten, complexityType: 'complex', detailType: 'basic', radius: 5 }
}

interface PersonNote {
  /** A kind from `beings.ts`. */
  type: string
  level: number
  /** The place and, in a town, the area. */
  at: string | [place: string, area: string]
  info: string
  /** How they are, and how they talk, with a line or two in their own words. */
  manner: string[]
  secret: string
  /** When they would tell it. */
  tells: string
  can: string[]
  has: string[]
  relationship?: number
  armor?: number
}

export function person(name: string, note: PersonNote): NPC {
  const { type, level, at, info, manner, secret, tells, can, has, relationship, armor = 0 } = note
  const [lastLocation, lastArea] = typeof at === 'string' ? [at, ''] : at
  const health = 10 + level * 6
  return {
    name,
    type,
    level,
    hpCurrent: health,
    hpMax: health,
    isLootable: false,
    detailType: 'detailed',
    isNearby: false,
    lastSeenTick: 0,
    lastLocation,
    lastArea,
    armor,
    damage: 0,
    status: '',
    known: false,
    basicInfo: info,
    personality: manner,
    hiddenInfo: secret,
    willRevealHiddenInfo: tells,
    abilities: can,
    items: has,
    ...(relationship !== undefined && { relationship }),
  }
}
