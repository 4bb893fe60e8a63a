// The modules and views that Expo links.
import { join } from 'node:path'

import { isTablet } from '../device.mjs'
import { fontsModule } from '../page/fonts.mjs'
import { standIn } from '../standIn.mjs'
import { assets } from '../thisPhone.mjs'
import { isExpoImage } from '../views/kinds.mjs'
import { onSight, tell } from '../views/screen.mjs'
import { filesModule } from './files.mjs'
import { fetchModule } from './network.mjs'
import { openingLink } from './openingLink.mjs'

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
  if (isExpoImage(view)) tell(view, 'topLoad', {})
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
    ExpoDevice: { deviceType: isTablet ? 2 : 1, isDevice: true },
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
