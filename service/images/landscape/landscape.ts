/*
 * Turns an id into a layered landscape picture that comes out the same whenever the same id is
 * given. An id is first resolved to a scene and a mood, then sky, light and clouds are painted,
 * and then the scene's own painter from one table adds its layers from back to front, since later
 * shapes cover earlier ones. The painters share one Place, which carries the drawing, the
 * measures, the colours by distance and the single random source. That source is used up in call
 * order, so adding, dropping or moving one random call changes what follows it in existing
 * pictures.
 */
import { seededRandom } from '../../random'
import type { Random } from '../../random'
import { darker, lighter, mix } from '../colour'
import { Drawing, box, line, polygon } from '../drawing'
import type { Point } from '../drawing'
import {
  camp,
  castle,
  hauntedHouse,
  house,
  lighthouse,
  neonSigns,
  ship,
  skyline,
  smoke,
  spaceport,
  standingStones,
  traveller,
} from './landmarks'
import type { Tone } from './landmarks'
import {
  capitol,
  crypt,
  dragon,
  giant,
  greatTree,
  hero,
  library,
  mainStreet,
  pagoda,
  portal,
  school,
  temple,
  viaduct,
} from './monuments'
import type { Monument } from './monuments'
import {
  balloons,
  banners,
  bigTop,
  colony,
  ferrisWheel,
  gate,
  inn,
  islands,
  observatory,
  openBook,
  pyramids,
  rocketLaunch,
  saucer,
  skullRock,
  stag,
  streetLamp,
  swordInStone,
  volcano,
  waterTower,
  whale,
  windmill,
  wizardTower,
  wolf,
} from './wonders'
import { catalogued } from './catalogued'
import { genres, moods, otherWords } from './moods'
import type { Mood, Scene } from './moods'
import { bareTree, cactus, canopy, fern, firs, grass, trunks } from './plants'
import { drawAurora, drawBirds, drawClouds, drawLight, drawSky, drawStars } from './sky'
import type { Light } from './sky'
import { along, drawGround, hills, lightSlopes, mountains, noise } from './terrain'
import type { Ground } from './terrain'

/**
 * What a painter gets, built once per picture in drawLandscape. Coordinates are those of the
 * scene: y grows downwards, so a smaller y is higher up, and negative y is sky above the scene.
 */
interface Place {
  drawing: Drawing
  random: Random
  mood: Mood
  light: Light
  /**
   * A y in the scene, between 0.5 and 0.56 of its height, thus about 512 to 573.
   */
  horizon: number
  width: number
  /** Of the scene, which begins at 0; sky lies above it and near ground below. */
  height: number
  /** The colour of things at this distance: 0 is the horizon, 1 is here. */
  at(nearness: number): string
  /**
   * Colours for a landmark at this distance. lightFrom is -1 when the light hangs in the left half
   * and 1 when it hangs in the right.
   */
  tone(nearness: number): Tone & { lightFrom: -1 | 1 }
  mist: string
}

/**
 * Paints one range whose colour fades into mist towards its foot, then lights the slopes according
 * to where the light stands. The count is scaled by 1.5 and rounded, so it may be a fraction: 2.4
 * gives 3.6 and so 4.
 */
function drawMountains(place: Place, base: number, height: number, count: number, nearness: number) {
  const { drawing, random, mood, light, width, at, mist } = place
  const { ground, peaks } = mountains(random, width, base, height, Math.round(count * 1.5))
  drawGround(drawing, ground, at(nearness), mist, height * 1.5)
  lightSlopes(drawing, random, ground, peaks, light.x, mix(at(nearness), mood.light, 0.55), 0.75)
  return ground
}

/**
 * Lays a translucent band between two layers so that the farther one seems to recede. It has to be
 * painted after the layer it veils and before the one that should stand out clearly.
 */
function drawMist({ drawing, mist, random, width }: Place, y: number, strength: number) {
  const waver = noise(random, 300, 2)
  const surface = along((x) => y + waver(x) * 26, -10, width + 10, 40)
  // Strength is nil at both ends and greatest at 0.4 of the way, which is y + 18. The shape
  // reaches down to y + 100, past the last stop at y + 90, so no hard lower edge shows.
  const fill = drawing.vertical(y - 30, y + 90, [
    [0, mist, 0],
    [0.4, mist, strength],
    [1, mist, 0],
  ])
  drawing.path(
    polygon(
      [-10, y - 60],
      ...surface.map(([x, top]): Point => [x, top - 30]),
      [width + 10, y + 100],
      [-10, y + 100],
    ),
    fill,
  )
}

/** What lies or stands on the nearest ground; now and then nothing does. */
const company = [traveller, traveller, traveller, camp, camp, standingStones, null]

/** The rise in front with grass and trees, from which the place is seen, and what grows at the viewer's feet. */
function drawForeground(place: Place, trees: 'firs' | 'bare' | 'none' = 'firs') {
  const { drawing, random, width, height, at, mist, tone, light } = place
  // The rise is put in the half opposite the light, so that figure and light balance each other
  // and neither hides the other.
  const standsAt = width * (light.x > width / 2 ? random.between(0.2, 0.36) : random.between(0.64, 0.8))
  const waver = noise(random, 340, 3)
  // A bell-shaped rise, 112 high at standsAt. At 230 to either side about 41 of that is left, and
  // farther out only the waver remains.
  const ground: Ground = (x) => height * 0.83 - Math.exp(-(((x - standsAt) / 230) ** 2)) * 112 + waver(x) * 20
  const colour = at(0.88)
  if (trees === 'firs') {
    // Firs are kept 150 away from the figure and 330 away from the middle. With a width of 1152
    // that leaves them only the strips left of 246 and right of 906, so the scene behind stays in
    // view.
    const isClear = (x: number) => Math.abs(x - standsAt) < 150
    drawing.path(
      firs(
        random,
        ground,
        [-30, width + 30],
        [110, 330],
        0.75,
        (x) => isClear(x) || Math.abs(x - width / 2) < 330,
      ),
      mix(colour, mist, 0.04),
    )
  }
  if (trees === 'bare') {
    // The larger tree goes to the picture's edge on the side away from the figure, the smaller one
    // to the edge nearer to it. The lean is mirrored between left and right.
    const side = standsAt > width / 2 ? 0.03 : 0.97
    for (const [part, size] of [
      [side, random.between(500, 620)],
      [1 - side, random.between(240, 320)],
    ]) {
      const tree = bareTree(random, width * part, ground(width * part), size, part < 0.5 ? -0.12 : 0.12)
      for (const [thickness, branches] of tree) drawing.stroke(branches, colour, thickness)
    }
  }
  // Painted after the trees, so that the ground covers the foot of their trunks.
  drawGround(drawing, ground, colour, darker(colour, 0.3), 200)
  drawing.path(grass(random, ground, width, 26), colour)
  // One entry in seven is null. The optional call then skips its arguments as well, so the random
  // size is not drawn and the chance for the pool takes that number instead.
  random.pick(company)?.(drawing, random, tone(1), standsAt, ground(standsAt) + 5, random.between(92, 108))
  if (random.chance(0.45)) drawPool(place, height * 0.91)
  drawBank(place, height * 1.01)
}

