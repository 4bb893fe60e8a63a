/** The colours of a place at an hour. */
export interface Mood {
  /** From the zenith down to the horizon. */
  sky: [string, string, string, string]
  /**
   * Picks what hangs in the sky. The type is a closed union, so a new kind has to be added here
   * before a mood can name it. `none` still needs a `light`: `acidRain` has no body but gives
   * '#b8ffd8' all the same.
   */
  body: 'sun' | 'moon' | 'planet' | 'none'
  /**
   * Required whatever the body is, and kept apart from `glint`, so the light of the sky and the
   * light of windows can differ. In `neon` the first is pink, '#ff9ec4', and the second cyan,
   * '#43f5ff'.
   */
  light: string
  /** The farthest and the nearest ground. */
  far: string
  /**
   * Darker than `far` in each mood of the table: `goldenMorning` goes from '#a3a99a' at the back
   * to '#14272b' in front. That contrast gives the ground its depth. Both are plain strings, so
   * swapping them would still compile and would turn the depth around.
   */
  near: string
  /** Windows, lanterns, signs. */
  glint: string
  /** How starry the sky is, from 0 to 1. */
  stars: number
}

/**
 * Turns positional arguments into a `Mood` so that the table stays compact. `light`, `far`, `near`
 * and `glint` are all strings in a row, so the compiler can't notice two of them in the wrong
 * order. The last two may be left out and then become '#ffd27a' and 0. Because `stars` comes last,
 * a mood that wants stars has to spell out the glint even when it is the default, as `violetDusk`
 * does to reach 0.35. The range of `stars` is not checked here.
 */
const mood = (
  sky: Mood['sky'],
  body: Mood['body'],
  light: string,
  far: string,
  near: string,
  glint = '#ffd27a',
  stars = 0,
): Mood => ({ sky, body, light, far, near, glint, stars })

/**
 * Has no type annotation on purpose of its keys: `keyof typeof moods` reads the exact names from
 * this object, and `Record<string, Mood>` would widen them to any string and let a misspelt mood
 * into a genre. Each sky goes from a dark zenith to a pale horizon, and a new entry should keep
 * that order, since the four strings are told apart by position alone. Moods that stop before the
 * last argument, such as `fog` and `ashen`, have no stars, while `deepSpace` has the full 1.
 */
