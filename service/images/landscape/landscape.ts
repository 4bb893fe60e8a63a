import { seededRandom } from '../../random'
import type { Random } from '../../random'
import { darker, lighter, mix } from '../colour'
import { Drawing, line, polygon } from '../drawing'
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
import { genres, moods, otherWords } from './moods'
import type { Mood, Scene } from './moods'
import { bareTree, cactus, canopy, firs, grass, trunks } from './plants'
import { drawAurora, drawBirds, drawClouds, drawLight, drawSky, drawStars } from './sky'
import type { Light } from './sky'
import { along, drawGround, hills, lightSlopes, mountains, noise } from './terrain'
import type { Ground } from './terrain'

interface Place {
  drawing: Drawing
  random: Random
  mood: Mood
  light: Light
  horizon: number
  width: number
  height: number
  /** The colour of things at this distance: 0 is the horizon, 1 is here. */
  at(nearness: number): string
  tone(nearness: number): Tone & { lightFrom: -1 | 1 }
  mist: string
}

function drawMountains(place: Place, base: number, height: number, count: number, nearness: number) {
  const { drawing, random, mood, light, width, at, mist } = place
  const { ground, peaks } = mountains(random, width, base, height, count)
  drawGround(drawing, ground, at(nearness), mist, height * 1.5)
  lightSlopes(drawing, random, ground, peaks, light.x, mix(at(nearness), mood.light, 0.55), 0.75)
  return ground
}

