// Draws the splash pictures and the app's icons: the quill that writes on the mere, as a night engraving.
/* eslint import/no-unresolved: off, import/no-named-as-default-member: off -- "npm run icons" installs opentype.js
   beside this file, which exports one object */
import { Buffer } from 'node:buffer'
import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import opentype from 'opentype.js'
import sharp from 'sharp'

import { barbs, NIB, shapesIn } from './quill.mjs'

const GROUND = '#181819'
const GOLD = '#F8AE2C'
const root = new URL('../../', import.meta.url)
const read = (path) => readFileSync(new URL(path, root))

const [leftVane, rightVane, ripple] = shapesIn(read('scripts/icons/drawings/quillmere.svg').toString())

/** A number from 0 to 1 for each pair of whole numbers, the same at every run. */
function chance(i, j) {
  const value = Math.sin(i * 127.1 + j * 311.7) * 43758.5453
  return value - Math.floor(value)
}

/** Smooth noise from 0 to 1. */
function noise(x, y = 0) {
  const [i, j] = [Math.floor(x), Math.floor(y)]
  const ease = (t) => t * t * (3 - 2 * t)
  const [u, v] = [ease(x - i), ease(y - j)]
  const top = chance(i, j) * (1 - u) + chance(i + 1, j) * u
  const bottom = chance(i, j + 1) * (1 - u) + chance(i + 1, j + 1) * u
  return top * (1 - v) + bottom * v
}

/** An engraver's line: it swells where the picture is light and ends where it is dark. */
function engrave(points, widthAt) {
  const runs = [[]]
  for (const [x, y] of points) {
    const half = widthAt(x, y) / 2
    if (half > 0.25) runs.at(-1).push([x, y, half])
    else if (runs.at(-1).length) runs.push([])
  }
  return runs
    .filter((run) => run.length > 1)
    .map((run) => {
      const above = run.map(([x, y, half]) => `${x.toFixed(1)} ${(y - half).toFixed(1)}`)
      const below = run.map(([x, y, half]) => `${x.toFixed(1)} ${(y + half).toFixed(1)}`).reverse()
      return `M${above.join('L')}L${below.join('L')}Z`
    })
    .join('')
}

const along = (from, to, step) =>
  Array.from({ length: Math.ceil((to - from) / step) + 1 }, (_, i) => from + i * step)

/** A night sky of level lines, lighter where the quill glows and where clouds drift. */
function sky({ width, nib, unit, horizon }) {
  const glow = (x, y) => Math.exp(-Math.hypot(x - nib.x - unit * 0.2, y - nib.y + unit * 0.5) / (unit * 0.62))
  const tone = (x, y) => {
    const cloud = Math.max(0, noise(x / 420 + 3, y / 60) - 0.45)
    return Math.min(0.62, glow(x, y) * 0.75 + cloud * 0.35 + 0.04)
  }
  const lines = along(0, horizon, 9).map((y) =>
    along(0, width, 8).map((x) => [x, y + 5 * noise(x / 260, y / 90)]),
  )
  return lines.map((line) => engrave(line, (x, y) => 9 * tone(x, y))).join('')
}

function stars({ width, horizon }) {
  return along(1, 130, 1)
    .map((star) => {
      const [x, y] = [chance(star, 1) * width, chance(star, 2) ** 1.3 * horizon * 0.9]
      if (star % 13 === 0) return sparkle(x, y, 13 + 9 * chance(star, 4))
      return `<circle cx="${x}" cy="${y}" r="${1.5 + 4 * chance(star, 3) ** 5}"/>`
    })
    .join('')
}

const sparkle = (x, y, r) =>
  `<path d="M${x} ${y - r}Q${x} ${y} ${x + r} ${y}Q${x} ${y} ${x} ${y + r}Q${x} ${y} ${x - r} ${y}Q${x} ${y} ${x} ${y - r}Z"/>`

