/*
 * Loads the config module afresh under mocked Expo modules and compares the settings that it
 * exports.
 */
import appConfig from '../../app.config'

/** What the update service knows of an update, beside the settings that its build was made with. */
function configureBy(update: object | null, build: unknown) {
  // The settings are read once, when the module loads; without the reset a later call would get
  // the copy made under earlier mocks.
  jest.resetModules()
  // Unlike `mock`, `doMock` isn't hoisted, so its factory can use the arguments, but it has to
  // come before the module is required.
  jest.doMock('expo', () => ({ requireOptionalNativeModule: () => ({ manifest: build }) }))
  jest.doMock('expo-constants', () => ({ __esModule: true, default: { expoConfig: update } }))
  return jest.requireActual<typeof import('./config')>('./config').config
}

const build = { extra: appConfig.extra }

test.each([
  ['an iPhone', build],
  ['Android', JSON.stringify(build)],
])('on %s an update that brings no settings runs with those of its build', (_, manifest) => {
  expect(configureBy({}, manifest).SUPPORT_EMAIL).toBe('support@quillmere.test')
  const update = { extra: { SUPPORT_EMAIL: 'new@quillmere.test' } }
  expect(configureBy(update, manifest)).toMatchObject({
    SUPPORT_EMAIL: 'new@quillmere.test',
    STATUS_PAGE_URL: appConfig.extra!.STATUS_PAGE_URL,
  })
})