/**
 * Draws ordinary water through a clip with a wavering upper edge. The water begins 30 above the
 * mean shore while the waver is scaled by 22, so its straight top stays outside the clip unless
 * the noise goes beyond about 1.3.
 */
function drawPool(place: Place, shore: number) {
  const { drawing, random, width } = place
  const waver = noise(random, 300, 3)
  const edge = along((x) => shore + waver(x) * 22, -10, width + 10, 12)
  const bottom = drawing.top + drawing.height
  drawing.group(drawing.clip(polygon(...edge, [width + 10, bottom], [-10, bottom])), () =>
    drawWater(place, shore - 30),
  )
}

/** Flowers, ferns and blades so near that they are only shapes. */
function drawBank({ drawing, random, width, mood, at, light }: Place, level: number) {
  const blooms = [mood.light, mood.glint, mix(mood.light, '#ffffff', 0.5)]
  // Points away from the light: 1 is to the right, -1 to the left.
  const away = light.x < width / 2 ? 1 : -1
  // Three layers, each 86 lower and darker than the one before. They run from far to near, so the
  // darkest is painted last and overlaps the others.
  for (const [depth, colour] of [at(0.95), at(1), darker(at(1), 0.45)].entries()) {
    const waver = noise(random, 420, 3)
    // The last term tilts the bank so that it is higher on the side away from the light. For the
    // third layer the factor is 160, which makes one edge 80 higher and the other 80 lower than
    // the middle.
    const ground: Ground = (x) =>
      level + depth * 86 + waver(x) * 40 - away * (x / width - 0.5) * (60 + depth * 50)
    const tall = 44 + depth * 26
    // The farthest layer gets no ferns. The nearer two get a clump of four on the side away from
    // the light, or, half the time, one clump on either side. They are rooted 12 below the ground
    // line, which the ground painted next then covers.
    if (depth) {
      for (const corner of random.chance(0.5) ? [0.04, 0.93] : [0.07])
        for (const lean of [-0.9, -0.35, 0.2, 0.75]) {
          const x = width * (away > 0 ? 1 - corner : corner)
          drawing.path(fern(x, ground(x) + 12, random.between(150, 230) * (0.7 + depth * 0.3), lean), colour)
        }
    }
    drawGround(drawing, ground, colour, darker(colour, 0.35), 160)
    drawing.path(grass(random, ground, width, tall), colour)
    const bloom = random.pick(blooms)
    // May be zero flowers. Their colour is mixed further into the layer's own colour as the layers
    // come nearer, 0.25, 0.41 and 0.57, so close blooms read as silhouettes.
    for (let flower = random.whole(0, 22); flower > 0; flower--) {
      const x = random.between(0, width)
      const [y, size] = [ground(x) - tall * random.between(0.3, 1.1), random.between(2.4, 4.4) + depth]
      drawing.stroke(`M${x} ${y}V${ground(x) + 6}`, colour, 2)
      drawing.circle(x, y, size, mix(bloom, colour, 0.25 + depth * 0.16))
    }
  }
}

/**
 * Fills everything from top down to the lower edge of the whole drawing, so whatever should stand
 * in front of the water must be painted after it.
 */
function drawWater({ drawing, random, mood, light, width }: Place, top: number) {
  // The bottom of the drawing, not the height of the scene that other painters mean by this name.
  const height = drawing.top + drawing.height
  // The sky's colours are used upside down, as in a reflection: its lowest colour lies at the far
  // edge of the water and a higher one nearer to the viewer.
  const [, upper, lower, low] = mood.sky
  drawing.add(
    `<rect x="0" y="${top}" width="${width}" height="${height - top}" fill="${drawing.vertical(top, height, [
      [0, mix(low, mood.far, 0.35)],
      [0.2, mix(lower, mood.near, 0.3)],
      [0.6, mix(upper, mood.near, 0.5)],
      [1, mood.near],
    ])}"/>`,
  )
  let [glitter, ripples] = ['', '']
  // Rows move apart as they come nearer, which gives the surface its perspective. The step is 3 at
  // the far edge and about 11 when 300 below it.
  for (let y = top + 3; y < height; y += 3 + (y - top) * 0.028) {
    const depth = (y - top) / (height - top)
    const spread = 26 + depth * 170
    const count = 3 + depth * 5
    for (let index = 0; index < count; index++) {
      // The sum of two random numbers less one gathers around zero, so the glitter is densest
      // right below the light and thins out sideways.
      const offset = (random.next() + random.next() - 1) * spread
      // Dashes shrink towards the rim of the glitter but never vanish: at full spread the last
      // factor is still 1 - 1 / 1.4, about 0.29.
      const length = random.between(8, 30) * (0.5 + depth * 2) * (1 - Math.abs(offset) / spread / 1.4)
      glitter += `M${(light.x + offset - length / 2).toFixed(1)} ${y.toFixed(1)}h${length.toFixed(1)}`
    }
    for (let index = 0; index < 3; index++) {
      const length = random.between(30, 130) * (0.4 + depth)
      ripples += `M${random.between(-40, width).toFixed(1)} ${(y + random.between(-2, 2)).toFixed(1)}h${length.toFixed(1)}`
    }
  }
  // All ripples form one path, and so does the glitter. Opacity therefore applies once to each
  // set, and dashes that overlap don't add up to brighter spots.
  drawing.stroke(ripples, lighter(lower, 0.1), 1.6, 'opacity="0.16"')
  drawing.stroke(glitter, lighter(mood.light, 0.4), 2.4, 'opacity="0.62"')
}