export const moods = {
  goldenMorning: mood(['#2f5d7c', '#6fa3a8', '#f0c58d', '#ffe6b8'], 'sun', '#ffd790', '#a3a99a', '#14272b'),
  violetDusk: mood(
    ['#1d1b46', '#57347a', '#c7607f', '#ffb37c'],
    'sun',
    '#ffb27a',
    '#8a5484',
    '#120f26',
    '#ffd27a',
    0.35,
  ),
  emeraldNight: mood(
    ['#04161f', '#0b3540', '#1f6a66', '#7fc0a0'],
    'moon',
    '#dcf5de',
    '#2f6f6b',
    '#04110f',
    '#ffd27a',
    0.8,
  ),
  blueHour: mood(
    ['#0b1638', '#1f3d73', '#5b7fb5', '#c9cfe6'],
    'moon',
    '#f3f0ff',
    '#6179a8',
    '#080f22',
    '#ffc565',
    0.6,
  ),
  rosyDawn: mood(['#50618f', '#a987a8', '#f0a9a0', '#ffdcc0'], 'sun', '#ffe0b5', '#b58da0', '#2b2238'),
  fog: mood(['#2b3a42', '#4d626a', '#8ea3a3', '#cfd8cf'], 'sun', '#f1efd8', '#839896', '#12191c', '#ffcc70'),
  lampNight: mood(
    ['#080b14', '#17243a', '#3a4f63', '#7c8a8c'],
    'moon',
    '#e8ecd8',
    '#3c5063',
    '#05070c',
    '#ffb84d',
    0.25,
  ),
  bloodMoon: mood(
    ['#0a0508', '#2e0a12', '#7a1a1c', '#d0552f'],
    'moon',
    '#ff9a6a',
    '#5a1a20',
    '#060203',
    '#ff8a3c',
    0.2,
  ),
  sickly: mood(
    ['#0a0f0c', '#1f2c20', '#55683a', '#b3b46a'],
    'moon',
    '#eef0b0',
    '#4a5a36',
    '#050705',
    '#d8ff7a',
    0.15,
  ),
  deepSpace: mood(
    ['#05061a', '#14184a', '#3b3a8c', '#8f74c9'],
    'planet',
    '#f0b48c',
    '#4a4798',
    '#07071a',
    '#8ff0ff',
    1,
  ),
  redPlanet: mood(
    ['#180a1e', '#51203c', '#b4503c', '#f5a868'],
    'planet',
    '#f7d3a0',
    '#9a4a3c',
    '#180a10',
    '#9af4ff',
    0.7,
  ),
  iceMoon: mood(
    ['#04101f', '#0f3550', '#3f86a0', '#b8e8e8'],
    'planet',
    '#9fd0e8',
    '#4c8aa2',
    '#061420',
    '#ffe08a',
    0.9,
  ),
  neon: mood(
    ['#0a0620', '#2b0f52', '#8c1f84', '#ff5c8a'],
    'moon',
    '#ff9ec4',
    '#5c2a80',
    '#080514',
    '#43f5ff',
    0.15,
  ),
  acidRain: mood(
    ['#03121a', '#063a48', '#0f8a88', '#9af0b0'],
    'none',
    '#b8ffd8',
    '#125c66',
    '#030b10',
    '#ff5ea8',
  ),
  ashen: mood(
    ['#26211f', '#5b4638', '#b57b4a', '#f0c27c'],
    'sun',
    '#ffd9a0',
    '#8a6a50',
    '#14100e',
    '#ff8c3a',
  ),
  lastLight: mood(
    ['#1b1f2a', '#49414a', '#a85a48', '#f59a58'],
    'sun',
    '#ffb070',
    '#6f5052',
    '#0f0d12',
    '#ff9a4a',
  ),
  highNoon: mood(['#2f7fb0', '#79b9cf', '#f3dcb0', '#fff0cc'], 'sun', '#fff2c8', '#d9a878', '#7a3b22'),
  redRock: mood(
    ['#2c2a5c', '#8a4472', '#ee7f54', '#ffd08a'],
    'sun',
    '#ffd48a',
    '#b5604e',
    '#34131c',
    '#ffd27a',
    0.15,
  ),
  desertNight: mood(
    ['#070d2b', '#1b2c63', '#4f5a96', '#c99a8e'],
    'moon',
    '#fff0d8',
    '#5a5a8c',
    '#15122a',
    '#ffc060',
    0.9,
  ),
  tradeWind: mood(['#1c5f8c', '#4fa6bf', '#b7e0cf', '#fdf0cf'], 'sun', '#fff0c0', '#6fa3a8', '#0d2c3c'),
  stormGlass: mood(
    ['#0c1a24', '#20404c', '#4f7f80', '#cfd9b8'],
    'sun',
    '#f5f0c8',
    '#3f6a70',
    '#06121a',
    '#ffd070',
  ),
  coralEvening: mood(
    ['#233066', '#7a4a8c', '#f57f7a', '#ffd2a0'],
    'sun',
    '#ffe0a8',
    '#8f5f8c',
    '#141a3a',
    '#ffd27a',
    0.2,
  ),
  lanternSnow: mood(
    ['#131f42', '#2f4a7c', '#7d93bf', '#e6d8e0'],
    'moon',
    '#fff4e0',
    '#8fa0c8',
    '#16203c',
    '#ffc060',
    0.6,
  ),
  meadow: mood(['#3f86b5', '#8cc3cc', '#e8ecc0', '#fff6d5'], 'sun', '#fff3c0', '#9fbf9c', '#1d3d2c'),
}

/**
 * The names that `genres` and `otherWords` may use for a picture. Both tables are checked against
 * this union, so removing or renaming a scene makes the compiler point at each entry that still
 * has the old name. Adding one here does not make it appear in a genre; it also has to be put into
 * a list or given a word below. Some names are also keys of `genres`: `desert` is a scene, and as
 * a genre it holds just that scene with three moods.
 */
export type Scene =
  | 'castle'
  | 'peaks'
  | 'forest'
  | 'village'
  | 'sea'
  | 'lighthouse'
  | 'desert'
  | 'city'
  | 'neonCity'
  | 'ruins'
  | 'hauntedHouse'
  | 'spaceport'
  | 'pagoda'
  | 'temple'
  | 'graveyard'
  | 'portal'
  | 'giant'
  | 'capitol'
  | 'greatTree'
  | 'school'
  | 'mainStreet'
  | 'train'
  | 'rooftop'
  | 'dragon'
  | 'library'
  | 'balloons'
  | 'banners'
  | 'carnival'
  | 'colony'
  | 'ferrisWheel'
  | 'gate'
  | 'inn'
  | 'islands'
  | 'observatory'
  | 'openBook'
  | 'pyramids'
  | 'rocket'
  | 'saucer'
  | 'skullRock'
  | 'stag'
  | 'streetLamp'
  | 'sword'
  | 'volcano'
  | 'waterTower'
  | 'whale'
  | 'windmill'
  | 'wizardTower'
  | 'wolf'

/**
 * Two independent lists: nothing pairs a scene with a mood by position, and the lengths often
 * differ, as in `cyberpunk` with four scenes and two moods. A scene added to a genre should
 * therefore look right in each of its moods, and a new mood should suit each of its scenes.
 */
