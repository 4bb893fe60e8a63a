// The systems' side of the app: React Native's own modules, and those that Expo links.
import { join } from 'node:path'
import { performance } from 'node:perf_hooks'
import { setTimeout as pause } from 'node:timers/promises'

import { deviceType, dimensions, frame, insets } from '../device.mjs'
import { gesturesModule } from '../input/gestures.mjs'
import { workletsModule } from '../interface/thread.mjs'
import { fontsModule } from '../page/fonts.mjs'
import { measuring } from '../page/places.mjs'
import { standIn } from '../standIn.mjs'
import { assets, device } from '../thisPhone.mjs'
import { onSight, tell } from '../views/screen.mjs'
import { filesModule } from './files.mjs'
import { fetchModule } from './network.mjs'
import { openingLink } from './openingLink.mjs'
import { webViewModule } from './webViews.mjs'

// React Native puts its own in this one's place, which comes back here.
const { queueMicrotask } = globalThis

const withConstants = (constants, calls) => standIn({ getConstants: () => constants, ...calls })

/** What the device keeps. Both systems work off one request after another: the first takes 5 ms, ten at once take 50. */
function deviceStorage(kept) {
  let before = Promise.resolve()
  const inTurn = (work) => (request, done) => {
    before = before.then(() => pause(5))
    void before.then(() => done(null, work(request)))
  }
  const keys = inTurn(() => [...kept.keys()])
  const clear = inTurn(() => kept.clear())
  return standIn({
    multiGet: inTurn((keys) => keys.map((key) => [key, kept.get(key) ?? null])),
    multiSet: inTurn((pairs) => pairs.forEach(([key, value]) => kept.set(key, value))),
    multiRemove: inTurn((keys) => keys.forEach((key) => kept.delete(key))),
    getAllKeys: (done) => keys(undefined, done),
    clear: (done) => clear(undefined, done),
  })
}

/** Motion ends at once, and what waits for its end goes on. */
const motion = standIn({
  startAnimatingNode: (_, node, course, ended) =>
    void setTimeout(() => ended({ finished: true, value: course.toValue, offset: 0 })),
})

/** Asked for in case they are there: Expo's modules of former days, and stores that others link. */
const isOptional = (name) => /^(EX|Expo|NativeUnimodule|RNC_Async|PlatformLocalStorage|WebStorage)/.test(name)

export function reactNativeModules({ kept, leaveApp, report }) {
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
    NativeMicrotasksCxx: standIn({ queueMicrotask }),
    NativePerformanceCxx: standIn({ now: () => performance.now() }),
    PlatformConstants: withConstants({
      reactNativeVersion: { major: 0, minor: 86, patch: 3 },
      Version: 36,
      osVersion: '18.0',
      interfaceIdiom: device === 'tablet' ? 'pad' : 'phone',
      uiMode: 'normal',
    }),
    RNGestureHandlerModule: gesturesModule,
    RNCAsyncStorage: deviceStorage(kept),
    RNCWebViewModule: webViewModule,
    RNCSafeAreaContext: withConstants({ initialWindowMetrics: { insets, frame } }),
    StatusBarManager: withConstants({ HEIGHT: insets.top }),
    RNAppleAuthModuleAndroid: withConstants({ ResponseType: {}, Scope: {}, isSupported: true }),
    WorkletsModule: workletsModule,
  }
  const get = (name) => known[name] ?? (isOptional(name) ? null : (known[name] = withConstants({})))
  return new Proxy({}, { get: (_, name) => (typeof name === 'string' ? get(name) : undefined) })
}

class EventEmitter {
  addListener() {
    return { remove() {} }
  }
  removeListener() {}
  removeAllListeners() {}
  emit() {}
  listenerCount() {
    return 0
  }
}
class NativeModule extends EventEmitter {}
class SharedObject extends EventEmitter {
  release() {}
}
class SharedRef extends SharedObject {}
export const expoClasses = { EventEmitter, NativeModule, SharedObject, SharedRef }

class AudioPlayer extends SharedObject {
  play() {}
  pause() {}
  seekTo() {}
  replace() {}
  remove() {}
}

/** The message that somebody pressed to start the app. */
const pressed = (data) => ({
  actionIdentifier: 'expo.modules.notifications.actions.DEFAULT',
  notification: {
    date: 1,
    request: { identifier: 'message', content: { title: 'News', data }, trigger: null },
  },
})

/** What Expo's views take beside the styles of all, and tell. */
export const expoViewConfig = {
  validAttributes: { source: true, contentFit: true, tintColor: true, blurRadius: true },
  directEventTypes: { topLoad: { registrationName: 'onLoad' } },
}

/** Every picture is there at once. */
onSight((view) => {
  if (view.view.includes('ExpoImage')) tell(view, 'topLoad', {})
})

export function expoModules({ linked, settings, message, update }) {
  const granted = async () => ({ granted: true, status: 'granted' })
  const known = {
    ExpoApplication: {
      nativeApplicationVersion: '1.0.0',
      nativeBuildVersion: '1',
      getAndroidId: () => 'phone',
    },
    ExpoAudio: {
      AudioPlayer,
      AudioPlaylist: AudioPlayer,
      AudioRecorder: class extends SharedObject {
        prepareToRecordAsync() {}
      },
      AudioStream: SharedObject,
    },
    ExpoAsset: { downloadAsync: async (_, hash) => join(assets, hash) },
    ExpoDevice: { deviceType, isDevice: true },
    ExpoFetchModule: fetchModule(SharedObject),
    ExpoFontLoader: fontsModule,
    ExpoLinking: {
      getLinkingURL: () => openingLink.app,
      clearInitialURL: () => void (openingLink.app = null),
    },
    ExpoNotificationPermissionsModule: { getPermissionsAsync: granted, requestPermissionsAsync: granted },
    ExpoNotificationsEmitter: { getLastNotificationResponse: () => (message ? pressed(message) : null) },
    ExpoPushTokenManager: { getDevicePushTokenAsync: async () => 'token' },
    ExpoUpdates: {
      isEnabled: false,
      isEmbeddedLaunch: !update,
      commitTime: undefined,
      manifest: undefined,
      manifestString: update && JSON.stringify(update),
      localAssets: {},
    },
    ExponentConstants: {
      executionEnvironment: 'bare',
      manifest: JSON.stringify({
        name: 'Quillmere',
        slug: 'quillmere',
        scheme: 'quillmere',
        extra: settings,
      }),
    },
    FileSystem: filesModule(SharedObject),
    ImageColors: { getColors: async () => ({}) },
    WebStorage: { deleteAllData: async () => {} },
  }
  return Object.fromEntries(
    linked.map((name) => [name, standIn({ addListener: () => ({ remove() {} }), ...known[name] })]),
  )
}