/**
 * Three rows of buildings from far to near, with mist between them. The glint of the farthest row
 * is mixed with its wall colour, so that its lights don't outshine the nearer ones.
 */
function drawCity(place: Place) {
  const { drawing, random, height, horizon, at, mood } = place
  skyline(drawing, random, horizon + 70, [110, 330], {
    colour: at(0.12),
    glint: mix(mood.glint, at(0.12), 0.45),
    awake: 0.2,
  })
  drawMist(place, horizon + 30, 0.6)
  skyline(drawing, random, horizon + 170, [130, 360], { colour: at(0.42), glint: mood.glint, awake: 0.3 })
  drawMist(place, horizon + 150, 0.4)
  skyline(drawing, random, height * 0.86, [90, 250], { colour: at(0.78), glint: mood.glint, awake: 0.34 })
}

/** What lies behind a hill: mountains, a wood before them, other hills or the sea. */
function drawDistance(place: Place, trees: 'firs' | 'bare' | 'none') {
  const { drawing, random, width, height, horizon, at, mist } = place
  // Mountains are listed twice and so come up in two cases out of five.
  const kind = random.pick(['mountains', 'mountains', 'wood', 'hills', 'sea'])
  // The sea replaces the wood as well, hence the early return.
  if (kind === 'sea') {
    drawMountains(place, horizon + 26, 100, 3, 0.08)
    drawWater(place, horizon + 24)
    drawMist(place, horizon + 24, 0.3)
    return
  }
  if (kind === 'hills') {
    for (const [nearness, level] of [
      [0.06, 10],
      [0.18, 62],
      [0.28, 112],
    ]) {
      // Each line of hills stands lower in the picture than the last. Its small firs are painted
      // before their own ground, which covers their feet, and the next hill overlaps both.
      const ground = hills(random, horizon + level, 70, 360)
      drawing.path(
        firs(random, ground, [-20, width + 20], [12, 30], 0.8, () => random.chance(0.6)),
        at(nearness + 0.06),
      )
      drawGround(drawing, ground, at(nearness), mist, 200)
    }
  } else drawMountains(place, horizon + 60, 210, 4, 0.1)
  drawMist(place, horizon + 30, 0.5)
  const wood = hills(random, height * 0.66, 24, 320)
  // The kinds 'mountains' and 'wood' share the same mountains and differ only here: 'wood' brings
  // its firs even to a scene that asked for no trees. A scene with bare trees gets these distant
  // firs too.
  if (trees !== 'none' || kind === 'wood')
    drawing.path(firs(random, wood, [-20, width + 20], [40, 96], 1.2), at(0.32))
  drawGround(drawing, wood, at(0.34), mist, 220)
  drawMist(place, height * 0.68, 0.4)
}

/** A hill among hills, and what was built on it. */
const onHill =
  (monument: Monument, [smallest, largest]: [number, number], trees: 'firs' | 'bare' | 'none' = 'firs') =>
  (place: Place) => {
    // The order matters: the distance first, then the monument, then the hill over its foot, then
    // mist, birds and the foreground.
    const { drawing, random, width, height, horizon, at, tone, light } = place
    drawDistance(place, trees)
    // Close to the middle, but on the side away from the light.
    const x = width * (light.x > width / 2 ? random.between(0.38, 0.46) : random.between(0.54, 0.62))
    // The fourth power makes a flat top with steep sides, so that a wide monument stands level. Of
    // the 84 units of height about 79 are left at 150 from the centre and 31 at 300. Inside this
    // function `at` is an x and hides the colour function of that name.
    const hill: Ground = (at) => height * 0.8 - Math.exp(-(((at - x) / 300) ** 4)) * 84
    // Set 8 below the crest, so that the hill painted next buries its base and no gap can show.
    monument(drawing, random, tone(0.62), x, hill(x) + 8, random.between(smallest, largest))
    drawGround(drawing, hill, at(0.7), place.mist, 300)
    drawMist(place, height * 0.85, 0.35)
    drawBirds(drawing, random, at(0.8), [light.x, horizon - 130])
    drawForeground(place, trees)
  }

/**
 * One painter for each scene; the type demands that none is missing, and the keys also serve as
 * the words that an id can use. For onHill the pair is the range of sizes given to the monument,
 * and the last argument chooses the trees both in the distance and in front, firs if left out.
 */