interface Genre {
  /**
   * May hold a scene more than once, so this is a list and not a set. `crime` has `city` in two of
   * its five places, so an even draw by index would give it two chances in five instead of one in
   * four. Removing the repeats would change that weight.
   */
  scenes: Scene[]
  /**
   * Holds the keys of `moods` and not the colours themselves, so a reader still has to look up
   * `moods[key]`. A change to the colours of one mood thus reaches each genre that names it
   * without an edit here.
   */
  moods: (keyof typeof moods)[]
}

/**
 * Takes the scenes as one array and gathers the remaining arguments into `moods`. For `desert`
 * that gives `{ scenes: ['desert'], moods: ['redRock', 'desertNight', 'highNoon'] }`. An empty
 * array of scenes or a call without moods also compiles and leaves an empty list, from which
 * nothing can be drawn, so give at least one of each.
 */
const genre = (scenes: Scene[], ...hours: (keyof typeof moods)[]): Genre => ({ scenes, moods: hours })

/**
 * One object shared by four keys of `genres`: `postapocalyptic`, `zombies`, `zombie` and
 * `apocalypse`. An edit here changes all four; to make one of them differ, give it a `genre` call
 * of its own. The first two keys are among the 27 whose order matters, the other two come after
 * them. It has to stand above `genres`, which reads it while the module loads.
 */
const ruined = genre(
  ['ruins', 'waterTower', 'hauntedHouse', 'giant', 'volcano'],
  'ashen',
  'lastLight',
  'sickly',
)
/**
 * Shared by `pirate` and `sea` in the same way. `pirate` is also a key of `otherWords`, where it
 * gives the single scene `sea` and no moods, so the table that is asked first decides whether a
 * lighthouse, a whale or a skull rock can turn up for that word.
 */
const atSea = genre(
  ['sea', 'lighthouse', 'whale', 'skullRock'],
  'tradeWind',
  'coralEvening',
  'stormGlass',
  'blueHour',
)

