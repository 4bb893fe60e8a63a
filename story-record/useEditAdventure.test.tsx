import { act } from '@testing-library/react-native'
import { AppState } from 'react-native'

import { renderHookOnScreen, wait } from '../foundation/testing/renderScreen'
import { gameDisplayState } from '../play-host/gameplay/gameDisplayState'
import { useAdventureFields, useEditAdventure } from './useEditAdventure'

async function openLamp() {
  const adventure: Record<string, unknown> & { details: object } = {
    __typename: 'Adventure',
    id: '1',
    shortId: 'lamp',
    title: 'The Lamp',
    memory: 'It is lit.',
    authorsNote: 'Be brief.',
    details: { storySummary: 'Night.', instructions: { type: 'custom', custom: 'Rhyme.' } },
  }
  const save = ({ details, ...input }: Record<string, unknown>) => {
    Object.assign(adventure, input, { details: { ...adventure.details, ...(details as object) } })
    return { adventure }
  }
  const app = await renderHookOnScreen(
    () => {
      const editor = useEditAdventure('lamp')
      return { ...editor, fields: useAdventureFields(editor.adventure) }
    },
    {
      answers: {
        GetAdventure: () => {
          const { details, ...facts } = adventure
          return { adventure: facts }
        },
        GetAdventureDetails: () => ({ adventureState: adventure }),
        UpdateAdventureDetails: ({ input }) => ({ updateAdventureDetails: save(input!) }),
        UpdateAdventurePlot: ({ input }) => ({ updateAdventurePlot: save(input!) }),
        UpdateAdventureState: ({ input }) => ({ updateAdventureState: save(input!) }),
      },
    },
  )
  const edit = (changes: Parameters<typeof app.result.current.setAdventureFields>[0]) =>
    act(() => app.result.current.setAdventureFields(changes))
  return { ...app, adventure, edit }
}

test('each group is saved in its own time, and only what was typed into it', async () => {
  const { edit, sent, events } = await openLamp()
  edit({ title: 'The Last Lamp' })
  await wait(600)
  edit({ memory: 'It is out.' })
  await wait(500)
  expect(sent('UpdateAdventureDetails')).toMatchObject([
    { input: { shortId: 'lamp', title: 'The Last Lamp' } },
  ])
  expect(sent('UpdateAdventurePlot')).toEqual([])
  await wait(600)
  expect(sent('UpdateAdventurePlot')).toEqual([{ input: { shortId: 'lamp', memory: 'It is out.' } }])
  expect(sent('UpdateAdventureState')).toEqual([])
  expect(events()).toEqual(['adventure_details_saved', 'adventure_plot_saved'])
})

test('another choice of instructions is saved at once, and shows with the saved details', async () => {
  const { edit, sent, result } = await openLamp()
  edit({ instructions: { type: 'none', custom: 'Rhyme.' } })
  await wait(50)
  expect(sent('UpdateAdventureState')).toMatchObject([
    { input: { shortId: 'lamp', details: { instructions: { type: 'none' }, storySummary: 'Night.' } } },
  ])
  expect(result.current).toMatchObject({
    adventure: { details: { instructions: { type: 'none' } } },
  })

  edit({ instructions: { type: 'custom', custom: 'Rhyme well.' } })
  await wait(500)
  expect(sent('UpdateAdventureState')).toHaveLength(1)
})

test('the adventure waits while the settings of its story are being saved', async () => {
  const { edit, sent } = await openLamp()
  gameDisplayState.setState({ loadingVisible: true })
  edit({ title: 'The Last Lamp' })
  await wait(3000)
  expect(sent('UpdateAdventureDetails')).toEqual([])
  await act(async () => gameDisplayState.setState({ loadingVisible: false }))
  await wait()
  expect(sent('UpdateAdventureDetails')).toHaveLength(1)
  expect(gameDisplayState.getState().loadingVisible).toBe(false)
})

test('what changed elsewhere shows when the app comes back, except where something is unsaved', async () => {
  const { adventure, edit, result } = await openLamp()
  Object.assign(adventure, { title: 'From the tablet', authorsNote: 'Be long.' })
  edit({ title: 'From the phone' })
  const listeners = jest.mocked(AppState.addEventListener).mock.calls.map(([, listener]) => listener)
  await act(async () => listeners.forEach((listener) => listener('active')))
  await wait()
  expect(result.current.fields).toMatchObject({ title: 'From the phone', authorsNote: 'Be long.' })
})