const scenes: Record<Scene, (place: Place) => void> = {
  pagoda: onHill(pagoda, [350, 380]),
  temple: onHill(temple, [400, 450], 'none'),
  graveyard: onHill(crypt, [330, 370], 'bare'),
  portal: onHill(portal, [350, 380], 'none'),
  giant: onHill(giant, [310, 340]),
  capitol: onHill(capitol, [400, 430], 'none'),
  greatTree: onHill(greatTree, [370, 400], 'none'),
  school: onHill(school, [370, 400]),
  mainStreet: onHill(mainStreet, [420, 460], 'none'),
  balloons: onHill(balloons, [370, 390], 'none'),
  banners: onHill(banners, [310, 340], 'bare'),
  carnival: onHill(bigTop, [330, 350], 'none'),
  colony: onHill(colony, [330, 360], 'none'),
  ferrisWheel: onHill(ferrisWheel, [360, 380], 'none'),
  gate: onHill(gate, [320, 350]),
  inn: onHill(inn, [330, 350]),
  openBook: onHill(openBook, [330, 350], 'none'),
  islands: onHill(islands, [370, 390]),
  observatory: onHill(observatory, [310, 340]),
  pyramids: onHill(pyramids, [350, 380], 'none'),
  rocket: onHill(rocketLaunch, [350, 370], 'none'),
  saucer: onHill(saucer, [360, 380]),
  skullRock: onHill(skullRock, [300, 340], 'bare'),
  stag: onHill(stag, [290, 320]),
  streetLamp: onHill(streetLamp, [320, 340], 'bare'),
  sword: onHill(swordInStone, [310, 340]),
  volcano: onHill(volcano, [420, 450], 'bare'),
  waterTower: onHill(waterTower, [340, 360], 'bare'),
  windmill: onHill(windmill, [340, 360], 'none'),
  wizardTower: onHill(wizardTower, [340, 360]),
  wolf: onHill(wolf, [330, 360]),
  train(place) {
    const { drawing, random, width, height, horizon, at, tone } = place
    drawMountains(place, horizon + 60, 230, 4, 0.1)
    drawMist(place, horizon + 40, 0.55)
    drawMountains(place, horizon + 120, 170, 5, 0.3)
    const valley = hills(random, height * 0.83, 26, 300)
    // Painted before the valley's trees and ground, so that these cover the feet of the viaduct.
    viaduct(drawing, random, tone(0.52), height * 0.63, height * 0.84)
    drawing.path(firs(random, valley, [-20, width + 20], [50, 120], 1.4), at(0.66))
    drawGround(drawing, valley, at(0.66), place.mist, 240)
    drawMist(place, height * 0.8, 0.5)
    drawForeground(place)
  },
  rooftop(place) {
    const { drawing, random, width, height, horizon, mood, at, light } = place
    drawCity(place)
    // Left empty because the hero gets a ledge of his own below. The x of 0 still counts: it sends
    // the skylight to the right.
    drawRoof(place, 0, true)
    // The beam fades to nothing at the top. The path's own opacity multiplies the gradient's, so
    // it is at most 0.3 strong.
    const beam = drawing.linear(
      [width * 0.9, height * 0.8],
      [light.x, 0],
      [
        [0, mood.glint, 0.5],
        [1, mood.glint, 0],
      ],
    )
    drawing.path(
      polygon([width * 0.5, horizon + 120], [light.x - 80, -20], [light.x + 80, -20]),
      beam,
      'opacity="0.6"',
    )
    const x = width * random.between(0.35, 0.65)
    const ledge = height * 0.73
    // Reaches down to 0.92 of the height, slightly past the roof's edge at 0.915, so that the
    // block joins the roof without a gap. The hero stands on the slab, whose upper side is ledge -
    // 12.
    drawing.path(box(x - 110, ledge, 220, height * 0.92 - ledge), at(1))
    drawing.path(
      polygon([x - 126, ledge - 12], [x + 126, ledge - 12], [x + 126, ledge + 8], [x - 126, ledge + 8]),
      lighter(at(1), 0.1),
    )
    hero(drawing, random, place.tone(1), x, ledge - 12, 270)
  },
  library(place) {
    const { drawing, random, mood, horizon, tone } = place
    drawMountains(place, horizon + 70, 260, 4, 0.1)
    drawMist(place, horizon + 30, 0.5)
    drawMountains(place, horizon + 150, 150, 5, 0.34)
    const [, upper, lower, low] = mood.sky
    // The library is laid out from the top of the whole drawing, so the group shifts it up by the
    // sky that lies above the scene.
    drawing.group(`transform="translate(0 ${drawing.top})"`, () =>
      library(drawing, random, tone(0.9), [upper, lower, low]),
    )
  },
  dragon(place) {
    const { drawing, random, light, tone, width } = place
    // Paints the whole castle scene first, foreground included. The castle stands away from the
    // light, and the dragon is then added on the light's side, where it doesn't cover it.
    scenes.castle(place)
    dragon(
      drawing,
      random,
      tone(0.9),
      light.x > width / 2 ? width * 0.68 : width * 0.32,
      430,
      random.between(210, 250),
    )
  },
  castle(place) {
    const { drawing, random, width, height, horizon, at, tone, light } = place
    drawMountains(place, horizon + 50, 210, 4, 0.08)
    drawMist(place, horizon + 10, 0.5)
    drawMountains(place, horizon + 110, 170, 5, 0.28)
    const x = width * (light.x > width / 2 ? random.between(0.3, 0.42) : random.between(0.58, 0.7))
    const rock = noise(random, 130)
    // A flat-topped rock 120 high with rough noise on it. The castle is sunk 14 into it, and the
    // firs leave 130 free on either side so that they don't hide the walls.
    const rise: Ground = (at) => height * 0.83 - Math.exp(-(((at - x) / 190) ** 4)) * 120 + rock(at) * 30
    castle(drawing, random, tone(0.5), x, rise(x) + 14, random.between(250, 275))
    drawing.path(
      firs(random, rise, [-20, width + 20], [34, 74], 1.4, (at) => Math.abs(at - x) < 130),
      at(0.62),
    )
    drawGround(drawing, rise, at(0.56), place.mist, 300)
    drawMist(place, height * 0.77, 0.45)
    drawBirds(drawing, random, at(0.7), [x + random.between(-60, 60), horizon - 190])
    drawForeground(place)
  },
  peaks(place) {
    const { drawing, random, width, height, horizon, at, light } = place
    drawMountains(place, horizon + 150, 350, 2.4, 0.12)
    drawMist(place, horizon + 80, 0.55)
    drawMountains(place, horizon + 170, 150, 4, 0.32)
    // The wood is placed 20 above this line and the water starts 12 below it. Painted in that
    // order, the wood becomes the far shore of a lake.
    const shore = height * 0.73
    const wood = hills(random, shore - 20, 30, 260)
    drawing.path(firs(random, wood, [-20, width + 20], [40, 96], 1.7), at(0.56))
    drawGround(drawing, wood, at(0.5), place.mist, 200)
    drawWater(place, shore + 12)
    drawBirds(drawing, random, at(0.7), [light.x, horizon - 120])
    drawForeground(place)
  },
  forest(place) {
    const { drawing, random, width, at, mood, light, tone } = place
    // Here height is that of the whole drawing, 1536, and the group below moves y = 0 to the
    // picture's top. Only drawBank, outside the group, is back in the scene's coordinates and
    // needs place.height.
    const { height } = drawing
    const heart = width * random.between(0.36, 0.64)
    drawing.group(`transform="translate(0 ${drawing.top})"`, () => {
      drawing.glow(heart, height * 0.5, 620, mood.light, 0.5)
      // From far to near the trunks get thicker and the clearing around the heart wider, 40, 90,
      // then 170 to either side, so that the glow stays visible down an open aisle.
      for (const [nearness, foot, thickness, clearing] of [
        [0.1, 0.54, 20, 40],
        [0.28, 0.565, 36, 90],
        [0.5, 0.59, 60, 170],
      ]) {
        const ground = hills(random, height * foot, 16, 300)
        drawTrunks(place, ground, thickness, (x) => Math.abs(x - heart) < clearing, nearness)
        drawing.path(canopy(random, width, 200 + nearness * 260), at(nearness + 0.05), 'opacity="0.85"')
        drawGround(drawing, ground, at(nearness), place.mist, 190)
        drawMist(place, height * foot - 20, 0.5)
      }
      for (let ray = 0; ray < 5; ray++) {
        // The shafts slant away from the light: with the light on the left, the top is 190 left of
        // x and the foot 190 right of it.
        const [x, lean] = [heart + random.between(-300, 300), light.x < width / 2 ? 190 : -190]
        const beam = drawing.vertical(0, height * 0.62, [
          [0, mood.light, 0.24],
          [1, mood.light, 0],
        ])
        // Width of a shaft at the top; at the foot it is twice that.
        const spread = random.between(20, 80)
        const foot = height * 0.62
        drawing.path(
          polygon([x - lean, 0], [x - lean + spread, 0], [x + lean + spread * 2, foot], [x + lean, foot]),
          beam,
        )
      }
      const near = hills(random, height * 0.625, 20, 380)
      // The nearest trunks keep 30% of the width clear on both sides of the heart, about 346,
      // which frames the visitor.
      drawTrunks(place, near, 100, (x) => Math.abs(x - heart) < width * 0.3, 0.9)
      drawing.path(canopy(random, width, 400), at(0.9))
      drawGround(drawing, near, at(0.8), at(1), 260)
      drawing.path(grass(random, near, width, 34), at(0.8))
      const visitor = random.pick([traveller, traveller, stag, standingStones])
      visitor(drawing, random, tone(1), heart, near(heart) + 14, visitor === stag ? 210 : 150)
    })
    drawBank(place, place.height * 0.9)
  },
  village(place) {
    const { drawing, random, width, height, horizon, at, tone, mood, mist } = place
    drawMountains(place, horizon + 40, 220, 4, 0.1)
    drawMist(place, horizon + 30, 0.5)
    // Compares the object itself, so it works only as long as the mood is the very entry of moods
    // and not a copy. Without snow the value stays undefined, which also skips the flakes at the
    // end.
    const snow = mood === moods.lanternSnow ? '#dfe8fa' : undefined
    for (const [nearness, level, size, count] of [
      [0.38, 0.63, 84, 6],
      [0.58, 0.715, 130, 6],
    ]) {
      const ground = hills(random, height * level, 34, 420)
      const colour = snow ? mix(at(nearness), snow, 0.5) : at(nearness)
      drawing.path(firs(random, ground, [-20, width + 20], [size * 0.9, size * 1.8], 0.8), at(nearness - 0.1))
      const homes: Point[] = []
      for (let index = 0; index < count; index++) {
        // Each house has its own slot, 192 wide for six houses, and keeps to the middle half of
        // it. Neighbours are therefore at least 96 apart.
        const x = ((index + random.between(0.25, 0.75)) / count) * width
        const home = house(
          drawing,
          random,
          tone(nearness + 0.08),
          x,
          ground(x) + 10,
          size * random.between(0.85, 1.1),
          snow,
        )
        if (random.chance(0.6)) homes.push(home.chimney)
      }
      // Smoke waits until the row is complete, so that no house of the same row is painted over a
      // neighbour's smoke.
      for (const chimney of homes) smoke(drawing, random, chimney, size * 0.8, lighter(mist, 0.3))
      // Starts 8 below the ground line while the houses reach 10 below it, so their lowest 2 units
      // are covered and they sit in the ground.
      drawGround(drawing, (x) => ground(x) + 8, colour, mist, 220)
    }
    drawForeground(place)
    if (!snow) return
    // Flakes come last and so fall in front of everything. Cubing the random number keeps the
    // majority small: radii run from 1 to 5, but half of them are below 1.5.
    for (let flake = 0; flake < 150; flake++)
      drawing.circle(
        random.between(0, width),
        random.between(0, height),
        random.next() ** 3 * 4 + 1,
        '#fff',
        `opacity="${random.between(0.3, 0.85).toFixed(2)}"`,
      )
  },
  sea(place) {
    const { drawing, random, width, height, horizon, at, tone, light } = place
    drawMountains(place, horizon + 26, 110, 3, 0.1)
    drawWater(place, horizon + 24)
    const x = width * (light.x > width / 2 ? random.between(0.3, 0.4) : random.between(0.6, 0.7))
    const waterline = height * random.between(0.69, 0.73)
    // The ship's dark reflection. A quadratic curve reaches half as deep as its control point, so
    // it ends 75 below the waterline, within the 80 over which the shade fades.
    drawing.path(
      `M${x - 170} ${waterline}Q${x} ${waterline + 150} ${x + 170} ${waterline}Z`,
      drawing.vertical(waterline, waterline + 80, [
        [0, at(0.9), 0.5],
        [1, at(0.9), 0],
      ]),
    )
    ship(drawing, tone(0.7), x, waterline, random.between(300, 350))
    drawBirds(drawing, random, at(0.8), [x, horizon - 170])
    for (const side of [0, 1]) {
      if (random.chance(0.45)) continue
      // A rock in a lower corner, highest at the picture's edge and falling by 0.75 per unit
      // towards the middle. After 160 units it has dropped the 120 by which it rose, apart from
      // the ripple of the sine.
      const edge: Ground = (at) =>
        height * 0.82 + Math.abs(at - side * width) * 0.75 - 120 + Math.sin(at / 17) * 9
      drawGround(drawing, edge, at(1), at(1))
    }
    // Lower than the bank of a land scene, 1.14 of the height instead of 1.01, so that more of the
    // water stays open.
    drawBank(place, height * 1.14)
  },
  whale(place) {
    const { drawing, random, width, height, horizon, at, tone, light } = place
    drawMountains(place, horizon + 26, 90, 4, 0.08)
    drawWater(place, horizon + 24)
    const x = width * (light.x > width / 2 ? random.between(0.3, 0.42) : random.between(0.58, 0.7))
    whale(drawing, random, tone(0.72), x, height * 0.71, random.between(310, 350))
    drawBirds(drawing, random, at(0.7), [light.x, horizon - 110])
    drawBank(place, height * 1.14)
  },
  lighthouse(place) {
    const { drawing, random, width, height, horizon, at, tone, light } = place
    drawMountains(place, horizon + 26, 90, 4, 0.08)
    drawWater(place, horizon + 24)
    const side = light.x > width / 2 ? 0 : 1
    const x = width * (side ? random.between(0.66, 0.76) : random.between(0.24, 0.34))
    const crags = noise(random, 70, 5)
    // Level within 90 of the lighthouse apart from the crags, then ever steeper: at 190 it has
    // dropped about 196. The maximum with 0 is essential, since a negative number raised to 1.25
    // is NaN.
    const cliff: Ground = (at) =>
      height * 0.71 + Math.max(0, Math.abs(at - x) - 90) ** 1.25 * 0.62 + crags(at) * 62
    lighthouse(drawing, tone(0.75), x, cliff(x) + 4, random.between(290, 310), side ? -1 : 1)
    // The house stands on the outer side of the lighthouse, towards the nearer edge of the
    // picture.
    const keeper = x + (side ? 1 : -1) * 96
    house(drawing, random, tone(0.78), keeper, cliff(keeper) + 8, 92)
    drawGround(drawing, cliff, at(0.85), at(1), 260)
    drawing.path(grass(random, cliff, width, 16), at(0.85))
    drawMist(place, height * 0.9, 0.3)
    drawBank(place, height * 1.12)
    drawBirds(drawing, random, at(0.7), [width - x, horizon - 110])
  },
  desert(place) {
    const { drawing, random, width, height, horizon, at, mood, light, mist, tone } = place
    for (const [nearness, tall] of [
      [0.06, 190],
      [0.2, 130],
    ])
      drawMesas(place, horizon + 50 + nearness * 130, tall, nearness)
    drawMist(place, horizon + 50, 0.4)
    const away = light.x < width / 2 ? 1 : -1
    for (let dune = 0; dune < 4; dune++) {
      const nearness = 0.3 + dune * 0.2
      // Crests alternate between right and left, so that the dunes interlock.
      const crestX = width * (dune % 2 ? random.between(0.16, 0.42) : random.between(0.55, 0.84))
      const base = height * (0.66 + dune * 0.085)
      const waver = noise(random, 500, 2)
      // The power of 1.5 gives a sharper crest than a bell curve would. It needs the absolute
      // value, because a negative base would yield NaN.
      const ground: Ground = (x) =>
        base - 74 * Math.exp(-(Math.abs((x - crestX) / 250) ** 1.5)) + waver(x) * 18
      const sand = mix(at(nearness), mood.light, 0.34 - dune * 0.07)
      drawGround(drawing, ground, sand, mist, 260)
      const edge = away > 0 ? width + 10 : -10
      // The slope is sampled from left to right, then reversed if the shade lies to the left. The
      // outline must start at the crest: it follows the slope to the picture's edge, drops to the
      // scene's bottom, and the fold curves back up to the crest.
      const lee = along(ground, Math.min(crestX, edge), Math.max(crestX, edge))
      if (away < 0) lee.reverse()
      const crest = ground(crestX)
      const fold = `C${crestX + away * 190} ${base + 190} ${crestX - away * 130} ${crest + 120} ${crestX} ${crest}Z`
      const shade = drawing.vertical(crest, crest + 230, [
        [0, darker(sand, 0.36), 0.85],
        [1, darker(sand, 0.3), 0.2],
      ])
      drawing.path(`M${line(lee)}L${edge} ${height}${fold}`, shade)
      // Cactuses grow only on the third dune, up to three of them. The position is drawn before
      // the chance, so a skipped one still uses up random numbers.
      if (dune === 2) {
        for (const part of [0.12, 0.5, 0.88]) {
          const x = width * (part + random.between(-0.1, 0.1))
          if (random.chance(0.75))
            drawing.path(cactus(random, x, ground(x) + 6, random.between(54, 104)), at(0.86))
        }
      }
    }
    const standsAt = width * (light.x > width / 2 ? 0.3 : 0.7)
    const here: Ground = (x) => height * 0.85 - 130 * Math.exp(-(((x - standsAt) / 260) ** 2))
    const soil = darker(at(1), 0.45)
    drawGround(drawing, here, soil, soil)
    drawing.path(
      grass(random, (x) => here(x) + 2, width, 12),
      soil,
    )
    traveller(drawing, random, tone(1), standsAt, here(standsAt) + 4, 100)
  },
  city(place) {
    drawCity(place)
    drawRoof(place, place.width * place.random.between(0.25, 0.75))
  },
  neonCity(place) {
    const { drawing, random, width, height, horizon, at, mood } = place
    const signs = [mood.glint, mood.light, '#ff4d9d', '#ffd34d', '#7d5cff']
    skyline(drawing, random, horizon + 60, [160, 330], {
      colour: at(0.15),
      glint: mix(mood.glint, at(0.1), 0.4),
      awake: 0.24,
    })
    drawMist(place, horizon, 0.5)
    skyline(drawing, random, horizon + 170, [150, 360], { colour: at(0.45), glint: mood.glint, awake: 0.3 })
    // These signs belong to the second row of buildings; the mist and the nearest skyline painted
    // after them may cover their lower parts.
    neonSigns(drawing, random, signs, [horizon - 60, horizon + 170])
    for (let car = 0; car < 7; car++) {
      const [x, y, length] = [
        random.between(0, width),
        horizon + random.between(-260, 120),
        random.between(40, 150),
      ]
      // The gradient runs from a clear, coloured tail on the left to a white head at x, so the
      // cars appear to move to the right.
      const trail = drawing.linear(
        [x - length, 0],
        [x, 0],
        [
          [0, random.pick(signs), 0],
          [1, '#ffffff', 0.95],
        ],
      )
      drawing.add(
        `<rect x="${x - length}" y="${y}" width="${length}" height="2.6" rx="1.3" fill="${trail}"/>`,
      )
    }
    drawMist(place, height * 0.76, 0.5)
    skyline(drawing, random, height * 0.88, [80, 280], { colour: at(0.82), glint: signs[2], awake: 0.2 })
    neonSigns(drawing, random, signs, [height * 0.68, height * 0.8])
    drawRoof(place, width * random.between(0.25, 0.75))
  },
  ruins(place) {
    const { drawing, random, height, horizon, at, mood } = place
    // Built like the living city, in three rows with mist between, but the value for broken rises
    // from 0.7 to 0.95 as the rows come nearer.
    skyline(drawing, random, horizon + 70, [120, 360], {
      colour: at(0.14),
      glint: at(0.05),
      awake: 0.2,
      broken: 0.7,
    })
    drawMist(place, horizon + 40, 0.6)
    skyline(drawing, random, horizon + 170, [120, 380], {
      colour: at(0.42),
      glint: mix(at(0.2), mood.light, 0.2),
      awake: 0.3,
      broken: 0.8,
    })
    drawMist(place, horizon + 160, 0.5)
    skyline(drawing, random, height * 0.85, [50, 190], {
      colour: at(0.74),
      glint: at(0.5),
      awake: 0.25,
      broken: 0.95,
    })
    drawBirds(drawing, random, at(0.8), [place.light.x, horizon - 150])
    drawForeground(place, 'bare')
  },
  hauntedHouse(place) {
    const { drawing, random, width, height, horizon, at, tone, light } = place
    drawMountains(place, horizon + 80, 180, 4, 0.14)
    drawMist(place, horizon + 50, 0.55)
    const wood = hills(random, height * 0.68, 26, 300)
    drawing.path(firs(random, wood, [-20, width + 20], [70, 150], 1.3), at(0.36))
    drawGround(drawing, wood, at(0.36), place.mist, 200)
    const x = width * (light.x > width / 2 ? random.between(0.36, 0.46) : random.between(0.54, 0.64))
    // With a square instead of a fourth power the hill is rounded, not flat. It is painted after
    // the house, which is sunk 12 into it.
    const hill: Ground = (at) => height * 0.82 - Math.exp(-(((at - x) / 230) ** 2)) * 110
    hauntedHouse(drawing, random, tone(0.74), x, hill(x) + 12, random.between(265, 285))
    drawGround(drawing, hill, at(0.78), place.mist, 330)
    drawMist(place, height * 0.83, 0.4)
    drawBirds(drawing, random, at(0.9), [light.x, light.y])
    drawForeground(place, 'bare')
  },
  spaceport(place) {
    const { drawing, random, width, height, horizon, at, tone, mood } = place
    drawMountains(place, horizon + 60, 240, 5, 0.12)
    drawMist(place, horizon + 20, 0.5)
    drawMountains(place, horizon + 120, 130, 6, 0.34)
    const [launchX, launchY] = [width * random.between(0.1, 0.35), horizon - random.between(120, 200)]
    const trail = drawing.linear(
      [launchX, launchY],
      [launchX - 60, horizon + 60],
      [
        [0, '#ffffff', 0.95],
        [0.3, mood.light, 0.5],
        [1, mood.light, 0],
      ],
    )
    // The trail is 6 wide at the rocket and 32 at its foot, which lies about 60 to the left, so it
    // curves as it spreads. It is painted before the spaceport, which can stand in front of it.
    drawing.path(
      `M${launchX - 3} ${launchY}Q${launchX - 8} ${launchY + 200} ${launchX - 76} ${horizon + 60}L${launchX - 44} ${horizon + 60}Q${launchX + 4} ${launchY + 200} ${launchX + 3} ${launchY}Z`,
      trail,
    )
    drawing.glow(launchX, launchY, 40, '#ffffff', 0.9)
    spaceport(drawing, random, tone(0.6), height * 0.76, 300)
    drawGround(drawing, hills(random, height * 0.77, 10, 400), at(0.64), place.mist, 260)
    drawForeground(place, 'none')
  },
}