/** A range of mountains that opens behind the quill; the slopes that face it are hatched. */
function ridge({ width, nib, unit, horizon }, { rise, rough, shade, ink, seed }) {
  const top = (x) => {
    const valley = 0.25 + 0.75 * Math.min(1, Math.abs(x - nib.x) / (unit * 1.1))
    const peaks = 0.5 * noise(x / rough, seed) + 0.2 * noise(x / (rough / 4), seed)
    return horizon - unit * rise * valley * (0.35 + peaks + 0.07 * noise(x / 14, seed))
  }
  const crest = along(0, width, 6).map((x) => `${x} ${top(x).toFixed(1)}`)
  const hatching = along(0, width, 7).map((x) => {
    const y = top(x)
    const towardsQuill = Math.sign(nib.x - x)
    const isLit = towardsQuill === Math.sign(top(x + 14) - top(x - 14))
    const length = (horizon - y) * (isLit ? 0.35 + 0.55 * noise(x / 30, seed + 7) : 0.12)
    const foot = x + 0.22 * towardsQuill * length
    return `M${x - 1.7} ${y.toFixed(1)}h3.4L${foot.toFixed(1)} ${(y + length).toFixed(1)}Z`
  })
  return `<path d="M0 ${horizon + 6}L${crest.join('L')}L${width} ${horizon + 6}Z" fill="${shade}"/>
    <path d="${hatching.join('')}" fill="${ink}"/>`
}

/** The mere: rings around the nib, a path of light towards us, and still water where `calm` wants it. */
function water({ width, height, nib, unit, calm, horizon }) {
  const tone = (x, y) => {
    const [dx, dy] = [x - nib.x, (y - nib.y) * 3.1]
    const distance = Math.hypot(dx, dy) / unit
    const rings = Math.max(0, Math.cos(distance * 21)) * Math.exp(-distance * 1.05)
    const path = Math.exp(-((dx / (unit * (0.2 + (y - horizon) / height))) ** 2)) * noise(x / 34, y / 5)
    const shimmer = Math.max(0, noise(x / 120, y / 7 + 40) - 0.62)
    const fromCalm = ((x - calm.x) / calm.rx) ** 2 + ((y - calm.y) / calm.ry) ** 2
    return Math.min(0.7, rings * 0.85 + path * 0.3 + shimmer * 0.5) * (1 - Math.exp(-(fromCalm ** 2)))
  }
  let lines = ''
  for (let y = horizon + 6, spacing = 5; y < height; y += spacing, spacing = Math.min(14, spacing * 1.035)) {
    const line = along(0, width, 7).map((x) => [x, y])
    lines += engrave(line, (x) => spacing * tone(x, y))
  }
  return lines
}

/** A cottage on the far shore, with a light in its window and on the water. */
const cottage = `<path d="M-24 5V-13L-29 -11L-14 -30H8V-38H14V-30L29 -11L24 -13V5Z" fill="#0b0c0c"/>
  <path d="M-9 -9h7v9h-7zM6 -9h7v9h-7z" fill="#ffc765"/>
  <path d="M-12 11h24v1.6h-24zM-8 18h20v1.6h-20zM-10 27h14v1.6h-14zM-3 37h12v1.6h-12z" fill="#c98f30"/>`

/** Reeds on both sides of the near shore. */
function reeds({ width, height, unit }) {
  return along(1, 64, 1)
    .map((reed) => {
      const side = reed % 2 ? 1 : -1
      const edge = chance(reed, 11) ** 1.6
      const x = width / 2 + side * (width / 2 + 20 - edge * unit * 0.62)
      const tall = unit * (0.35 + 0.75 * chance(reed, 12)) * (1 - 0.55 * edge)
      const [tipX, tipY] = [x - side * tall * (0.05 + 0.4 * chance(reed, 13) ** 2), height - tall]
      const bend = `${x} ${height - tall * 0.6}`
      const blade = `<path d="M${x - 6} ${height}Q${bend} ${tipX} ${tipY}Q${bend} ${x + 6} ${height}Z"/>`
      return `<g fill="${['#2a3137', '#3b454e', '#0f1011'][reed % 3]}">${blade}</g>`
    })
    .join('')
}

const farRidge = { rise: 0.66, rough: 330, shade: '#1a1c1e', ink: '#4a545d', seed: 5 }
const nearRidge = { rise: 0.36, rough: 210, shade: '#141516', ink: '#343c44', seed: 21 }

/**
 * The night over the mere. `unit` is the size of the quill, `nib` the place where it touches the water, and
 * `calm` the ellipse that stays dark for the name and the loading bar.
 */
