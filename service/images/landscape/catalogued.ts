/*
 * Gives each cover of the catalogue a scene and an hour when the module loads, and afterwards only
 * looks them up by id. The choice follows from the cover's position in its category and from the
 * theme lists, so reordering either one changes the pictures of covers that exist already.
 */
import { coverImageCategories } from '../../../images/coverImageCategories'
import type { CoverCategory } from '../../../images/coverImageCategories'
import type { moods, Scene } from './moods'

/**
 * Needs only the type of moods, so nothing is imported from there at run time.
 */
type Hour = keyof typeof moods

interface Shown {
  scene: Scene
  hour: Hour
}

/** What the covers of a category show, and when. No two of them show the same at the same hour. */
const themes: Record<CoverCategory, { scenes: Scene[]; hours: Hour[] }> = {
  scifi: {
    scenes: ['rocket', 'neonCity', 'colony', 'giant', 'saucer', 'spaceport', 'observatory', 'portal'],
    hours: ['deepSpace', 'redPlanet', 'acidRain', 'iceMoon', 'neon', 'coralEvening'],
  },
  fantasy: {
    scenes: [
      'castle',
      'sword',
      'forest',
      'islands',
      'dragon',
      'wizardTower',
      'peaks',
      'greatTree',
      'portal',
      'inn',
      'stag',
    ],
    hours: [
      'goldenMorning',
      'violetDusk',
      'emeraldNight',
      'coralEvening',
      'blueHour',
      'rosyDawn',
      'tradeWind',
    ],
  },
  actionAdventure: {
    scenes: [
      'sea',
      'volcano',
      'rooftop',
      'train',
      'pyramids',
      'banners',
      'skullRock',
      'pagoda',
      'balloons',
      'mainStreet',
    ],
    hours: ['tradeWind', 'lastLight', 'blueHour', 'redRock', 'stormGlass', 'goldenMorning', 'coralEvening'],
  },
  horror: {
    scenes: ['hauntedHouse', 'graveyard', 'forest', 'carnival', 'wolf', 'skullRock', 'streetLamp'],
    hours: ['bloodMoon', 'lampNight', 'sickly', 'emeraldNight', 'fog'],
  },
  drama: {
    scenes: [
      'streetLamp',
      'lighthouse',
      'city',
      'ferrisWheel',
      'train',
      'capitol',
      'village',
      'school',
      'library',
      'carnival',
      'windmill',
    ],
    hours: ['blueHour', 'coralEvening', 'lampNight', 'rosyDawn', 'lastLight', 'lanternSnow', 'fog'],
  },
  misc: {
    scenes: [
      'balloons',
      'whale',
      'inn',
      'stag',
      'windmill',
      'observatory',
      'library',
      'saucer',
      'ferrisWheel',
      'greatTree',
      'wolf',
    ],
    hours: ['meadow', 'violetDusk', 'goldenMorning', 'lanternSnow', 'coralEvening', 'tradeWind', 'blueHour'],
  },
  worlds: {
    scenes: [
      'islands',
      'desert',
      'gate',
      'temple',
      'colony',
      'waterTower',
      'pyramids',
      'ruins',
      'peaks',
      'volcano',
      'sea',
    ],
    hours: ['emeraldNight', 'redRock', 'rosyDawn', 'desertNight', 'ashen', 'tradeWind', 'iceMoon'],
  },
}

const covers = new Map<string, Shown>()
for (const [category, entries] of Object.entries(coverImageCategories)) {
  const { scenes, hours } = themes[category as CoverCategory]
  for (const [index, { cloudflareUuid }] of entries.entries()) {
    // The scenes go round in order, and each full round moves the hours on by one. In fantasy,
    // with 11 scenes and 7 hours, index 1 is the sword at violetDusk; index 12 has round 1 and
    // place 1, so it is the sword again, at hours[2], emeraldNight. A scene meets the same hour
    // again after as many rounds as there are hours, so fantasy has room for 11 * 7 = 77 covers
    // before one repeats.
    const [round, place] = [Math.floor(index / scenes.length), index % scenes.length]
    // An id that is listed twice keeps its later look.
    covers.set(cloudflareUuid, { scene: scenes[place], hour: hours[(place + round) % hours.length] })
  }
}

/** What a cover of the catalogue shows; nothing for any other id. */
export const catalogued = (id: string) => covers.get(id)