/**
 * Branches are 0.16 as thick as the trunks and share their colour, so the two merge into one
 * shape. The caller paints the ground afterwards to cover the roots.
 */
function drawTrunks(
  { drawing, random, width, at }: Place,
  ground: Ground,
  thickness: number,
  isClear: (x: number) => boolean,
  nearness: number,
) {
  const { stems, branches } = trunks(random, ground, width, thickness, isClear)
  drawing.stroke(branches, at(nearness), thickness * 0.16)
  drawing.path(stems, at(nearness))
}

function drawMesas(
  { drawing, random, width, height, at, mood, light, mist }: Place,
  base: number,
  tall: number,
  nearness: number,
) {
  for (let mesa = 0; mesa < 3; mesa++) {
    // Each of the three mesas has its own third of the width. Its top lies between half of tall
    // and all of tall above the base.
    const [x, top] = [width * ((mesa + random.between(0.1, 0.9)) / 3), base - tall * random.between(0.5, 1)]
    const half = random.between(28, 90)
    // One side from the top down: nearly upright for the first half of the height, then spreading
    // into a slope of debris that ends 20 below the base, where the ground covers it.
    const edge = (side: number): Point[] => [
      [x + side * half, top + random.between(0, 8)],
      [x + side * half * 1.06, top + (base - top) * 0.5],
      [x + side * half * 1.35, top + (base - top) * 0.6],
      [x + side * (half * 1.7 + 40), base + 20],
    ]
    const colour = at(nearness)
    const [bright, dark] = [mix(colour, mood.light, 0.5), darker(colour, 0.12)]
    const fill = drawing.linear(
      [x - half * 1.6, 0],
      [x + half * 1.6, 0],
      [
        [0, light.x < x ? bright : dark],
        [0.5, colour],
        [1, light.x < x ? dark : bright],
      ],
    )
    // Down the right side and, reversed, up the left one. Without the reversal the outline would
    // cross itself.
    drawing.path(polygon(...edge(1), ...edge(-1).reverse()), fill)
    // Four bands of rock, at 0.14, 0.27, 0.4 and 0.53 of the height, so they stay on the steep
    // part.
    for (let layer = 0.14; layer < 0.55; layer += 0.13)
      drawing.stroke(`M${x - half} ${top + (base - top) * layer}h${half * 2}`, dark, 2, 'opacity="0.3"')
  }
  drawGround(drawing, () => base, mix(at(nearness + 0.1), mist, 0.2), mist, height * 0.2)
}

