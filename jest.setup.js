require('react-native-gesture-handler/jestSetup')
// As patient as the tests themselves: on a busy machine a screen takes its time.
require('@testing-library/react-native').configure({ asyncUtilTimeout: 20_000 })

jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'))
jest.mock('@react-native-async-storage/async-storage', () => require('./scripts/jest/lateStore'))
jest.mock('react-native-image-colors', () => ({ getColors: async () => ({ dominant: '#000000' }) }))
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }))
jest.mock('expo-audio', () => require('./valorn/client/sound/testing/phoneAudio'))
require('react-native-reanimated').setUpTests()
// Animations reach their end at once, as for people who have motion reduced. Some would go on for ever.
require('react-native-reanimated/lib/module/ReducedMotion').ReducedMotionManager.setEnabled(true)

// A build hands the app its settings; tests take them where the build does.
jest.mock('expo-constants', () => ({
  __esModule: true,
  ...jest.requireActual('expo-constants'),
  default: Object.create(jest.requireActual('expo-constants').default, {
    expoConfig: { value: require('./app.config').default },
  }),
}))

// Expo puts a native fetch in the place of Node's, and tests have no native side.
globalThis.fetch = globalThis.originalfetch ?? globalThis.fetch
