import { deviceStore, getText, remember } from '../../foundation/store/deviceStore'
import { gameDisplayState } from './gameDisplayState'

const warnOf = (what: string) => (error: unknown) => {
  console.warn(`${what} failed:`, error)
  return null
}

/** As it was written: a story may be called 1984, or "Home" with its quotes. */
const readText = (key: string) => getText(key).catch(warnOf(`Reading ${key}`))

/** Takes over the title and the cover that the way to the story left for it. */
export async function loadTitleAndCover() {
  const [title, imageUrl] = await Promise.all([readText('title'), readText('imageUrl')])
  gameDisplayState.setState({ gameTitle: title || 'Quillmere', gameImageUrl: imageUrl ?? '' })
}

const toggles = { stickyTextInput: 'off', dynamicColor: 'on', hideButtonLabels: 'off' } as const

/** Takes over a choice of how stories are shown. One that was never made is stored as it starts. */
async function loadToggle(name: keyof typeof toggles) {
  const stored = await deviceStore.getItem(name)
  if (stored === null) void remember(name, toggles[name])
  gameDisplayState.setState({ [name]: (stored ?? toggles[name]) === 'on' })
}

export async function loadToggles() {
  const names = Object.keys(toggles) as (keyof typeof toggles)[]
  await Promise.all(names.map((name) => loadToggle(name).catch(warnOf(`Reading ${name}`))))
}