/** A roof terrace above the streets, a skylight in it, and somebody at the edge. */
function drawRoof({ drawing, random, width, height, at, tone, mood }: Place, x: number, isEmpty = false) {
  const [roof, bottom] = [height * 0.915, drawing.top + drawing.height]
  const floor = drawing.vertical(roof, bottom, [
    [0, lighter(at(1), 0.1)],
    [1, darker(at(1), 0.4)],
  ])
  drawing.path(box(-5, roof, width + 10, bottom - roof), floor)
  let seams = ''
  // Seams are 60 apart at the far edge and 150 at the bottom, which makes the floor seem to come
  // towards the viewer.
  for (let seam = -14; seam <= 14; seam++)
    seams += `M${width / 2 + seam * 60} ${roof}L${width / 2 + seam * 150} ${bottom}`
  // Cross lines follow the same perspective: they lie about 22, 71, 142, 232 and 339 below the
  // edge.
  for (let row = 1; row < 6; row++) seams += `M0 ${roof + row ** 1.7 * 22}H${width}`
  drawing.stroke(seams, at(1), 2.5, 'opacity="0.55"')
  // The skylight goes to the half where x is not, so that its glow doesn't lie under the figure.
  const pane = width * (x > width / 2 ? 0.26 : 0.74)
  drawing.glow(pane, roof + 170, 330, mood.glint, 0.5)
  drawing.path(
    polygon(
      [pane - 90, roof + 120],
      [pane + 90, roof + 120],
      [pane + 140, roof + 230],
      [pane - 140, roof + 230],
    ),
    mix(mood.glint, at(1), 0.2),
  )
  drawing.stroke(
    `M${pane - 30} ${roof + 120}L${pane - 47} ${roof + 230}M${pane + 30} ${roof + 120}L${pane + 47} ${roof + 230}M${pane - 112} ${roof + 168}H${pane + 112}`,
    at(1),
    6,
  )
  // The parapet covers the join between roof and city. The traveller's feet, at roof - 6, rest
  // within its thickness.
  drawing.path(box(-5, roof - 14, width + 10, 22), lighter(at(1), 0.07))
  if (!isEmpty) traveller(drawing, random, tone(1), x, roof - 6, 108)
}

