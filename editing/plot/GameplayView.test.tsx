import { act, fireEvent, screen } from '@testing-library/react-native'

import { DialogModal } from '../../foundation/modals/DialogModal'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { offered, version } from '../../ai-models/testVersions'
import { EditAdventureScreen } from '../EditAdventureScreen'

const components = ['AI Instructions', 'Story Summary', 'Plot Essentials', "Author's Note", 'Third Person']

const barnaby = version('barnaby', { isDefaultFree: true }, { instructions: 'Be brief.\\nBe kind.' })

interface Situation {
  versions?: (typeof barnaby)[]
  details?: { instructions?: object; storySummary?: string }
  /** What happens to the saves. */
  success?: boolean
}

async function openPlot(
  facts: object = {},
  { versions = [barnaby], details = {}, success = true }: Situation = {},
) {
  const adventure = { id: '1', shortId: 'sea', title: 'The Sea', isOwner: true, ...facts }
  const state = { id: '1', details: { ...details } }
  const app = await renderScreen(
    <>
      <EditAdventureScreen />
      <DialogModal />
    </>,
    {
      path: '/adventure/sea/the-sea/edit?openingTab=plot',
      answers: {
        GetAdventure: () => ({ adventure }),
        GetAdventureDetails: () => ({ adventureState: state }),
        GetAiVersions: () => offered(...versions),
        UpdateAdventurePlot({ input }) {
          if (success) Object.assign(adventure, input)
          return { updateAdventurePlot: { success, message: 'No', adventure: success ? adventure : null } }
        },
        UpdateAdventureState({ input }) {
          if (success) Object.assign(state.details, input?.details)
          return { updateAdventureState: { success, adventure: success ? state : null } }
        },
      },
    },
  )
  const saved = (name: string) => app.sent(name).map(({ input }) => input)
  return { ...app, plots: () => saved('UpdateAdventurePlot'), states: () => saved('UpdateAdventureState') }
}

const add = async (title: string) => {
  await press('Add Plot Component')
  await press(`Add ${title}`)
  await wait(500)
}

beforeEach(() => jest.useFakeTimers())

test('a story without any plot component offers all five, in their order', async () => {
  await openPlot()
  expect(screen.getByText('No Active Plot Components')).toBeVisible()
  await press('Add Plot Component')
  const offers = screen.getAllByLabelText(/^Add /).map((item) => item.props['aria-label'] as string)
  expect(offers.filter((offer) => offer !== 'Add Plot Component')).toEqual(
    components.map((title) => `Add ${title}`),
  )
})

test('a component stays open while its text is cleared by hand', async () => {
  const { plots } = await openPlot({ memory: 'Fog.' })
  fireEvent.changeText(screen.getByLabelText('Plot Essentials'), '')
  await wait(2000)
  expect(plots()).toMatchObject([{ memory: '' }])
  expect(screen.getByLabelText('Plot Essentials')).toBeVisible()
})

test('what was deleted does not come back, not even when the service refuses to forget it', async () => {
  const { plots, events } = await openPlot({ thirdPerson: true, memory: 'Fog.' }, { success: false })
  fireEvent.press(screen.getAllByLabelText('Delete')[0])
  await wait()
  expect(screen.getByText('Are you sure you want to delete Plot Essentials?')).toBeVisible()
  fireEvent.press(screen.getAllByText('Delete').at(-1)!)
  await wait(3000)
  expect(plots().at(-1)).toMatchObject({ memory: '' })
  expect(screen.queryByLabelText('Plot Essentials')).toBeNull()
  expect(events()).toContain('plot_component_removed')
})

test('what another device has switched off is not switched on again by being shown', async () => {
  const instructions = { type: 'custom', custom: 'Rhyme.' }
  const { client, plots, states } = await openPlot({ thirdPerson: true }, { details: { instructions } })
  expect(screen.getByText('Third-person input on.')).toBeVisible()
  const fields = { thirdPerson: () => false, details: () => ({ instructions: { type: null } }) }
  act(() => void client.cache.modify({ id: 'Adventure:1', fields }))
  await wait()
  await wait(2000)
  expect(screen.queryByText('Third-person input on.')).toBeNull()
  expect([plots(), states()]).toEqual([[], []])

  await add('Third Person')
  await wait(2000)
  expect(plots()).toMatchObject([{ thirdPerson: true }])
})

test('instructions begin as those of the model, and become the author’s own at the first letter', async () => {
  const { states } = await openPlot()
  await add('AI Instructions')
  expect(states()).toMatchObject([{ details: { instructions: { type: 'default' } } }])
  const text = screen.getByLabelText('AI Instructions')
  expect(text).toHaveDisplayValue('Be brief.\nBe kind.')

  fireEvent.changeText(text, 'Be brief.\nBe kind.\nRhyme.')
  await wait(2000)
  expect(states().at(-1)).toMatchObject({
    details: { instructions: { type: 'custom', custom: 'Be brief.\nBe kind.\nRhyme.' } },
  })
})

test('without a model nobody decides whose instructions a story follows', async () => {
  const { states } = await openPlot({}, { versions: [] })
  await add('AI Instructions')
  await wait(3000)
  expect(states()).toEqual([])
  expect(screen.getByLabelText('AI Instructions')).toHaveDisplayValue('')
})

test('a model that reads no instructions says so', async () => {
  const understudy = version(
    'barnaby',
    { isDefaultFree: true, customInstructionsDisabled: true },
    { aiDetails: { title: 'Old Barnaby (beta)' } },
  )
  await openPlot(
    {},
    { versions: [understudy], details: { instructions: { type: 'custom', custom: 'Rhyme.' } } },
  )
  expect(screen.getByText(/The selected AI model \(Old Barnaby\) does not use instructions/)).toBeVisible()
})
