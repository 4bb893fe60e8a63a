import type { ExpoConfig } from 'expo/config'

/** The app's configuration for a release, with a web app that the systems can look up. */
function configure() {
  const settings = { HALVORN_RELEASE_STAGE: 'production', QUILLMERE_APP_URL: 'https://play.quillmere.test' }
  jest.replaceProperty(process, 'env', { ...process.env, ...settings })
  let config: ExpoConfig
  jest.isolateModules(() => {
    config = jest.requireActual<{ default: ExpoConfig }>('../../app.config').default
  })
  return config!
}

/** As Android compares a link with what the app has declared. */
function opensApp(path: string) {
  const [filter] = configure().android!.intentFilters!
  return [filter.data!]
    .flat()
    .some((known) => known.path === path || path.startsWith(known.pathPrefix ?? '?'))
}

test.each([
  ['/', true],
  ['/discover', true],
  ['/profile/ines', true],
  ['/adventure/AbSmKUN2Q3/landing-seven/read', true],
  ['/settings/tribute', true],
  ['/blog', false],
  ['/discovery', false],
  ['/trial/scenario/1r0T3TXT', false],
])('on Android a link to %s opens the app: %s', (path, expected) => expect(opensApp(path)).toBe(expected))

test('on iPhones it may ask for an account with Apple, follow links and offer passwords', () => {
  expect(configure().ios).toMatchObject({
    entitlements: { 'com.apple.developer.applesignin': ['Default'] },
    associatedDomains: ['applinks:play.quillmere.test', 'webcredentials:play.quillmere.test'],
  })
})