/**
 * Only the first 27 names in genres can be reached by number, so their order matters. Changing
 * this number, or that order, gives many UUID ids another genre, while names added after the 27th
 * leave them alone.
 */
const GENRES_BY_NUMBER = 27

/** An id in UUID form has its genre by the number that its first two digits are. */
function genreOf(id: string, words: string[], random: Random) {
  // Takes the number first, then the first word that is a genre, then chance. Only the last uses
  // up a random number.
  const known = Object.keys(genres)
  // Matches the id as it is given, in lower case only, with or without the prefix. For example,
  // digits 1c are 28, and 28 % 27 is 1, which selects the second genre.
  const [, digits] = /^(?:cover-)?([0-9a-f]{2})[0-9a-f]{6}-(?:[0-9a-f]{4}-){3}[0-9a-f]{12}$/.exec(id) ?? []
  if (digits) return genres[known[parseInt(digits, 16) % GENRES_BY_NUMBER]]
  // Object.hasOwn keeps words such as "constructor" from matching what objects inherit.
  return genres[words.find((word) => Object.hasOwn(genres, word)) ?? random.pick(known)]
}

/**
 * Keeps the spelling of the table; sceneOf lowers it for comparison, so greatTree is found as
 * "greattree" and the word passed in must already be in lower case.
 */