/** What a cover shows when its id names the genre. The order of the first 27 is known to those who choose ids. */
export const genres: Record<string, Genre> = {
  animals: genre(
    ['stag', 'wolf', 'greatTree', 'forest', 'village', 'peaks', 'whale', 'islands'],
    'meadow',
    'rosyDawn',
    'goldenMorning',
    'blueHour',
  ),
  crime: genre(
    ['city', 'streetLamp', 'train', 'rooftop', 'city'],
    'lampNight',
    'fog',
    'acidRain',
    'blueHour',
  ),
  cyberpunk: genre(['neonCity', 'neonCity', 'rooftop', 'colony'], 'neon', 'acidRain'),
  crypts: genre(
    ['graveyard', 'castle', 'temple', 'skullRock', 'sword'],
    'emeraldNight',
    'lampNight',
    'violetDusk',
    'bloodMoon',
  ),
  fantasy: genre(
    ['castle', 'dragon', 'peaks', 'forest', 'wizardTower', 'portal', 'sword', 'islands', 'inn'],
    'goldenMorning',
    'violetDusk',
    'emeraldNight',
    'blueHour',
    'coralEvening',
    'rosyDawn',
    'tradeWind',
  ),
  highschool: genre(
    ['school', 'ferrisWheel', 'streetLamp', 'school', 'observatory'],
    'goldenMorning',
    'coralEvening',
    'meadow',
    'blueHour',
    'violetDusk',
  ),
  historical: genre(
    ['sea', 'temple', 'village', 'train', 'castle', 'pyramids', 'banners', 'windmill'],
    'goldenMorning',
    'rosyDawn',
    'stormGlass',
    'ashen',
  ),
  horror: genre(
    ['hauntedHouse', 'graveyard', 'forest', 'skullRock', 'carnival', 'streetLamp', 'wolf'],
    'bloodMoon',
    'sickly',
    'lampNight',
  ),
  kingdom: genre(
    ['castle', 'dragon', 'sword', 'banners', 'peaks', 'castle'],
    'goldenMorning',
    'rosyDawn',
    'violetDusk',
    'lanternSnow',
  ),
  magic: genre(
    ['portal', 'wizardTower', 'greatTree', 'library', 'islands', 'observatory'],
    'violetDusk',
    'emeraldNight',
    'blueHour',
    'coralEvening',
  ),
  multiverse: genre(
    ['portal', 'islands', 'colony', 'saucer', 'balloons'],
    'deepSpace',
    'violetDusk',
    'emeraldNight',
    'coralEvening',
    'iceMoon',
  ),
  mystery: genre(
    ['lighthouse', 'train', 'streetLamp', 'hauntedHouse', 'library', 'observatory'],
    'fog',
    'lampNight',
    'blueHour',
    'stormGlass',
  ),
  mythology: genre(
    ['temple', 'gate', 'greatTree', 'whale', 'pyramids', 'sword', 'volcano'],
    'goldenMorning',
    'coralEvening',
    'redRock',
    'emeraldNight',
  ),
  ninja: genre(
    ['pagoda', 'gate', 'pagoda', 'peaks', 'banners'],
    'violetDusk',
    'rosyDawn',
    'blueHour',
    'lanternSnow',
    'bloodMoon',
    'fog',
  ),
  paranormal: genre(
    ['graveyard', 'hauntedHouse', 'saucer', 'forest', 'carnival', 'lighthouse'],
    'emeraldNight',
    'lampNight',
    'violetDusk',
    'fog',
  ),
  political: genre(
    ['capitol', 'banners', 'streetLamp', 'city'],
    'goldenMorning',
    'blueHour',
    'coralEvening',
    'stormGlass',
    'lastLight',
  ),
  postapocalyptic: ruined,
  robots: genre(
    ['giant', 'giant', 'spaceport', 'colony', 'rocket'],
    'goldenMorning',
    'tradeWind',
    'violetDusk',
    'deepSpace',
    'meadow',
  ),
  romance: genre(
    ['village', 'sea', 'train', 'greatTree', 'ferrisWheel', 'streetLamp', 'windmill', 'balloons'],
    'rosyDawn',
    'coralEvening',
    'lanternSnow',
  ),
  space: genre(
    ['spaceport', 'rocket', 'colony', 'observatory', 'portal', 'saucer'],
    'deepSpace',
    'redPlanet',
    'iceMoon',
  ),
  capes: genre(
    ['rooftop', 'rooftop', 'city', 'giant'],
    'blueHour',
    'coralEvening',
    'lampNight',
    'violetDusk',
    'goldenMorning',
  ),
  wholesome: genre(
    ['greatTree', 'village', 'inn', 'windmill', 'balloons', 'library'],
    'meadow',
    'lanternSnow',
    'rosyDawn',
    'goldenMorning',
  ),
  information: genre(
    ['library', 'observatory', 'lighthouse', 'wizardTower', 'balloons'],
    'goldenMorning',
    'blueHour',
    'meadow',
    'rosyDawn',
  ),
  comedy: genre(
    ['inn', 'greatTree', 'school', 'saucer', 'capitol', 'carnival', 'balloons'],
    'meadow',
    'tradeWind',
    'rosyDawn',
    'goldenMorning',
  ),
  war: genre(['ruins', 'train', 'castle', 'banners'], 'ashen', 'lastLight', 'stormGlass', 'lanternSnow'),
  zombies: ruined,
  western: genre(
    ['mainStreet', 'desert', 'train', 'waterTower', 'wolf'],
    'redRock',
    'highNoon',
    'desertNight',
    'coralEvening',
  ),

  scifi: genre(['spaceport', 'rocket', 'colony', 'saucer', 'giant'], 'deepSpace', 'redPlanet', 'iceMoon'),
  zombie: ruined,
  apocalypse: ruined,
  desert: genre(['desert'], 'redRock', 'desertNight', 'highNoon'),
  pirate: atSea,
  sea: atSea,
  drama: genre(
    ['city', 'village', 'lighthouse', 'carnival', 'streetLamp', 'train'],
    'lastLight',
    'blueHour',
    'rosyDawn',
  ),
  adventure: genre(
    ['peaks', 'sea', 'desert', 'castle', 'volcano', 'islands', 'pyramids', 'balloons'],
    'goldenMorning',
    'tradeWind',
    'redRock',
    'emeraldNight',
  ),
  life: genre(['village', 'city', 'inn', 'windmill', 'school'], 'meadow', 'lanternSnow', 'rosyDawn'),
}

/** Other words of an id that tell what it shows. */
export const otherWords: Record<string, Scene> = {
  bakery: 'village',
  boat: 'sea',
  books: 'library',
  bookshop: 'library',
  circus: 'carnival',
  clock: 'observatory',
  cottage: 'village',
  crown: 'castle',
  crypt: 'graveyard',
  deer: 'stag',
  detective: 'streetLamp',
  ferryman: 'peaks',
  flying: 'islands',
  grave: 'graveyard',
  haunted: 'hauntedHouse',
  king: 'castle',
  knight: 'sword',
  lake: 'peaks',
  longship: 'sea',
  mars: 'colony',
  moon: 'observatory',
  ocean: 'sea',
  pirate: 'sea',
  pirates: 'sea',
  river: 'peaks',
  robot: 'giant',
  ship: 'sea',
  skull: 'skullRock',
  star: 'observatory',
  stars: 'observatory',
  street: 'city',
  tower: 'wizardTower',
  tree: 'greatTree',
  ufo: 'saucer',
  wizard: 'wizardTower',
  wolves: 'wolf',
}
