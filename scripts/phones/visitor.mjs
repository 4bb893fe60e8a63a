// What somebody does with the phone, and sees.
import { setTimeout as pause } from 'node:timers/promises'

import { callable } from './callable.mjs'
import * as fingers from './fingers.mjs'
import { isKeyboardOpen, type } from './keyboard.mjs'
import { requestsUnderway } from './network.mjs'
import * as screen from './screen.mjs'
import { pressOf, spoken } from './screenReader.mjs'
import { system } from './start.mjs'
import { startedBy } from './startedBy.mjs'
import { latestPage, say } from './webViews.mjs'

/** Once nothing has been asked or drawn for a while. */
export async function settled() {
  for (let quiet = 0, seen, tries = 0; quiet < 8 && tries < 600; tries++) {
    await pause(50)
    const now = screen.changesSoFar()
    const isBusy =
      requestsUnderway() > 0 || now !== seen || (screen.texts().length === 0 && !screen.hasWebView())
    quiet = isBusy ? 0 : quiet + 1
    seen = now
  }
}

async function waitFor(found, complaint, seconds = 30) {
  for (let tries = 0; tries < seconds * 20; tries++) {
    const answer = found()
    if (answer) return answer
    await pause(50)
  }
  throw new Error(`${complaint} among: ${screen.texts().join(' | ')}`)
}

/** By its name, and by what else is said of it, such as `{ checked: true }`. */
const see = (name, state) =>
  waitFor(() => screen.find(name, state), `Nothing is called "${name}" ${JSON.stringify(state ?? {})}`)

let hasLeft = false
export const leaveApp = () => void (hasLeft = true)

export const visitor = {
  see,
  seeOneOf: (...names) => waitFor(() => names.find((name) => screen.find(name)), `None is there of ${names}`),
  seeNoMore: (name, seconds) => waitFor(() => !screen.find(name), `"${name}" is still there`, seconds),
  /** Also once whatever moves has come to rest. */
  async seeStill(name) {
    await settled()
    if (!screen.find(name)) throw new Error(`"${name}" is gone`)
  },
  /** From a screen reader, which stops there. */
  hear: (name) => waitFor(() => spoken().includes(name), `A screen reader doesn't say "${name}"`),
  hearNoMore: (name) => waitFor(() => !spoken().includes(name), `A screen reader still says "${name}"`),
  async pressByReader(name) {
    const press = await waitFor(() => pressOf(name), `A screen reader finds no "${name}"`)
    await press()
  },
  press: async (name) => fingers.press(await see(name)),
  async tapTwice(name) {
    const found = await see(name)
    await fingers.press(found)
    await fingers.press(found)
  },
  drag: async (name, way) => fingers.drag(await see(name), way),
  scroll: async (name, distance) => fingers.scroll(await see(name), distance),
  /** An iPhone may offer a correction, and then insists on it. */
  async type(name, text, correction) {
    const field = await see(name)
    await fingers.press(field)
    const written = type(field, text, correction)
    await pause(100)
    return written
  },
  seeNoKeyboard: () => waitFor(() => !isKeyboardOpen(), 'The keyboard is still there'),
  async goBack() {
    if (system === 'android') callable.RCTDeviceEventEmitter().emit('hardwareBackPress')
    else await visitor.press('back')
    await settled()
    if (hasLeft) throw new Error('The way back leads out of the app')
  },
  /** The system takes down what shows the app while another one is in front. Its code goes on living. */
  async returnAfterLong() {
    const tellState = (state) =>
      callable.RCTDeviceEventEmitter().emit('appStateDidChange', { app_state: state })
    tellState('background')
    screen.takeDown()
    startedBy.view = null
    await pause(100)
    screen.show()
    tellState('active')
    await settled()
  },
  /** The page in the web view says that to the app. */
  sayInPage: (message) => say(latestPage(), message),
  /** The app has handed it that. */
  seeInPage: (key, value) =>
    waitFor(() => latestPage()?.storage.get(key) === value, `The page doesn't know ${key} as "${value}"`),
}
