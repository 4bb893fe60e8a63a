/*
 * Asks a running service for its models as one signed-in person, before and after that person
 * saves a setting, and compares the two lists.
 */
import { authorization, startTestService } from '../testing/testService'

let service: Awaited<ReturnType<typeof startTestService>>
beforeAll(async () => {
  service = await startTestService()
})
afterAll(() => service.close())

const mira = authorization('firebase-mira')

const offered = async () => {
  const { data } = await service.ask(
    '{ aiVisibleVersions { visibleTextVersions { versionName } visibleImageVersions { type } } }',
    mira,
  )
  return data.aiVisibleVersions
}

test('models of old are listed only for those who ask for them', async () => {
  const { visibleTextVersions, visibleImageVersions } = await offered()
  expect(visibleTextVersions).not.toContainEqual({ versionName: 'sprocket' })
  expect(visibleImageVersions).toEqual([{ type: 'image' }, { type: 'image' }])

  // Comes after the first look because the setting stays with the person: saved earlier, it would
  // let sprocket into the list that must lack it.
  await service.ask('mutation { saveSettings(settings: { showDeprecatedModels: true }) { success } }', mira)
  expect((await offered()).visibleTextVersions).toContainEqual({ versionName: 'sprocket' })
})
