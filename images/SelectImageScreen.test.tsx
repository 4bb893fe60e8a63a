import { launchImageLibraryAsync } from 'expo-image-picker'

import { timeLimits } from '../foundation/graphql/lostRequests'
import { press, renderScreen, wait } from '../foundation/testing/renderScreen'
import { GET_SCENARIO } from '../story-record/useContent'
import { coverAddress } from './coverAddress'
import { SelectImageScreen } from './SelectImageScreen'
import { shownCovers } from './shownCovers'

jest.mock('expo-image-picker')
jest.mock('./upload/readPicture', () => ({
  readPicture: async () => ({
    type: 'image/png',
    bytes: async () => new Uint8Array(12),
    asPart: () => 'a picture',
  }),
}))

const inn = { id: 'inn', shortId: 'inn', title: 'The Inn', isOwner: true, details: {}, image: 'the old one' }

const PICKER = '/scenario/inn/the-inn/edit/select-image'

beforeEach(() => jest.useFakeTimers())

const openPicker = () =>
  renderScreen(<SelectImageScreen />, {
    path: PICKER,
    answers: {
      GetScenario: () => ({ scenario: inn }),
      SelectImageScreenUploadAllowance: () => ({
        uploadAllowance: { directUploadUrl: 'https://here', fileId: 'mine' },
      }),
      UpdateScenarioUpload: () => ({ updateScenarioUpload: { success: true } }),
    },
  })

test('a new cover shows before the service has answered, and goes back when it is refused', async () => {
  const { client, answer, sent, path, toast } = await openPicker()
  const shown = () =>
    client.readQuery({ query: GET_SCENARIO, variables: { shortId: 'inn' } }, true)?.scenario?.image
  await press('Cover 1')
  await press('Select')
  expect(path()).toBe('/')
  const image = coverAddress(shownCovers('all')[0])
  expect(sent('UpdateScenarioImage')).toEqual([{ input: { shortId: 'inn', image } }])
  expect(shown()).toBe(image)
  await answer('UpdateScenarioImage', { updateScenario: { success: false, message: 'Too dark' } })
  expect(shown()).not.toBe(image)
  expect(toast()?.title).toBe('Too dark')
})

test.each([
  ['that has arrived becomes the cover', 3, 'Upload', 1, '/', undefined],
  ['that arrives while others are looked at leaves them open', 3, 'All', 1, PICKER, undefined],
  ['on its way when the picker closes is forgotten', 3, 'Cancel', 0, '/', undefined],
  ['that nobody answers can be sent again', 1000, 'Upload', 0, PICKER, /No answer came/],
])('a picture %s', async (_, seconds, pressed, attached, place, told) => {
  jest
    .mocked(launchImageLibraryAsync)
    .mockResolvedValue({ canceled: false, assets: [{ uri: 'photo' }] } as never)
  const reply = { ok: true, json: async () => ({ result: { variants: ['https://there'] } }) }
  jest.spyOn(global, 'fetch').mockImplementation(
    (_, options) =>
      new Promise((resolve, reject) => {
        setTimeout(() => resolve(reply as Response), seconds * 1000)
        options?.signal?.addEventListener('abort', () => reject(new Error('Aborted')))
      }),
  )
  const { sent, path, toast } = await openPicker()
  await press('Upload')
  await press('Select an image')
  await press(pressed)
  await wait(timeLimits.work)
  expect(sent('UpdateScenarioUpload')).toHaveLength(attached)
  expect(path()).toBe(place)
  expect(toast()?.title ?? '').toMatch(told ?? /^$/)
})
