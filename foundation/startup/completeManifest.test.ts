import appConfig from '../../app.config'

const build = { scheme: appConfig.scheme, extra: appConfig.extra }
const newAddress = { SUPPORT_EMAIL: 'new@quillmere.test' }

/** The app's configuration while an update runs, as each system hands it over. */
function startUpdate(system: string, extra?: object) {
  const update = { id: 'update', metadata: {}, extra }
  const modules: Record<string, object> =
    system === 'Android'
      ? {
          ExpoUpdates: { manifestString: JSON.stringify(update) },
          ExponentConstants: { manifest: JSON.stringify(build) },
        }
      : { ExpoUpdates: { manifest: update }, ExponentConstants: { manifest: build } }
  const requireOptionalNativeModule = (name: string) => modules[name]

  jest.resetModules()
  jest.dontMock('expo-constants')
  jest.doMock('expo', () => ({ requireOptionalNativeModule }))
  jest.doMock('expo-modules-core', () => ({ requireOptionalNativeModule }))
  jest.requireActual('./completeManifest')
  return jest.requireActual<typeof import('expo-constants')>('expo-constants').default.expoConfig
}

test.each(['Android', 'an iPhone'])('on %s an update starts with what its service leaves out', (system) => {
  expect(startUpdate(system)).toEqual(build)
  expect(startUpdate(system, { expoClient: { name: 'Quillmere', extra: newAddress } })).toEqual({
    ...build,
    name: 'Quillmere',
    extra: { ...build.extra, ...newAddress },
  })
})
