/*
 * Follows model settings through the running service: a host chooses a version, saves twice, and
 * reads the result back by version name. Somebody else's save to the same adventure has to be
 * refused.
 */
import { authorization, startTestService } from '../testing/testService'

let service: Awaited<ReturnType<typeof startTestService>>
beforeAll(async () => {
  service = await startTestService()
})
afterAll(() => service.close())

const tobias = authorization('firebase-tobias')
const mira = authorization('firebase-mira')

async function save(settings: object, from = tobias) {
  const { data } = await service.ask(
    'mutation ($settings: JSONObject!) { saveVersionSettings(settings: $settings, adventureShortId: "kX3vLw9QaT") { success } }',
    from,
    { settings },
  )
  return data.saveVersionSettings.success
}

const settingsFor = async (versionName: string) => {
  const query =
    'query ($versionName: String!) { versionSettings(versionName: $versionName, versionType: "story") }'
  return (await service.ask(query, tobias, { versionName })).data.versionSettings
}

test('each model keeps its own settings of a story, which only its host changes', async () => {
  // Has to come before the saves, which are filed under the version chosen at that moment.
  await service.ask(
    'mutation { saveSettings(settings: { storyAiVersionName: "barnaby" }) { success } }',
    tobias,
  )
  // The elements are awaited from left to right, so the second save meets the settings of the
  // first and has to merge with them.
  expect([await save({ topK: 50 }), await save({ topP: 0.5 }), await save({ topK: 9 }, mira)]).toEqual([
    true,
    true,
    false,
  ])
  expect(await settingsFor('barnaby')).toEqual({ topK: 50, topP: 0.5 })
  expect(await settingsFor('clement')).toEqual({})
})
