import { existsSync, readdirSync, readFileSync } from 'node:fs'

import type { ExpoConfig } from 'expo/config'

const read = (file: string) =>
  existsSync(`${__dirname}/${file}`)
    ? readFileSync(`${__dirname}/${file}`, 'utf8')
        .split('\n')
        .filter((line) => /^[A-Z]/.test(line))
        .map((line) => [line.slice(0, line.indexOf('=')), line.slice(line.indexOf('=') + 1).trim()])
    : []

/**
 * Every setting of `.env.example`, overridden by `.env` and then by the environment. All of it is part of the app, for
 * anybody to read, so whatever else `.env` holds stays out.
 */
function settings() {
  const examples: Record<string, string> = Object.fromEntries(read('.env.example'))
  // The bundler sets NODE_ENV to its own mode, which says nothing about the service behind the build.
  const fromEnvironment = Object.entries(process.env).filter(([name]) => name !== 'NODE_ENV')
  const chosen = [...read('.env'), ...fromEnvironment].filter(([name]) => name in examples)
  return { ...examples, ...Object.fromEntries(chosen) }
}

const extra = settings()

/** A link to the web app opens the app, where the web app has a name that the systems can look up. */
const { protocol, host } = new URL(extra.QUILLMERE_APP_URL)
const linkedHosts = protocol === 'https:' ? [host] : []
/** iPhones also offer the passwords that were saved there, and save new ones for it. */
const sharedDomains = linkedHosts.flatMap((name) => [`applinks:${name}`, `webcredentials:${name}`])

/** "/settings" for "settings/index.tsx", and "/settings/" for whatever lies below it. */
function linkedPath(file: string) {
  const [first, ...below] = file.replace(/\/?index\.tsx$|\.tsx$/, '').split('/')
  return below.length > 0 ? `/${first}/` : `/${first}`
}

/**
 * Android opens only what has a page here. The web app has others, and a link to one of those that was meant for the
 * browser would come back to the app.
 */
const linkedPages = readdirSync(`${__dirname}/routes`, { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.tsx') && !/^\(|^\+|^trial|_layout/.test(file))
  .map(linkedPath)
const linkedPaths = [...new Set(linkedPages)]
  .flatMap((path) => (path === '/[contentType]/' ? ['/scenario/', '/adventure/'] : path))
  .map((path) => (/.\/$/.test(path) ? { pathPrefix: path } : { path }))

/** iPhones come back from Google's dialog by this scheme, and a build without it would crash at the first try. */
const googleScheme = extra.GOOGLE_IOS_CLIENT_ID?.split('.').reverse().join('.')

/**
 * What iPhones say when they ask for permission. The app only plays sounds and picks pictures, but a page that it hosts
 * offers the camera for an upload, and without these the system ends the app.
 */
const sentences = {
  cameraPermission: 'Quillmere uses the camera when you take a photo for it.',
  microphonePermission: 'Quillmere uses the microphone when you record a video for it.',
  photosPermission: 'Quillmere uses the photos that you pick for it.',
}

const config: ExpoConfig = {
  name: 'Quillmere',
  slug: 'quillmere',
  scheme: 'quillmere',
  version: '1.0.0',
  orientation: 'default',
  icon: './assets/icon.png',
  userInterfaceStyle: 'dark',
  backgroundColor: '#000000',
  ios: {
    bundleIdentifier: 'io.quillmere',
    buildNumber: extra.APP_BUILD_NUMBER,
    supportsTablet: true,
    // These two take a certificate, even in the simulator, so a build for the local service goes without.
    entitlements:
      extra.HALVORN_RELEASE_STAGE === 'local'
        ? undefined
        : { 'com.apple.developer.applesignin': ['Default'] },
    associatedDomains: sharedDomains.length > 0 ? sharedDomains : undefined,
    // Encrypted connections alone need no papers.
    config: { usesNonExemptEncryption: false },
    // From the launch screen on. iPads have a list of their own, and turn as they like.
    infoPlist: { UISupportedInterfaceOrientations: ['UIInterfaceOrientationPortrait'] },
  },
  android: {
    package: 'io.quillmere',
    versionCode: Number(extra.APP_BUILD_NUMBER),
    googleServicesFile: extra.GOOGLE_SERVICES_FILE || undefined,
    adaptiveIcon: { foregroundImage: './assets/adaptive-icon.png', backgroundColor: '#181819' },
    intentFilters: linkedHosts.map((name) => ({
      action: 'VIEW',
      autoVerify: true,
      category: ['BROWSABLE', 'DEFAULT'],
      data: [{ scheme: 'https', host: name }, ...linkedPaths],
    })),
    // Declared by libraries for what the app doesn't do: windows above others, alarms of its own, and recording.
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.RECEIVE_BOOT_COMPLETED',
      'android.permission.CAMERA',
      'android.permission.RECORD_AUDIO',
    ],
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  plugins: [
    // From iOS 27 on the system ends an app that knows no scenes. First, since it looks for Expo's own AppDelegate.
    ['expo-build-properties', { ios: { enableSceneSupport: true } }],
    ['expo-router', { root: './routes', sitemap: false, asyncRoutes: 'development' }],
    // Android's launch screen names a picture whether there is one or not.
    [
      'expo-splash-screen',
      { backgroundColor: '#181819', image: './assets/adaptive-icon.png', imageWidth: 200 },
    ],
    ['expo-navigation-bar', { enforceContrast: false }],
    [
      'expo-audio',
      {
        microphonePermission: sentences.microphonePermission,
        recordAudioAndroid: false,
        enableBackgroundPlayback: false,
      },
    ],
    ['expo-notifications', { icon: './assets/push-icon.png', defaultChannel: 'default' }],
    ['expo-image-picker', sentences],
    './modules/quillmere-android/app.plugin.js',
    './modules/quillmere-ios/app.plugin.js',
    ...(googleScheme
      ? [['@react-native-google-signin/google-signin', { iosUrlScheme: googleScheme }] as [string, object]]
      : []),
  ],
  runtimeVersion: { policy: 'appVersion' },
  updates: {
    url: extra.UPDATE_SERVICE_URL,
    // The release gate asks, and names the channel anew each time. Only a header that is here can be.
    checkAutomatically: 'NEVER',
    requestHeaders: { 'expo-channel-name': 'production' },
  },
  experiments: { reactCompiler: true },
  extra,
}

export default config
