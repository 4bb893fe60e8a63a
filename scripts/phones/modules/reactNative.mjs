// React Native's own modules, and those of libraries that are made as they are.
import { clearTimeout, now, pause, setTimeout } from '../clock.mjs'
import { dimensions, frame, insets, isTablet } from '../device.mjs'
import { gesturesModule } from '../input/gestures.mjs'
import { workletsModule } from '../interface/thread.mjs'
import { measuring } from '../page/measuring.mjs'
import { standIn } from '../standIn.mjs'
import { kept } from '../thisPhone.mjs'
import { openingLink } from './openingLink.mjs'
import { webViewModule } from './webViews.mjs'

// React Native puts its own in this one's place, which comes back here.
const { queueMicrotask } = globalThis

const withConstants = (constants, calls) => standIn({ getConstants: () => constants, ...calls })

/** What the device keeps, by key. */
const stored = new Map(kept)
export const storageLeft = () => [...stored]

/** Both systems work off one request after another: the first takes 5 ms, ten at once take 50. */
function deviceStorage() {
  let before = Promise.resolve()
  const inTurn = (work) => (request, done) => {
    before = before.then(() => pause(5))
    void before.then(() => done(null, work(request)))
  }
  const keys = inTurn(() => [...stored.keys()])
  const clear = inTurn(() => stored.clear())
  return standIn({
    multiGet: inTurn((keys) => keys.map((key) => [key, stored.get(key) ?? null])),
    multiSet: inTurn((pairs) => pairs.forEach(([key, value]) => stored.set(key, value))),
    multiRemove: inTurn((keys) => keys.forEach((key) => stored.delete(key))),
    getAllKeys: (done) => keys(undefined, done),
    clear: (done) => clear(undefined, done),
  })
}

/** Motion ends at once, and what waits for its end goes on. */
const motion = standIn({
  startAnimatingNode: (_, node, course, ended) =>
    void setTimeout(() => ended({ finished: true, value: course.toValue, offset: 0 })),
})

/** What may wait until nothing else is to be done. */
const idle = standIn({
  requestIdleCallback: (work) => setTimeout(() => work({ didTimeout: false, timeRemaining: () => 50 })),
  cancelIdleCallback: clearTimeout,
})

/** Asked for in case they are there: Expo's modules of former days, and stores that others link. */
const isOptional = (name) => /^(EX|Expo|NativeUnimodule|RNC_Async|PlatformLocalStorage|WebStorage)/.test(name)

export function reactNativeModules({ leaveApp, report }) {
  const links = standIn({ getInitialURL: async () => openingLink.view })
  const known = {
    AppState: withConstants({ initialAppState: 'active' }),
    DeviceEventManager: standIn({ invokeDefaultBackPressHandler: leaveApp }),
    DeviceInfo: withConstants({ Dimensions: { window: dimensions, screen: dimensions } }),
    ExceptionsManager: standIn({ reportException: report }),
    FileReaderModule: standIn({ readAsText: async () => '', readAsDataURL: async () => '' }),
    I18nManager: withConstants({ isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'en' }),
    IntentAndroid: links,
    LinkingManager: links,
    NativeAnimatedModule: motion,
    NativeAnimatedTurboModule: motion,
    NativeDOMCxx: measuring,
    NativeIdleCallbacksCxx: idle,
    NativeMicrotasksCxx: standIn({ queueMicrotask }),
    NativePerformanceCxx: standIn({ now }),
    PlatformConstants: withConstants({
      reactNativeVersion: { major: 0, minor: 86, patch: 3 },
      Version: 36,
      osVersion: '18.0',
      interfaceIdiom: isTablet ? 'pad' : 'phone',
      uiMode: 'normal',
    }),
    RNGestureHandlerModule: gesturesModule,
    RNCAsyncStorage: deviceStorage(),
    RNCWebViewModule: webViewModule,
    RNCSafeAreaContext: withConstants({ initialWindowMetrics: { insets, frame } }),
    StatusBarManager: withConstants({ HEIGHT: insets.top }),
    RNAppleAuthModuleAndroid: withConstants({ ResponseType: {}, Scope: {}, isSupported: true }),
    WorkletsModule: workletsModule,
  }
  const get = (name) => known[name] ?? (isOptional(name) ? null : (known[name] = withConstants({})))
  return new Proxy({}, { get: (_, name) => (typeof name === 'string' ? get(name) : undefined) })
}
