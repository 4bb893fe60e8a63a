// Draws the icon font: one glyph for each name in icons.json, shown for the word "w_" + name.
/* eslint import/no-unresolved: off -- "npm run icons" installs these packages beside this file */
import { readFileSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import CanvasKitInit from 'canvaskit-wasm'
import svg2ttf from 'svg2ttf'
import svgpath from 'svgpath'

const require = createRequire(import.meta.url)
const icons = require('./icons.json')
const { Path, PathBuilder, PathOp, RRectXY, StrokeCap, StrokeJoin, XYWHRect } = await CanvasKitInit()

const EM = 1000
/** Drawings have a grid of 24 units and an empty margin of one, half of which is enough in a text. */
const SCALE = EM / 23
const STROKE = 2
/** Solid marks look bigger than line drawings of the same size. */
const SOLID_SIZE = 20
/** Half the height of the text faces' capitals: an icon within a sentence stands level with its words. */
const MIDDLE = 350
/** Icons stand this much above the middle of their line, because the kit's icon box sits 2 pixels low. */
const LIFT = 90
const ASCENT = EM / 2 + MIDDLE - LIFT

const folders = {
  lucide: 'lucide-static/icons/',
  'simple-icons': 'simple-icons/icons/',
  drawings: './drawings/',
}

function readDrawing(source) {
  const [set, name] = source.split('/')
  const svg = readFileSync(require.resolve(`${folders[set]}${name}.svg`), 'utf8')
  const shapes = [...svg.matchAll(/<(path|circle|line|rect)\s([^>]*)>/g)].map(([, tag, text]) => ({
    tag,
    ...Object.fromEntries([...text.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, key, value]) => [key, value])),
  }))
  return { shapes, isSolid: !svg.includes('fill="none"') }
}

function toPath({ tag, d, ...attributes }) {
  if (tag === 'path') return Path.MakeFromSVGString(d)
  const number = (key) => Number(attributes[key] ?? 0)
  const path = new PathBuilder()
  if (tag === 'circle') path.addCircle(number('cx'), number('cy'), number('r'))
  if (tag === 'line') path.moveTo(number('x1'), number('y1')).lineTo(number('x2'), number('y2'))
  if (tag === 'rect') {
    const box = XYWHRect(number('x'), number('y'), number('width'), number('height'))
    path.addRRect(RRectXY(box, number('rx'), number('rx')))
  }
  return path.detachAndDelete()
}

/**
 * Joins overlapping paths. The result fills by the even-odd rule, but a font fills by direction: outlines
 * within an odd number of others are holes and have to run the other way round.
 */
function union(paths) {
  const joined = paths.reduce(
    (all, path) => Path.MakeFromOp(all, path, PathOp.Union),
    new PathBuilder().detach(),
  )
  const contours = joined.toSVGString().match(/M[^M]+/g)
  const areas = contours.map((contour) => Path.MakeFromSVGString(contour))
  const directed = contours.map((contour, index) => {
    const { segments } = svgpath(contour)
    const [x, y] = segments[segments.length >> 1].slice(-2)
    const isHole = areas.filter((area, other) => other !== index && area.contains(x, y)).length % 2 === 1
    return runsClockwise(segments) === isHole ? reversed(segments) : segments
  })
  return directed.flat(2).join(' ')
}

const pointsOf = (segments) =>
  segments.filter(([command]) => command !== 'Z').map((segment) => segment.slice(-2))

function runsClockwise(segments) {
  const points = pointsOf(segments)
  return points.reduce((sum, [x, y], i) => sum + points.at(i - 1)[0] * y - x * points.at(i - 1)[1], 0) > 0
}

function reversed(segments) {
  const points = pointsOf(segments)
  const back = points.slice(1).map((_, i) => {
    const [command, ...numbers] = segments[i + 1]
    const [x1, y1, x2, y2] = numbers.slice(0, -2)
    const handles = command === 'C' ? [x2, y2, x1, y1] : command === 'Q' ? [x1, y1] : []
    return [command, ...handles, ...points[i]]
  })
  return [['M', ...points.at(-1)], ...back.reverse(), ['Z']]
}