function drawMist({ drawing, mist, random, width }: Place, y: number, strength: number) {
  const waver = noise(random, 300, 2)
  const surface = along((x) => y + waver(x) * 26, -10, width + 10, 40)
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

/** The nearest ground: a dark rise with grass, from which the place is seen. */
function drawForeground(place: Place, trees: 'firs' | 'bare' | 'none' = 'firs') {
  const { drawing, random, width, height, at, mist, tone, light } = place
  const standsAt = width * (light.x > width / 2 ? random.between(0.2, 0.36) : random.between(0.64, 0.8))
  const waver = noise(random, 340, 3)
  const ground: Ground = (x) => height * 0.9 - Math.exp(-(((x - standsAt) / 210) ** 2)) * 62 + waver(x) * 26
  const colour = at(1)
  if (trees === 'firs') {
    const isClear = (x: number) => Math.abs(x - standsAt) < 150
    drawing.path(
      firs(
        random,
        ground,
        [-30, width + 30],
        [110, 330],
        0.75,
        (x) => isClear(x) || Math.abs(x - width / 2) < 190,
      ),
      mix(colour, mist, 0.08),
    )
  }
  if (trees === 'bare') {
    const side = standsAt > width / 2 ? 0.03 : 0.97
    for (const [part, size] of [
      [side, random.between(440, 560)],
      [1 - side, random.between(220, 300)],
    ]) {
      const tree = bareTree(random, width * part, ground(width * part), size, part < 0.5 ? -0.12 : 0.12)
      for (const [thickness, branches] of tree) drawing.stroke(branches, colour, thickness)
    }
  }
  drawGround(drawing, ground, colour, darker(colour, 0.3), 200)
  drawing.path(grass(random, ground, width, 26), colour)
  random.pick(company)?.(drawing, random, tone(1), standsAt, ground(standsAt) + 5, random.between(88, 104))
}

function drawWater({ drawing, random, mood, light, width, height }: Place, top: number) {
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
  for (let y = top + 3; y < height; y += 3 + (y - top) * 0.028) {
    const depth = (y - top) / (height - top)
    const spread = 26 + depth * 170
    const count = 3 + depth * 5
    for (let index = 0; index < count; index++) {
      const offset = (random.next() + random.next() - 1) * spread
      const length = random.between(8, 30) * (0.5 + depth * 2) * (1 - Math.abs(offset) / spread / 1.4)
      glitter += `M${(light.x + offset - length / 2).toFixed(1)} ${y.toFixed(1)}h${length.toFixed(1)}`
    }
    for (let index = 0; index < 3; index++) {
      const length = random.between(30, 130) * (0.4 + depth)
      ripples += `M${random.between(-40, width).toFixed(1)} ${(y + random.between(-2, 2)).toFixed(1)}h${length.toFixed(1)}`
    }
  }
  drawing.stroke(ripples, lighter(lower, 0.1), 1.6, 'opacity="0.16"')
  drawing.stroke(glitter, lighter(mood.light, 0.4), 2.4, 'opacity="0.62"')
}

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

/** A hill among hills, and what was built on it. */
const onHill =
  (monument: Monument, [smallest, largest]: [number, number], trees: 'firs' | 'bare' | 'none' = 'firs') =>
  (place: Place) => {
    const { drawing, random, width, height, horizon, at, tone, light } = place
    drawMountains(place, horizon + 60, 260, 4, 0.1)
    drawMist(place, horizon + 30, 0.5)
    const wood = hills(random, height * 0.66, 24, 320)
    if (trees !== 'none') drawing.path(firs(random, wood, [-20, width + 20], [40, 96], 1.2), at(0.32))
    drawGround(drawing, wood, at(0.34), place.mist, 220)
    drawMist(place, height * 0.68, 0.4)
    const x = width * (light.x > width / 2 ? random.between(0.38, 0.46) : random.between(0.54, 0.62))
    const hill: Ground = (at) => height * 0.82 - Math.exp(-(((at - x) / 300) ** 4)) * 84
    monument(drawing, random, tone(0.62), x, hill(x) + 8, random.between(smallest, largest))
    drawGround(drawing, hill, at(0.7), place.mist, 300)
    drawMist(place, height * 0.85, 0.35)
    drawBirds(drawing, random, at(0.8), [light.x, horizon - 130])
    drawForeground(place, trees)
  }

const scenes: Record<Scene, (place: Place) => void> = {
  pagoda: onHill(pagoda, [420, 480]),
  temple: onHill(temple, [380, 440], 'none'),
  graveyard: onHill(crypt, [260, 310], 'bare'),
  portal: onHill(portal, [380, 440], 'none'),
  giant: onHill(giant, [330, 390]),
  capitol: onHill(capitol, [440, 480], 'none'),
  greatTree: onHill(greatTree, [480, 540], 'none'),
  school: onHill(school, [400, 440]),
  mainStreet: onHill(mainStreet, [330, 360], 'none'),
  train(place) {
    const { drawing, random, width, height, horizon, at, tone } = place
    drawMountains(place, horizon + 60, 340, 4, 0.1)
    drawMist(place, horizon + 40, 0.55)
    drawMountains(place, horizon + 120, 170, 5, 0.3)
    const valley = hills(random, height * 0.83, 26, 300)
    viaduct(drawing, random, tone(0.52), height * 0.63, height * 0.84)
    drawing.path(firs(random, valley, [-20, width + 20], [50, 120], 1.4), at(0.66))
    drawGround(drawing, valley, at(0.66), place.mist, 240)
    drawMist(place, height * 0.8, 0.5)
    drawForeground(place)
  },
  rooftop(place) {
    const { drawing, random, width, height, horizon, mood, at, light } = place
    drawCity(place)
    drawRoof(place, 0, true)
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
    const ledge = height * 0.84
    drawing.path(polygon([x - 110, ledge], [x + 110, ledge], [x + 110, height], [x - 110, height]), at(1))
    drawing.path(
      polygon([x - 126, ledge - 12], [x + 126, ledge - 12], [x + 126, ledge + 8], [x - 126, ledge + 8]),
      lighter(at(1), 0.1),
    )
    hero(drawing, random, place.tone(1), x, ledge - 12, 190)
  },
  library(place) {
    const { drawing, random, mood, horizon, tone } = place
    drawMountains(place, horizon + 70, 260, 4, 0.1)
    drawMist(place, horizon + 30, 0.5)
    drawMountains(place, horizon + 150, 150, 5, 0.34)
    const [, upper, lower, low] = mood.sky
    library(drawing, random, tone(0.9), [upper, lower, low])
  },
  dragon(place) {
    const { drawing, random, light, tone, width } = place
    scenes.castle(place)
    dragon(
      drawing,
      random,
      tone(0.9),
      light.x > width / 2 ? width * 0.68 : width * 0.32,
      190,
      random.between(230, 290),
    )
  },
  castle(place) {
    const { drawing, random, width, height, horizon, at, tone, light } = place
    drawMountains(place, horizon + 40, 260, 4, 0.08)
    drawMist(place, horizon + 10, 0.5)
    drawMountains(place, horizon + 110, 170, 5, 0.28)
    const x = width * (light.x > width / 2 ? random.between(0.3, 0.42) : random.between(0.58, 0.7))
    const rock = noise(random, 130)
    const rise: Ground = (at) => height * 0.72 - Math.exp(-(((at - x) / 190) ** 4)) * 120 + rock(at) * 30
    castle(drawing, random, tone(0.5), x, rise(x) + 14, random.between(270, 330))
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
    drawMountains(place, horizon + 70, 420, 3, 0.12)
    drawMist(place, horizon + 20, 0.55)
    drawMountains(place, horizon + 130, 230, 4, 0.32)
    const shore = height * 0.73
    const wood = hills(random, shore - 20, 30, 260)
    drawing.path(firs(random, wood, [-20, width + 20], [40, 96], 1.7), at(0.56))
    drawGround(drawing, wood, at(0.5), place.mist, 200)
    drawWater(place, shore + 12)
    drawBirds(drawing, random, at(0.7), [light.x, horizon - 120])
    drawForeground(place)
  },
  forest(place) {
    const { drawing, random, width, height, at, mood, light, tone } = place
    const heart = width * random.between(0.42, 0.58)
    drawing.glow(heart, height * 0.6, 460, mood.light, 0.5)
    for (const [nearness, foot, thickness, clearing] of [
      [0.1, 0.66, 17, 30],
      [0.28, 0.7, 30, 70],
      [0.5, 0.75, 48, 130],
    ]) {
      const ground = hills(random, height * foot, 16, 300)
      drawTrunks(place, ground, thickness, (x) => Math.abs(x - heart) < clearing, nearness)
      drawing.path(canopy(random, width, 130 + nearness * 200), at(nearness + 0.05), 'opacity="0.85"')
      drawGround(drawing, ground, at(nearness), place.mist, 190)
      drawMist(place, height * foot - 20, 0.55)
    }
    for (let ray = 0; ray < 5; ray++) {
      const [x, lean] = [heart + random.between(-230, 230), light.x < width / 2 ? 150 : -150]
      const beam = drawing.vertical(0, height * 0.78, [
        [0, mood.light, 0.24],
        [1, mood.light, 0],
      ])
      const spread = random.between(16, 60)
      drawing.path(
        polygon(
          [x - lean, -10],
          [x - lean + spread, -10],
          [x + lean + spread * 2, height * 0.8],
          [x + lean, height * 0.8],
        ),
        beam,
      )
    }
    const near = hills(random, height * 0.86, 20, 380)
    drawTrunks(place, near, 84, (x) => Math.abs(x - width / 2) < width * 0.36, 0.9)
    drawing.path(canopy(random, width, 330), at(0.9))
    drawGround(drawing, near, at(0.86), at(1), 160)
    drawing.path(grass(random, near, width, 34), at(0.86))
    traveller(drawing, random, tone(1), heart, near(heart) + 18, 104)
    const here = hills(random, height * 0.95, 16, 260)
    drawGround(drawing, here, at(1), at(1))
    drawing.path(grass(random, here, width, 52), at(1))
  },
  village(place) {
    const { drawing, random, width, height, horizon, at, tone, mood, mist } = place
    drawMountains(place, horizon + 60, 300, 4, 0.1)
    drawMist(place, horizon + 30, 0.5)
    const snow = mood === moods.lanternSnow ? '#dfe8fa' : undefined
    for (const [nearness, level, size, count] of [
      [0.38, 0.66, 74, 5],
      [0.58, 0.76, 116, 4],
    ]) {
      const ground = hills(random, height * level, 34, 420)
      const colour = snow ? mix(at(nearness), snow, 0.5) : at(nearness)
      drawing.path(firs(random, ground, [-20, width + 20], [size * 0.9, size * 1.8], 0.8), at(nearness - 0.1))
      const homes: Point[] = []
      for (let index = 0; index < count; index++) {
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
      for (const chimney of homes) smoke(drawing, random, chimney, size * 0.8, lighter(mist, 0.3))
      drawGround(drawing, (x) => ground(x) + 8, colour, mist, 220)
    }
    drawForeground(place)
    if (!snow) return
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
      const edge: Ground = (at) =>
        height * 0.82 + Math.abs(at - side * width) * 0.75 - 120 + Math.sin(at / 17) * 9
      drawGround(drawing, edge, at(1), at(1))
    }
  },
  lighthouse(place) {
    const { drawing, random, width, height, horizon, at, tone, light } = place
    drawMountains(place, horizon + 26, 90, 4, 0.08)
    drawWater(place, horizon + 24)
    const side = light.x > width / 2 ? 0 : 1
    const x = width * (side ? random.between(0.66, 0.76) : random.between(0.24, 0.34))
    const crags = noise(random, 70, 5)
    const cliff: Ground = (at) =>
      height * 0.7 + Math.max(0, Math.abs(at - x) - 90) ** 1.25 * 0.62 + crags(at) * 62
    lighthouse(drawing, tone(0.75), x, cliff(x) + 4, random.between(300, 360), side ? -1 : 1)
    const keeper = x + (side ? 1 : -1) * 96
    house(drawing, random, tone(0.78), keeper, cliff(keeper) + 8, 92)
    drawGround(drawing, cliff, at(0.85), at(1), 260)
    drawing.path(grass(random, cliff, width, 16), at(0.85))
    drawMist(place, height * 0.9, 0.3)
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
      const crestX = width * (dune % 2 ? random.between(0.16, 0.42) : random.between(0.55, 0.84))
      const base = height * (0.66 + dune * 0.085)
      const waver = noise(random, 500, 2)
      const ground: Ground = (x) =>
        base - 74 * Math.exp(-(Math.abs((x - crestX) / 250) ** 1.5)) + waver(x) * 18
      const sand = mix(at(nearness), mood.light, 0.34 - dune * 0.07)
      drawGround(drawing, ground, sand, mist, 260)
      const edge = away > 0 ? width + 10 : -10
      const lee = along(ground, Math.min(crestX, edge), Math.max(crestX, edge))
      if (away < 0) lee.reverse()
      const crest = ground(crestX)
      const fold = `C${crestX + away * 190} ${base + 190} ${crestX - away * 130} ${crest + 120} ${crestX} ${crest}Z`
      const shade = drawing.vertical(crest, crest + 230, [
        [0, darker(sand, 0.36), 0.85],
        [1, darker(sand, 0.3), 0.2],
      ])
      drawing.path(`M${line(lee)}L${edge} ${height}${fold}`, shade)
      if (dune === 2) {
        for (const part of [0.12, 0.5, 0.88]) {
          const x = width * (part + random.between(-0.1, 0.1))
          if (random.chance(0.75))
            drawing.path(cactus(random, x, ground(x) + 6, random.between(54, 104)), at(0.86))
        }
      }
    }
    const standsAt = width * (light.x > width / 2 ? 0.3 : 0.7)
    const here: Ground = (x) => height * 0.95 - 52 * Math.exp(-(((x - standsAt) / 260) ** 2))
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
    skyline(drawing, random, horizon + 60, [240, 560], {
      colour: at(0.15),
      glint: mix(mood.glint, at(0.1), 0.4),
      awake: 0.24,
    })
    drawMist(place, horizon, 0.5)
    skyline(drawing, random, horizon + 170, [220, 520], { colour: at(0.45), glint: mood.glint, awake: 0.3 })
    neonSigns(drawing, random, signs, [horizon - 60, horizon + 170])
    for (let car = 0; car < 7; car++) {
      const [x, y, length] = [
        random.between(0, width),
        horizon + random.between(-260, 120),
        random.between(40, 150),
      ]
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
    const hill: Ground = (at) => height * 0.8 - Math.exp(-(((at - x) / 230) ** 2)) * 110
    hauntedHouse(drawing, random, tone(0.74), x, hill(x) + 12, random.between(290, 340))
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
    const [launchX, launchY] = [width * random.between(0.1, 0.35), horizon - random.between(260, 380)]
    const trail = drawing.linear(
      [launchX, launchY],
      [launchX - 60, horizon + 60],
      [
        [0, '#ffffff', 0.95],
        [0.3, mood.light, 0.5],
        [1, mood.light, 0],
      ],
    )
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
    const [x, top] = [width * ((mesa + random.between(0.1, 0.9)) / 3), base - tall * random.between(0.5, 1)]
    const half = random.between(28, 90)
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
    drawing.path(polygon(...edge(1), ...edge(-1).reverse()), fill)
    for (let layer = 0.14; layer < 0.55; layer += 0.13)
      drawing.stroke(`M${x - half} ${top + (base - top) * layer}h${half * 2}`, dark, 2, 'opacity="0.3"')
  }
  drawGround(drawing, () => base, mix(at(nearness + 0.1), mist, 0.2), mist, height * 0.2)
}

/** A roof terrace above the streets, and somebody on it. */
function drawRoof({ drawing, random, width, height, at, tone }: Place, x: number, isEmpty = false) {
  const roof = height * 0.915
  drawing.path(polygon([-5, roof], [width + 5, roof], [width + 5, height], [-5, height]), at(1))
  drawing.path(
    polygon([-5, roof - 9], [width + 5, roof - 9], [width + 5, roof + 3], [-5, roof + 3]),
    lighter(at(1), 0.07),
  )
  if (!isEmpty) traveller(drawing, random, tone(1), x, roof - 6, 100)
}

const GENRES_BY_NUMBER = 27

/** An id in UUID form has its genre by the number that its first two digits are. */
function genreOf(id: string, words: string[], random: Random) {
  const known = Object.keys(genres)
  const [, digits] = /^(?:cover-)?([0-9a-f]{2})[0-9a-f]{6}-(?:[0-9a-f]{4}-){3}[0-9a-f]{12}$/.exec(id) ?? []
  if (digits) return genres[known[parseInt(digits, 16) % GENRES_BY_NUMBER]]
  return genres[words.find((word) => Object.hasOwn(genres, word)) ?? random.pick(known)]
}

const sceneNames = Object.keys(scenes) as Scene[]
const sceneOf = (word: string) =>
  sceneNames.find((scene) => scene.toLowerCase() === word) ??
  (Object.hasOwn(otherWords, word) ? otherWords[word] : undefined)

/** The words of an id may name a genre, and a scene. Chance, always the same for an id, decides the rest. */
export function landscape(id: string, width = 768, height = 1024) {
  const random = seededRandom(id)
  const words = id.toLowerCase().split(/[^a-z]+/)
  const genre = genreOf(id, words, random)
  const scene = random.pick(genre.scenes)
  const mood = moods[random.pick(genre.moods)]
  const named = words.map(sceneOf).find(Boolean)
  return drawLandscape(random, named ?? scene, mood, width, height)
}

function drawLandscape(random: Random, scene: Scene, mood: Mood, width: number, height: number) {
  const drawing = new Drawing(width, height)
  const horizon = height * random.between(0.5, 0.56)
  const isHigh = mood.body !== 'sun'
  const light = {
    x: width * (random.chance(0.5) ? random.between(0.2, 0.36) : random.between(0.64, 0.8)),
    y: horizon * (isHigh ? random.between(0.3, 0.55) : random.between(0.6, 0.86)),
  }
  const mist = mix(mood.sky[3], mood.far, 0.25)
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
  if (mood === moods.emeraldNight || mood === moods.iceMoon)
    drawAurora(drawing, random, ['#5affc0', '#7ab8ff'], horizon)
  drawLight(drawing, random, mood, light)
  drawClouds(drawing, random, mood, light, horizon, mood.stars > 0.5 ? 4 : 9)
  scenes[scene](place)
  return drawing
}
