/** What the same things are called in different worlds. */
export interface Surroundings {
  /** The files of scenes that fit, besides those that fit anywhere. */
  scenes: string
  /**
   * This and the six words below become slots of the same names in the story texts, through
   * `slotsOf` in storyteller.ts. They carry no article, so the sentence around them has to bring
   * its own.
   */
  light: string
  door: string
  road: string
  inn: string
  food: string
  tool: string
  /**
   * What fills the air, not strictly weather: "static", "dark" and "moaning" occur too.
   */
  weather: string
  /** Who turns up when the scenario names nobody. */
  strangers: [name: string, gender: 'f' | 'm'][]
  /** What a picture shows. */
  sights: string[]
}

/**
 * The base for the older worlds, and through fantasy for genres that are not in the table. A base
 * needs at least two strangers, since a scenario without named people takes both ally and foe from
 * them. The order of sights matters: pictures go through them in turn and start over after the
 * last.
 */
const old: Surroundings = {
  scenes: 'old',
  light: 'lantern',
  door: 'oak door',
  road: 'road',
  inn: 'inn',
  food: 'bread and cheese',
  tool: 'knife',
  weather: 'rain',
  strangers: [
    ['Corwen', 'm'],
    ['Ysella', 'f'],
    ['Brannock', 'm'],
    ['Odile', 'f'],
    ['Tamsin', 'f'],
    ['Hob', 'm'],
  ],
  sights: [
    'The road, seen from the last safe place on it',
    'A small light, a long way off, where no house should be',
    'Towers in the mist, one more than yesterday',
  ],
}

/**
 * Also the ground that `ruin` and `gentle` are spread from, so it has to be declared before them,
 * and a change to its strangers or door reaches them as well.
 */
const now: Surroundings = {
  scenes: 'now',
  light: 'torch',
  door: 'door',
  road: 'street',
  inn: 'café',
  food: 'toast',
  tool: 'penknife',
  weather: 'drizzle',
  strangers: [
    ['Nadia', 'f'],
    ['Felix', 'm'],
    ['Mrs Oakley', 'f'],
    ['Desmond', 'm'],
    ['Priya', 'f'],
    ['Arlo', 'm'],
  ],
  sights: [
    'The street at the hour when the lamps come on',
    'One lit window, and somebody standing in it',
    'Roofs, aerials and a great deal of sky',
  ],
}

/**
 * Stands on its own: nothing is taken over from the other worlds, so a new field has to be filled
 * in here too.
 */
const ahead: Surroundings = {
  scenes: 'ahead',
  light: 'work lamp',
  door: 'hatch',
  road: 'corridor',
  inn: 'canteen',
  food: 'noodles',
  tool: 'multitool',
  weather: 'static',
  strangers: [
    ['Kestrel', 'f'],
    ['Ibo', 'm'],
    ['Juno', 'f'],
    ['Ansel', 'm'],
    ['Vee', 'f'],
    ['Tolliver', 'm'],
  ],
  sights: [
    'Home, small enough to cover with a thumb',
    'The docks, an hour before anybody admits to being awake',
    'A line of lights, going somewhere without us',
  ],
}

/**
 * Keeps the door and the strangers of `now`; the rest is replaced.
 */
const ruin: Surroundings = {
  ...now,
  scenes: 'ruin',
  light: 'lamp',
  inn: 'canteen',
  food: 'beans',
  road: 'road',
  tool: 'crowbar',
  weather: 'dust',
  sights: [
    'The old town, with trees growing out of its upstairs windows',
    'Smoke on the ridge: one fire, kept small',
    'The road, and nobody on it',
  ],
}

/**
 * Keeps the door, road and strangers of `now`.
 */
const gentle: Surroundings = {
  ...now,
  scenes: 'gentle',
  light: 'lamp',
  food: 'cake',
  inn: 'tea room',
  tool: 'teaspoon',
  weather: 'rain',
  sights: [
    'The whole village, from the good hill',
    'The kitchen window, steamed up',
    'Everybody, nearly in a row',
  ],
}

/**
 * Each genre names its base under `like` and lists just the words that differ. "war" takes its
 * light from `ruin` and, through that, its strangers from `now`. Replacing `scenes` changes which
 * scenes are told, while strangers and sights still come from the base: "western" tells "past"
 * scenes with the people of `old`.
 */
const byGenre: Record<string, Partial<Surroundings> & { like: Surroundings }> = {
  fantasy: { like: old },
  kingdom: { like: old, inn: 'guardroom', light: 'candle' },
  magic: { like: old, light: 'witch-light', tool: 'wand' },
  crypts: { like: old, road: 'passage', weather: 'dark', inn: 'guild' },
  mythology: { like: old, food: 'figs and bread', inn: 'temple kitchen' },
  historical: { like: old, scenes: 'past', light: 'candle', food: 'pottage' },
  ninja: {
    like: old,
    scenes: 'past',
    light: 'paper lantern',
    food: 'rice',
    inn: 'tea house',
    door: 'sliding door',
  },
  western: { like: old, scenes: 'past', inn: 'saloon', food: 'beans', weather: 'dust', tool: 'pocket knife' },
  sea: {
    like: old,
    scenes: 'past',
    weather: 'wind',
    inn: 'harbour inn',
    food: 'fried fish',
    tool: 'splicing knife',
  },
  war: { like: ruin, food: 'bully beef', inn: 'mess', weather: 'mud' },
  crime: { like: now, inn: 'all-night café' },
  mystery: { like: now, inn: 'hotel bar' },
  horror: { like: now, weather: 'fog' },
  paranormal: { like: now, weather: 'fog' },
  political: { like: now, inn: 'press café' },
  capes: { like: now, weather: 'wind' },
  highschool: { like: now, road: 'corridor', inn: 'canteen', food: 'chips' },
  space: { like: ahead },
  cyberpunk: { like: ahead, road: 'street', weather: 'rain', inn: 'noodle bar', door: 'steel door' },
  robots: { like: ahead },
  multiverse: { like: ahead, door: 'door', inn: 'waiting room', food: 'sandwiches', weather: 'rain' },
  postapocalyptic: { like: ruin },
  zombies: { like: ruin, weather: 'moaning' },
  animals: { like: gentle, food: 'crumbs' },
  wholesome: { like: gentle },
  comedy: { like: gentle },
  romance: { like: gentle },
  information: { like: gentle, food: 'biscuits' },
}

/**
 * The genre's own words are spread last and win: "zombies" gets "moaning" in place of the "dust"
 * of `ruin`. The answer is a new object, but its lists are shared with the base and must not be
 * changed by callers.
 */
export function surroundingsOf(genre: string): Surroundings {
  // Takes `like` out, so that the base does not end up as a field of the answer.
  const { like, ...own } = byGenre[genre] ?? byGenre.fantasy
  return { ...like, ...own }
}