/** The outline of a drawing in font units, y pointing up. */
function outline(source) {
  const { shapes, isSolid } = readDrawing(source)
  if (isSolid) {
    const mark = union(shapes.map(toPath))
    const [left, top, right, bottom] = Path.MakeFromSVGString(mark).computeTightBounds()
    const size = Math.max(right - left, bottom - top)
    return place(mark, (left + right) / 2, (top + bottom) / 2, (SCALE * SOLID_SIZE) / size)
  }
  const pen = { width: STROKE, cap: StrokeCap.Round, join: StrokeJoin.Round }
  const strokes = shapes.map((shape) => toPath(shape).makeStroked(pen))
  const fills = shapes.filter((shape) => shape.fill).map(toPath)
  return place(union([...strokes, ...fills]), 12, 12, SCALE)
}

const place = (path, centreX, centreY, scale) =>
  svgpath(path)
    .translate(-centreX, -centreY)
    .scale(scale, -scale)
    .translate(EM / 2, MIDDLE)
    .round(1)
    .toString()

function svgFont() {
  const glyphs = Object.entries(icons).map(
    ([name, source]) => `<glyph glyph-name="${name}" unicode="w_${name}" d="${outline(source)}"/>`,
  )
  // The letters of the names are blank. Equal glyphs become one, which tells letters apart by their width
  // and makes capitals work too: text within an upper-case label arrives as "W_ADD".
  const letters = [...'_abcdefghijklmnopqrstuvwxyz0123456789'].flatMap((letter, index) =>
    [...new Set([letter, letter.toUpperCase()])].map(
      (character) => `<glyph unicode="${character}" horiz-adv-x="${index + 1}" d=""/>`,
    ),
  )
  return `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="AmbrelIcons-Regular" horiz-adv-x="${EM}">
    <font-face font-family="AmbrelIcons" units-per-em="${EM}" ascent="${ASCENT}" descent="${ASCENT - EM}"/>
    ${letters.join('')}${glyphs.join('')}</font></defs></svg>`
}

/** Edits tables of a font file in place and brings the checksums up to date. */
function editTables(font, edits) {
  const view = new DataView(font.buffer, font.byteOffset, font.byteLength)
  const sum = (start, length) => {
    let total = 0
    for (let at = start; at < start + length; at += 4) total = (total + view.getUint32(at)) >>> 0
    return total
  }
  let head = 0
  for (let record = 12; record < 12 + 16 * view.getUint16(4); record += 16) {
    const tag = String.fromCharCode(...font.subarray(record, record + 4))
    const [offset, length] = [view.getUint32(record + 8), view.getUint32(record + 12)]
    if (tag === 'head') head = offset
    if (!edits[tag]) continue
    edits[tag](new DataView(font.buffer, font.byteOffset + offset, length))
    view.setUint32(record + 4, sum(offset, length))
  }
  view.setUint32(head + 8, 0)
  view.setUint32(head + 8, 0xb1b0afba - sum(0, font.byteLength))
}

const font = svg2ttf(svgFont(), {
  ts: 0,
  description: 'Icons of the Quillmere client',
  url: 'https://lucide.dev',
  copyright: 'Lucide Icons and Contributors (ISC), Simple Icons (CC0)',
}).buffer

editTables(font, {
  // Letter spacing switches the feature "liga" off, never "ccmp".
  GSUB: (table) => {
    const featureList = table.getUint16(6)
    for (const [index, letter] of [...'ccmp'].entries())
      table.setUint8(featureList + 2 + index, letter.charCodeAt(0))
  },
  // A line gap would push icons off the middle where a text has no line height of its own.
  'OS/2': (table) => table.setInt16(72, 0),
})
const file = new URL('../../assets/fonts/AmbrelIcons-Regular.ttf', import.meta.url)
writeFileSync(file, font)
console.log(`${Object.keys(icons).length} icons, ${font.length} bytes`)
