// A snapshot of a phone's page for a browser: each layer (layers.mjs) becomes a box of its own, all side by side.
import { readFileSync, readdirSync } from 'node:fs'
import { extname } from 'node:path'

import { createElement } from 'react'
import { renderToStaticMarkup } from 'react-dom/server'

/** React Native's colours begin with how solid they are. */
function css(color) {
  if (color == null) return undefined
  const digits = (color >>> 0).toString(16).padStart(8, '0')
  return `#${digits.slice(2)}${digits.slice(0, 2)}`
}

function gradient({ type, direction, colorStops }) {
  const stops = colorStops.map(({ color, position }) => `${css(color)} ${position ?? ''}`)
  if (type === 'radial-gradient') return `radial-gradient(${stops})`
  return `linear-gradient(${direction.type === 'angle' ? `${direction.value}deg` : direction.value}, ${stops})`
}

const shadow = ({ offsetX, offsetY, blurRadius = 0, spreadDistance = 0, color, inset }) =>
  `${inset ? 'inset' : ''} ${offsetX}px ${offsetY}px ${blurRadius}px ${spreadDistance}px ${css(color)}`

/** Whatever is called as in a browser. */
const ownStyle = (props) =>
  Object.fromEntries(
    Object.entries(props)
      .filter(([name, value]) => /^(background|border|outline|padding)/.test(name) && value != null)
      .map(([name, value]) => [name, name.endsWith('Color') ? css(value) : value]),
  )

const textNames = ['fontFamily', 'fontSize', 'letterSpacing', 'textDecorationLine', 'textTransform']
const textStyle = (style) => ({
  ...Object.fromEntries(textNames.map((name) => [name, style[name]])),
  color: css(style.color),
})

function line({ pieces, height, isCut }, key) {
  const style = {
    // A browser brings the text onto the middle of the line's own font.
    ...textStyle(pieces[0]?.style ?? {}),
    ...{ height, lineHeight: `${height}px` },
    ...(isCut && { overflow: 'hidden', textOverflow: 'ellipsis' }),
  }
  return createElement(
    'div',
    { key, style },
    pieces.map(({ text, style }, key) => createElement('span', { key, style: textStyle(style) }, text)),
  )
}

/** The app's own pictures are called "assets_images_name" on Android, "file://assets/assets/images/name@3x.png" on iPhones. */
const nameOf = (address) =>
  address
    .replace(/^file:..assets.|(@\dx)?\.\w+$/g, '')
    .replace(/\W/g, '_')
    .toLowerCase()
const files = readdirSync('assets', { recursive: true }).map((file) => `assets/${file}`)

function addressOf(source) {
  const address = [source].flat()[0]?.uri ?? ''
  const file = files.find((each) => extname(each) && nameOf(each) === nameOf(address))
  return file ? `data:image;base64,${readFileSync(file, 'base64')}` : address
}

const picture = ({ source, contentFit, resizeMode, tintColor, blurRadius }) =>
  createElement('img', {
    src: addressOf(source),
    style: {
      width: '100%',
      height: '100%',
      objectFit: contentFit ?? resizeMode ?? 'cover',
      borderRadius: 'inherit',
      filter: blurRadius && `blur(${blurRadius}px)`,
    },
  })

/** How much of a box isn't seen at its edges. Only what fills the view that clips it has round corners from there. */
function clipOf({ left, top, width, height, scale }, clip) {
  const hidden = [clip.top - top, left + width - clip.right, top + height - clip.bottom, clip.left - left]
  const round = hidden.every((distance) => distance >= 0) ? (clip.radius ?? 0) : 0
  return `inset(${hidden.map((distance) => `${Math.max(distance / scale, 0)}px`).join(' ')} round ${round}px)`
}

function box({ isField, props, place, clip, opacity, lines, pushed }, key) {
  const { left, top, scale } = place
  const style = {
    ...{ position: 'absolute', boxSizing: 'border-box', left, top, opacity },
    ...{ width: place.width / scale, height: place.height / scale },
    ...{ transform: `scale(${scale})`, transformOrigin: '0 0', borderWidth: 0, borderStyle: 'solid' },
    ...ownStyle(props),
    backgroundImage: props.experimental_backgroundImage?.map(gradient).join(),
    boxShadow: props.boxShadow?.map(shadow).join(),
    clipPath: clipOf(place, clip),
    textAlign: props.textAlign,
    alignContent: isField && !props.multiline ? 'center' : undefined,
    overflow: isField ? 'hidden' : undefined,
  }
  const text = lines && createElement('div', { style: { marginTop: -pushed } }, lines.map(line))
  return createElement('div', { key, style }, text, props.source && picture(props))
}

/** Only the room that it takes. */
const keyboard = (height) => ({
  position: 'absolute',
  left: 0,
  right: 0,
  bottom: 0,
  height,
  background: '#555b',
})

export function htmlOf({ layers, frame, faces, keyboardHeight }) {
  const face = ([name, file]) =>
    `@font-face { font-family: ${name}; src: url(data:font/ttf;base64,${readFileSync(file, 'base64')}) }`
  return `<!doctype html>
<style>
  ${faces.map(face).join('\n')}
  body { margin: 0; width: ${frame.width}px; height: ${frame.height}px; overflow: hidden; position: relative; white-space: pre; isolation: isolate }
</style>
${renderToStaticMarkup([...layers.map(box), createElement('div', { key: 'keyboard', style: keyboard(keyboardHeight) })])}`
}
