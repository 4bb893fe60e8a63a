import { tell } from './host'

/** Settings that the client keeps between games: it hands them over, and hears of every change. */
const handedKeys = [
  'hideButtonLabels',
  'show-context-warning',
  'lastStoryCardType',
  'storyCardFilters',
  'settingsSelectedTab',
  'settingsAdventureSelectedTab',
  'advancedSettings',
  'stickyTextInput',
  'settingsGameplaySelectedTab',
  'dynamicColor',
  'lastAction',
  'settingsDrawerOpened',
  'actionMode',
] as const

export type HandedKey = (typeof handedKeys)[number]

export const readText = (key: HandedKey) => localStorage.getItem(key) ?? ''

export const readRecord = <Value extends object>(key: HandedKey): Partial<Value> => {
  try {
    return Object(JSON.parse(readText(key)))
  } catch {
    return {}
  }
}

export function keep(key: HandedKey, value: string | boolean | object) {
  localStorage.setItem(key, typeof value === 'string' ? value : JSON.stringify(value))
  if (localStorage.getItem('webview-platform')) tell('AsyncStorageSet', { key, value })
}

/** A switch of the client's settings, and what holds until somebody turns it. */
const switches = {
  hideButtonLabels: false,
  stickyTextInput: false,
  dynamicColor: true,
  'show-context-warning': true,
}

export type Switch = keyof typeof switches

export const isOn = (key: Switch) => (readText(key) ? readText(key) === 'on' : switches[key])

export const turn = (key: Switch, on: boolean) => keep(key, on ? 'on' : 'off')

/** Everything that came with this opening, for whoever works on the hand-over. */
export const allHanded = () =>
  [
    ...handedKeys,
    'title',
    'imageUrl',
    'android-webview-safe-area-inset-top',
    'android-webview-safe-area-inset-bottom',
    'keyboardHeight',
    'webview-platform',
    'isTablet',
  ].map((key) => [key, localStorage.getItem(key)] as const)
