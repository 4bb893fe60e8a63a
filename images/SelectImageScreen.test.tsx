import { press, renderScreen, wait } from '../foundation/testing/renderScreen'
import { coverAddress } from './coverAddress'
import { SelectImageScreen } from './SelectImageScreen'
import { shownCovers } from './shownCovers'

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
