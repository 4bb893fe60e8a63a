import { launchImageLibraryAsync } from 'expo-image-picker'

import { press, renderScreen, wait } from '../foundation/testing/renderScreen'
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

beforeEach(() => jest.useFakeTimers())

const openPicker = () =>
  renderScreen(<SelectImageScreen />, {
    path: '/scenario/inn/the-inn/edit/select-image',
    answers: {
      GetScenario: () => ({ scenario: inn }),
      SelectImageScreenUploadAllowance: () => ({
        uploadAllowance: { directUploadUrl: 'https://here', fileId: 'mine' },
      }),
      UpdateScenarioUpload: () => ({ updateScenarioUpload: { success: true } }),
    },
  })

test('a new cover also goes with what the editor saves before the service has answered', async () => {
  const { sent, path } = await openPicker()
  await press('Cover 1')
  await press('Select')
  expect(path()).toBe('/')
  await wait(1000)
  const image = coverAddress(shownCovers('all')[0])
  expect(sent('UpdateScenarioImage')).toEqual([{ input: { shortId: 'inn', image } }])
  expect(sent('UpdateScenario')).toEqual([{ input: expect.objectContaining({ image }) }])
})

test.each([
  ['that has arrived becomes the cover', false, 1],
  ['on its way when the picker closes is forgotten', true, 0],
])('a picture %s', async (_, leaves, attached) => {
  jest
    .mocked(launchImageLibraryAsync)
    .mockResolvedValue({ canceled: false, assets: [{ uri: 'photo' }] } as never)
  const reply = { ok: true, json: async () => ({ result: { variants: ['https://there'] } }) }
  jest.spyOn(global, 'fetch').mockImplementation(
    (_, options) =>
      new Promise((resolve, reject) => {
        setTimeout(() => resolve(reply as Response), 3000)
        options?.signal?.addEventListener('abort', () => reject(new Error('Aborted')))
      }),
  )
  const { sent, toast } = await openPicker()
  await press('Upload')
  await press('Select an image')
  if (leaves) await press('Cancel')
  await wait(4000)
  expect(sent('UpdateScenarioUpload')).toHaveLength(attached)
  expect(toast()).toBeFalsy()
})