function landscape(frame) {
  const { nib, unit } = frame
  const horizon = nib.y - unit * 0.16
  const scene = { ...frame, horizon }
  return `<radialGradient id="light" gradientUnits="userSpaceOnUse" cx="${nib.x}" cy="${nib.y - unit * 0.3}" r="${unit * 2.2}">
      <stop offset="0" stop-color="#d99a34"/><stop offset=".3" stop-color="#8a7350"/>
      <stop offset=".7" stop-color="#4d5a65"/><stop offset="1" stop-color="#37414a"/>
    </radialGradient>
    <path d="${sky(scene)}" fill="url(#light)"/>
    <g fill="#f1e3c4">${stars(scene)}</g>
    ${ridge(scene, farRidge)}${ridge(scene, nearRidge)}
    <path d="${water(scene)}" fill="url(#light)"/>
    <g transform="translate(${nib.x - unit * 0.68} ${horizon}) scale(${unit / 580})">${cottage}</g>
    ${reeds(scene)}`
}

const quill = ({ nib, unit }) =>
  `<g transform="translate(${nib.x} ${nib.y}) scale(${unit / 24}) translate(${-NIB.x} ${-NIB.y})">
    <clipPath id="vanes"><path d="${leftVane}"/><path d="${rightVane}"/></clipPath>
    <path d="${leftVane}${rightVane}" fill="${GOLD}"/>
    <path d="${barbs()}" clip-path="url(#vanes)" fill="none" stroke="#7a4f12" stroke-width=".1"/></g>`

const serif = opentype.parse(new Uint8Array(read('assets/fonts/IBMPlexSerif-Medium.ttf')).buffer)

function wordmark(centre, baseline) {
  const [text, size] = ['Quillmere', 150]
  const x = centre - serif.getAdvanceWidth(text, size) / 2
  return `<path d="${serif.getPath(text, x, baseline, size).toPathData(1)}" fill="#fff"/>`
}

const render = (width, height, drawing) =>
  sharp(
    Buffer.from(
      `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${drawing}</svg>`,
    ),
  )

const ground = (corner = 0) => `<rect width="100%" height="100%" rx="${corner}" fill="${GROUND}"/>`

async function save(image, file) {
  const { size } = await image.toFile(fileURLToPath(new URL(file, root)))
  console.log(file, `${Math.round(size / 1024)} KB`)
}

function splash({ baseline, ...frame }) {
  const { width, height } = frame
  const drawing = [ground(), landscape(frame), quill(frame), wordmark(width / 2, baseline)]
  return render(width, height, drawing.join('')).png({ palette: true, dither: 0, effort: 10 })
}

/** Puts a drawing on the quill's grid of 24 units into the middle of a square, enlarged to `share` of it. */
const centred = (side, share, [x, y], drawing) =>
  `<g transform="translate(${side / 2} ${side / 2}) scale(${(side * share) / 24}) translate(${-x} ${-y})">${drawing}</g>`

const emblem = `<path d="${ripple}" fill="${GOLD}"/>
  <ellipse cx="8.1" cy="20.5" rx="11.6" ry="4.4" fill="none" stroke="${GOLD}" stroke-width=".5" opacity=".4"/>
  ${quill({ nib: NIB, unit: 24 })}`
const plainMark = (colour) => `<path d="${leftVane}${rightVane}${ripple}" fill="${colour}"/>`

// A window less than 700 wide shows the first picture, any other the second. Both fill it, so their edges
// are cut off, and at first they are enlarged by a quarter. The loading bar lies in the calm water.
const phone = {
  width: 1290,
  height: 2796,
  unit: 580,
  nib: { x: 585, y: 1170 },
  calm: { x: 645, y: 1590, rx: 560, ry: 260 },
  baseline: 1490,
}
const tablet = {
  width: 2048,
  height: 2048,
  unit: 440,
  nib: { x: 984, y: 915 },
  calm: { x: 1024, y: 1290, rx: 640, ry: 290 },
  baseline: 1165,
}
await save(splash(phone), 'app/src/provider/loading/splash.png')
await save(splash(tablet), 'app/src/provider/loading/splash-ipad.png')
await save(
  render(1024, 1024, ground() + centred(1024, 0.76, [9.8, 12.8], emblem))
    .removeAlpha()
    .png(),
  'assets/icon.png',
)
await save(render(1024, 1024, centred(1024, 0.44, [9.8, 12.8], emblem)).png(), 'assets/adaptive-icon.png')
await save(
  render(96, 96, ground(20) + centred(96, 0.84, [11.6, 12], plainMark(GOLD))).png(),
  'assets/favicon.png',
)
// Android draws a message's icon in one colour, wherever the picture isn't clear.
await save(render(96, 96, centred(96, 0.9, [11.6, 12], plainMark('#fff'))).png(), 'assets/push-icon.png')
