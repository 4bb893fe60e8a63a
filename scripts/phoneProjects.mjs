// Makes the Android and iOS projects as a device build would, in a folder of their own, and looks whether every picture,
// colour and text that they name is there, every sentence for a permission, and every setting that only a phone misses.
// Only then can they be built and sold.
import { cpSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { basename, join, resolve } from 'node:path'

import { runs } from './packages.mjs'

const filesIn = (folder) =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath ?? entry.path, entry.name))

const matches = (text, pattern) => [...text.matchAll(pattern)].map(([, ...groups]) => groups.join('/'))

/** "drawable/logo" for every `@drawable/logo` that no file or value stands for. Those named `abc_…` are a library's. */
function missingOnAndroid(project) {
  const main = join(project, 'android/app/src/main')
  const files = filesIn(join(main, 'res'))
  const texts = [join(main, 'AndroidManifest.xml'), ...files.filter((file) => file.endsWith('.xml'))].map(
    (file) => readFileSync(file, 'utf8'),
  )
  const there = new Set([
    ...files.map((file) => `${basename(join(file, '..')).split('-')[0]}/${basename(file).split('.')[0]}`),
    ...texts.flatMap((text) => matches(text, /<(color|string|style|dimen|bool|integer) name="([^"]+)"/g)),
  ])
  return texts
    .flatMap((text) =>
      matches(text, /"?@(drawable|mipmap|color|string|style|xml|dimen|bool|integer)\/([\w.]+)/g),
    )
    .filter((name) => !there.has(name) && !name.includes('/abc_'))
}

/** The pictures and colours that the launch screen names and the catalogue lacks. */
function missingOnIOS(project) {
  const app = join(project, 'ios/Quillmere')
  const launchScreen = readFileSync(join(app, 'SplashScreen.storyboard'), 'utf8')
  const kinds = { image: 'imageset', namedColor: 'colorset' }
  return Object.entries(kinds).flatMap(([element, kind]) =>
    matches(launchScreen, new RegExp(`<${element} name="([^"]+)"`, 'g')).filter(
      (name) => !existsSync(join(app, 'Images.xcassets', `${name}.${kind}`)),
    ),
  )
}

/** What linked libraries can use, also for a hosted page: without a sentence for each the shop takes no upload. */
const usages = ['NSCameraUsageDescription', 'NSMicrophoneUsageDescription', 'NSPhotoLibraryUsageDescription']

function missingSentences(project) {
  const facts = readFileSync(join(project, 'ios/Quillmere/Info.plist'), 'utf8')
  return usages.filter((usage) => !new RegExp(`<key>${usage}</key>\\s*<string>[^<]`).test(facts))
}

const androidManifest = 'android/app/src/main/AndroidManifest.xml'

/** What a phone does wrong without them shows nowhere else. */
const settings = {
  'scenes, without which iOS 27 ends the app': [
    'ios/Quillmere/Info.plist',
    /<key>UIApplicationSceneManifest</,
  ],
  "patience with the AI's answers": [
    'ios/Quillmere/AppDelegate.swift',
    /setCustomURLSessionConfigurationProvider {[^}]+timeoutIntervalForRequest = 400/,
  ],
  'a word on encryption for the shop': [
    'ios/Quillmere/Info.plist',
    /<key>ITSAppUsesNonExemptEncryption<\/key>\s*<false/,
  ],
  'entitlements that the simulator takes without a certificate': [
    'ios/Quillmere/Quillmere.entitlements',
    /^(?![^]*(applesignin|associated-domains))/,
  ],
  'an activity that outlives a change of font size or language': [
    androidManifest,
    /"\.MainActivity" android:configChanges="[^"]*\|fontScale\|density\|locale\|layoutDirection"/,
  ],
  'lines that break where they were measured': [
    'android/app/src/main/res/values/styles.xml',
    /name="android:useBoundsForWidth" tools:targetApi="35">false</,
  ],
  'an activity that follows a link once, and the newest one': [
    'android/app/src/main/java/io/quillmere/MainActivity.kt',
    /setIntent\(Intent\(Intent\.ACTION_MAIN\)\)\s+}[^}]*super\.onCreate[^]*onNewIntent[^}]*setIntent\(intent\)/,
  ],
  'a start that loses no link': ['android/gradle.properties', /^EX_UPDATES_ANDROID_DELAY_LOAD_APP=false$/m],
  'a channel for messages': [androidManifest, /default_notification_channel_id" android:value="default"/],
}

const missingSettings = (project) =>
  Object.entries(settings)
    .filter(([, [file, pattern]]) => !pattern.test(readFileSync(join(project, file), 'utf8')))
    .map(([setting]) => setting)

const project = mkdtempSync(join(tmpdir(), 'phones-'))
try {
  for (const file of ['app.config.ts', '.env.example', 'package.json', 'assets', 'modules', 'routes']) {
    if (existsSync(file)) cpSync(file, join(project, file), { recursive: true })
  }
  symlinkSync(resolve('node_modules'), join(project, 'node_modules'))
  const template = resolve('node_modules/expo/template.tgz')
  const isMade = runs(
    'npx',
    ['expo', 'prebuild', '--no-install', '--template', template],
    { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
    project,
  )
  const missing = isMade
    ? [missingOnAndroid, missingOnIOS, missingSentences, missingSettings].flatMap((find) => find(project))
    : []
  for (const name of new Set(missing)) console.error(`The phone projects lack ${name}.`)
  process.exitCode = isMade && missing.length === 0 ? 0 : 1
} finally {
  rmSync(project, { recursive: true })
}
