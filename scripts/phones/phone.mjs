// One start of the app as on a phone: none of a browser's objects and none of Node's, only the language and what a system
// hands in. Each visit (visits.mjs) has a process of its own.
import { readFileSync } from 'node:fs'
import process from 'node:process'
import { runInNewContext, runInThisContext } from 'node:vm'

import { callable } from './callable.mjs'
import { now, PhoneDate, setImmediate } from './clock.mjs'
import { isTypingHidden, keyboardHeight } from './input/keyboard.mjs'
import { heard, spoken } from './input/screenReader.mjs'
import { reanimatedModule } from './interface/reanimated.mjs'
import { expoClasses, expoModules, expoViewConfig } from './modules/expo.mjs'
import { filesLeft } from './modules/files.mjs'
import { leaveForeground } from './modules/foreground.mjs'
import { isNetworkLost } from './modules/network.mjs'
import { reactNativeModules, storageLeft } from './modules/reactNative.mjs'
import { timers } from './modules/timers.mjs'
import { layers } from './page/layers.mjs'
import { takeSnapshot } from './page/snapshot.mjs'
import { unreadable } from './page/unreadable.mjs'
import { bundle, isDrawn, isSecondRun, linked, settings, visit } from './thisPhone.mjs'
import * as screen from './views/screen.mjs'
import { leaveApp, settled, visitor } from './visitor.mjs'
import { visitOf } from './visits.mjs'

const { message, update, act, actLater, isCalm } = visitOf(visit)

const faults = new Set()
/** What it took until there was something to read. */
let start

/** What libraries say of the stand-ins, not of the app. */
const isAboutUs = (text) => /getViewManagerConfig\('(RNCMaskedView|getConstants)'\)/.test(text)
/** The app may say that it has no network while it has none. */
const isOfLoss = (text) => isNetworkLost() && /can't be reached|connection was lost/.test(text)
const report = ({ message, stack = [] }) => {
  const callers = stack.slice(0, 4).map(({ methodName }) => methodName)
  if (!isAboutUs(message) && !isOfLoss(message))
    faults.add(`${message.split('\n\n')[0]} (${callers.join(' < ')})`)
}
process.on('uncaughtException', (error) => faults.add(error?.stack ?? String(error)))
process.on('unhandledRejection', (error) => faults.add(error?.stack ?? String(error)))

/** What Node and a phone's engine both have beside the language. */
const shared = [
  ...['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'setImmediate', 'clearImmediate'],
  ...['queueMicrotask', 'TextEncoder', 'atob', 'btoa'],
]

function forgetNode() {
  const known = new Set([...runInNewContext('Object.getOwnPropertyNames(globalThis)'), ...shared])
  for (const name of Object.getOwnPropertyNames(globalThis)) {
    if (!known.has(name) || name === 'WebAssembly') delete globalThis[name]
  }
}

const schedule = (_, task) => {
  const scheduled = { task }
  const run = () => {
    const next = scheduled.task?.(false)
    if (typeof next === 'function') {
      scheduled.task = next
      setImmediate(run)
    }
  }
  setImmediate(run)
  return scheduled
}

function becomePhone() {
  const modules = reactNativeModules({ report, leaveApp })
  Object.assign(globalThis, {
    ...timers,
    Date: PhoneDate,
    performance: { now },
    nativePerformanceNow: now,
    nativeLoggingHook() {},
    nativeModuleProxy: modules,
    __turboModuleProxy: (name) => modules[name],
    nativeFabricUIManager: screen.fabric,
    nativeRuntimeScheduler: {
      unstable_now: now,
      unstable_scheduleCallback: schedule,
      unstable_cancelCallback: (scheduled) => void (scheduled.task = undefined),
      unstable_shouldYield: () => false,
      unstable_requestPaint() {},
      unstable_getCurrentPriorityLevel: () => 3,
      unstable_ImmediatePriority: 1,
      unstable_UserBlockingPriority: 2,
      unstable_NormalPriority: 3,
      unstable_LowPriority: 4,
      unstable_IdlePriority: 5,
    },
    HermesInternal: {
      hasPromise: () => true,
      useEngineQueue: () => true,
      getRuntimeProperties: () => ({}),
      enablePromiseRejectionTracker() {},
    },
    // "Reduce Motion" is on.
    _REANIMATED_IS_REDUCED_MOTION: isCalm,
    RN$Bridgeless: true,
    RN$enableMicrotasksInReact: true,
    RN$registerCallableModule: (name, make) => (callable[name] = make),
    RN$hasHandledFatalException: () => false,
    __reanimatedModuleProxy: reanimatedModule,
    expo: {
      ...expoClasses,
      modules: expoModules({ message, update, linked, settings }),
      getViewConfig: () => expoViewConfig,
      uuidv4: () => 'made-up',
      uuidv5: () => 'made-up',
      installOnUIRuntime() {},
    },
  })
}

function startApp() {
  const code = readFileSync(bundle, 'utf8')
  const counting = code.replace(/function loadModuleImplementation\(.*\{/, '$& modulesRun += 1')

  const processorTime = () => process.cpuUsage().user / 1000
  const began = processorTime()
  globalThis.modulesRun = 0
  screen.whenReadable(() => {
    start = { modules: globalThis.modulesRun, milliseconds: processorTime() - began }
  })
  runInThisContext(counting, { filename: 'app.js' })
  screen.show()
}

const snapshots = []

/** At the end of each visit, and whenever one asks for it. */
async function look(name = isSecondRun ? 'later' : '') {
  await settled().catch(({ message }) => faults.add(message))
  const texts = screen.texts()
  if (texts.includes('Oops!')) faults.add(`An error page: ${texts.join(' | ')}`)
  if (spoken().includes(''))
    faults.add(`A screen reader stops where it has nothing to say: ${spoken().join(' | ')}`)
  // A glyph within a text is a name that the icons' font draws.
  const icon = heard().find((text) => /\bw_[a-z]/.test(text))
  if (icon) faults.add(`A screen reader names an icon: ${icon}`)
  for (const fault of unreadable()) faults.add(fault)
  if (layers().some(({ view }) => view.props.accessibilityLabel === 'Splash Screen'))
    faults.add('The splash still lies over the page')
  if (isTypingHidden()) faults.add('Nobody sees the line that they type in')
  if (texts.length === 0 && !screen.hasWebView()) faults.add('Nothing is on the screen')
  if (isDrawn) snapshots.push({ name, ...takeSnapshot(keyboardHeight()) })
}

async function goThrough() {
  startApp()
  try {
    await settled()
    await (isSecondRun ? actLater : act)?.({ ...visitor, look })
  } finally {
    await look()
  }
}

forgetNode()
becomePhone()
await goThrough().catch((error) => faults.add(error.stack))

/** The phone ends the app as soon as another one is in front. */
async function endInBackground() {
  await leaveForeground()
  return { kept: storageLeft(), files: filesLeft(), isSecondRun: true }
}
const left = actLater && !isSecondRun ? await endInBackground() : undefined
const outcome = { faults: [...faults], start, snapshots, left }
if (process.send) await new Promise((done) => process.send(outcome, done))
else process.stdout.write(`${[...faults].join('\n')}\n${screen.texts().join(' | ')}\n`)
process.exit()