const sceneNames = Object.keys(scenes) as Scene[]
/** What a word means, if it is one that can be drawn. */
export const sceneOf = (word: string) =>
  sceneNames.find((scene) => scene.toLowerCase() === word) ??
  (Object.hasOwn(otherWords, word) ? otherWords[word] : undefined)

/** How much of a cover is sky above the scene, which lies where wide crops still show it. */
const ABOVE = 200
/**
 * With the 200 of sky above it, the scene ends at 1224 of the drawing's 1536, and the remaining
 * 312 below are near ground.
 */
const SCENE_HEIGHT = 1024

/** The words of an id may name a genre, and a scene. Chance, always the same for an id, decides the rest. */
function chooseScene(id: string, random: Random) {
  // Anything but a letter separates words, so "Castle-7" becomes "castle" and an empty string, and
  // the scene is the castle.
  const words = id.toLowerCase().split(/[^a-z]+/)
  const { scenes: usual, moods: hours } = genreOf(id, words, random)
  // Both are drawn even if a word goes on to name the scene, so that the hour and everything after
  // it don't depend on that.
  const [scene, hour] = [random.pick(usual), random.pick(hours)]
  return { scene: words.map(sceneOf).find(Boolean) ?? scene, hour }
}

/**
 * An id in the catalogue is settled there, and no random number is used up for it.
 */
const shown = (id: string, random: Random) => catalogued(id) ?? chooseScene(id, random)

/**
 * Tells the scene without drawing it. It agrees with landscape because both start from a fresh
 * source for the same id and ask shown first.
 */
export const sceneShownBy = (id: string) => shown(id, seededRandom(id)).scene

export function landscape(id: string) {
  const random = seededRandom(id)
  const { scene, hour } = shown(id, random)
  // The same source goes on after the choice of scene, so the picture also depends on how many
  // numbers that choice took.
  return drawLandscape(random, scene, moods[hour])
}

function drawLandscape(random: Random, scene: Scene, mood: Mood) {
  const drawing = new Drawing(1152, 1536, -ABOVE)
  const [width, height] = [drawing.width, SCENE_HEIGHT]
  // Drawn first, because the light's height, the sky and the layers of the scenes are measured
  // from it.
  const horizon = height * random.between(0.5, 0.56)
  // The light keeps out of the middle, between 0.36 and 0.64 of the width. That leaves painters a
  // clear side to put their subject on, and light.x is never exactly half the width.
  const light = {
    x: width * (random.chance(0.5) ? random.between(0.2, 0.36) : random.between(0.64, 0.8)),
    // Whatever fades towards the top of a page leaves it bright.
    y: horizon * random.between(0.82, 0.93),
  }
  const mist = mix(mood.sky[3], mood.far, 0.25)
  // The power below 1 brings in the near colour early: 0.5 already gives about 0.57 of it. Values
  // above 1 are cut to 1, but a negative one would give NaN, so nearness must not fall below 0.
  const at = (nearness: number) =>
    mix(mix(mood.far, mood.sky[3], 0.3), mood.near, Math.min(1, nearness) ** 0.8)
  const place: Place = {
    drawing,
    random,
    mood,
    light,
    horizon,
    width,
    height,
    mist,
    at,
    tone: (nearness) => ({
      wall: at(nearness),
      light: mood.light,
      glint: mood.glint,
      lightFrom: light.x < width / 2 ? -1 : 1,
    }),
  }

  drawSky(drawing, mood, horizon + 60)
  if (mood.stars) drawStars(drawing, random, mood.stars, horizon)
  // Two moods get an aurora, recognised by identity, so the mood must be the entry of moods
  // itself.
  if (mood === moods.emeraldNight || mood === moods.iceMoon)
    drawAurora(drawing, random, ['#5affc0', '#7ab8ff'], horizon)
  drawLight(drawing, random, mood, light)
  // A mood with many stars gets 4 here instead of 9, which leaves more of its sky open.
  drawClouds(drawing, random, mood, light, horizon, mood.stars > 0.5 ? 4 : 9)
  scenes[scene](place)
  return drawing
}
