// The interface's thread. What moves on a phone is moved there, by functions of the app that run beside the rest of its code: in
// a realm of their own, which knows nothing but the language, what the worklets' library brings along, and what stands here.
import { performance } from 'node:perf_hooks'
import { setImmediate, setTimeout } from 'node:timers'
import { createContext, runInContext } from 'node:vm'

import { standIn } from '../standIn.mjs'
import * as parcels from './parcels.mjs'
import { handleOf, parcelOf } from './parcels.mjs'

const app = globalThis
const context = createContext()
const thread = runInContext('globalThis', context)

/** The library's number for this thread. */
const threadId = 2

const run = (parcel, ...values) => parcel.open(thread)(...values)

function schedule(tasks) {
  setImmediate(() => {
    for (const task of tasks) run(task)
    thread.__callMicrotasks()
  })
}

/** From outside, with values that are copied. */
export function tellThread(listener, ...values) {
  run(parcelOf(listener), ...values.map((value) => thread.JSON.parse(JSON.stringify(value))))
  thread.__callMicrotasks()
}

const runAtOnce = (task) => parcelOf(run(parcelOf(task))).open(app)

/**
 * The native half of the worklets' library, for one of the two realms. It has more to offer, for kinds of values that the app
 * keeps to itself so far.
 */
function workletsFor(realm) {
  function packing(pack) {
    return (...facts) => handleOf(pack(...facts), realm)
  }
  const isWorklet = (value) => value.__workletHash !== undefined || value.__init !== undefined
  return {
    createSerializableUndefined: packing(() => parcels.plain(undefined)),
    createSerializableNull: packing(() => parcels.plain(null)),
    createSerializableBoolean: packing(parcels.plain),
    createSerializableNumber: packing(parcels.plain),
    createSerializableString: packing(parcels.plain),
    createSerializableHostObject: packing(parcels.plain),
    createSerializableArray: packing(parcels.list),
    createSerializableSet: packing(parcels.set),
    createSerializableObject: packing(parcels.record),
    createSerializableRegExp: packing(parcels.pattern),
    createSerializableError: packing(parcels.failure),
    createSerializableWorklet: packing(parcels.unpacked),
    createSerializableInitializer: packing(parcels.unpacked),
    createSerializableNonWorkletFunction: packing((run) => parcels.resident(run, realm)),
    createSerializableLEGACY: packing((value) => {
      if (typeof value === 'function') throw new Error(`${value.name} can't leave the interface's thread`)
      return isWorklet(value) ? parcels.unpacked(value) : parcels.record(value)
    }),
    createShareable: packing((hostId, initial, isAtOnce, decorateHost, decorateGuest) =>
      parcels.shared({
        host: thread,
        hostId,
        initial: parcelOf(initial),
        decorateHost: parcelOf(decorateHost),
        decorateGuest: parcelOf(decorateGuest),
      }),
    ),
    scheduleOnUI: (tasks) => schedule(parcelOf(tasks).items),
    runOnUISync: runAtOnce,
    scheduleOnRuntimeWithId: (_, task) => schedule([parcelOf(task)]),
    runOnRuntimeSyncWithId: (_, task) => runAtOnce(task),
    scheduleOnRN(reference, values) {
      const { run } = parcelOf(reference)
      const sent = parcelOf(values)
      setImmediate(() => run(...(sent.open(app) ?? [])))
    },
    reportFatalErrorOnJS(message, stack) {
      throw new Error(`${message}\n${stack}`)
    },
    setDynamicFeatureFlag() {},
    getUIRuntimeHolder: () => ({}),
    getUISchedulerHolder: () => ({}),
    /** Each comes with its place and a source map. */
    loadUnpackers: (...texts) => {
      for (let each = 0; each < texts.length; each += 3) runInContext(`(${texts[each]})()`, context)
    },
  }
}

const moved = new Map()
/** What has changed here about a view, without the app's thread. */
export function movedProps({ tag }) {
  if (!moved.has(tag)) moved.set(tag, {})
  return moved.get(tag)
}

/** What the interface's thread has beside the language. */
const itself = workletsFor(thread)
Object.assign(thread, {
  global: thread,
  _WORKLET: true,
  __RUNTIME_KIND: threadId,
  __RUNTIME_NAME: 'UI',
  __DEV__: false,
  __workletsModuleProxy: itself,
  ...Object.fromEntries(Object.entries(itself).map(([name, call]) => [`_${name}`, call])),
  performance: { now: () => performance.now() },
  __nativeRequestAnimationFrame: (draw) => void setTimeout(() => draw(performance.now()), 16),
  _getAnimationTimestamp: () => performance.now(),
  _updateProps(changes) {
    for (const { shadowNodeWrapper: view, updates } of changes) Object.assign(movedProps(view), updates)
  },
  _maybeFlushUIUpdatesQueue() {},
})

/** How the worklets' library asks for its native half. */
export const workletsModule = standIn({
  installTurboModule() {
    Object.assign(app, { _WORKLET: false, __workletsModuleProxy: workletsFor(app) })
    return true
  },
})
