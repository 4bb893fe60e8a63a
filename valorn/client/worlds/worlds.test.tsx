import { fireEvent, screen } from '@testing-library/react-native'

import { DialogModal } from '../../../foundation/modals/DialogModal'
import { press, wait } from '../../../foundation/testing/renderScreen'
import { newWorldConfig } from '../../engine/testing/newWorld'
import { renderInGame } from '../testing/renderInGame'
import { ManageWorlds } from './ManageWorlds'

jest.mock('../editors/code/CodeEditor', () => jest.requireActual('../testing/plainEditor'))

const newRecord = (facts: object = {}) => ({
  id: 'world-1',
  shortId: 'thevale00001',
  userId: 'user',
  title: 'The Vale',
  valornVersion: 24,
  worldConfig: newWorldConfig(),
  createdAt: '2024-01-01T00:00:00.000Z',
  updatedAt: '2024-01-01T00:00:00.000Z',
  ...facts,
})

async function open(worlds: object[], situation: Parameters<typeof renderInGame>[1] = {}) {
  const page = (
    <>
      <ManageWorlds />
      <DialogModal />
    </>
  )
  const list = [...worlds]
  const opened = await renderInGame(page, {
    path: '/valorn/worlds',
    width: 1024,
    game: null,
    answers: { GetValornWorlds: () => ({ valornWorlds: [...list] }) },
    ...situation,
  })
  return { ...opened, list }
}

test('a new world opens in its editor, is saved from there, and is listed', async () => {
  const { answers, list, sent, toast } = await open([])
  answers.CreateValornWorld = () => {
    list.push(newRecord())
    return { valornCreateWorld: { success: true, valornWorld: newRecord() } }
  }
  answers.UpdateValornWorld = ({ input }) => {
    list[0] = newRecord(input)
    return { valornUpdateWorld: { success: true, valornWorld: newRecord(input) } }
  }
  await press('Create new world')
  fireEvent.changeText(screen.getByLabelText('World Title'), 'The Dale')
  await press('close')
  expect(screen.getByText(/following tabs: title\./)).toBeTruthy()
  await press('Save')
  await wait()
  expect(sent('UpdateValornWorld')).toMatchObject([{ input: { shortId: 'thevale00001', title: 'The Dale' } }])
  expect(toast()?.title).toBe('World updated successfully')

  await press('close')
  expect(screen.queryByLabelText('World Title')).toBeNull()
  expect(screen.getByText('The Dale')).toBeTruthy()
})

test('a save that is answered late leaves a closed editor closed', async () => {
  const { answers } = await open([newRecord()])
  let answer = () => {}
  answers.UpdateValornWorld = ({ input }) =>
    new Promise((resolve) => {
      answer = () => resolve({ valornUpdateWorld: { success: true, valornWorld: newRecord(input) } })
    })
  await press('Edit world')
  fireEvent.changeText(screen.getByLabelText('World Title'), 'The Dale')
  await press('Save changes')
  await press('close')
  await press('Discard')
  answer()
  await wait()
  expect(screen.queryByLabelText('World Title')).toBeNull()
})

test('a world that is no world any more is not sent', async () => {
  const { sent, toast } = await open([newRecord()])
  await press('Edit world')
  await press('races tab')
  fireEvent.changeText(screen.getByLabelText('Section editor'), 'elves')
  await press('Save changes')
  expect(toast()?.title).toMatch(/^1 errors found in JSON:\n\nraces: /)
  expect(sent('UpdateValornWorld')).toEqual([])
})

test('what the AI wrote for a world is still there after a look at its sections', async () => {
  await open([newRecord()], {
    person: { isInternal: true },
    script: { generateWorldContent: '{"perks": []} END JSON' },
  })
  await press('Edit world')
  await press('Generate Content')
  fireEvent.press(screen.getAllByText('Generate Content').at(-1)!)
  await wait()
  await press('Edit Config')
  await press('Generate Content')
  expect(screen.getByLabelText('Document editor').props.value).toBe('{"perks": []}')
})

test('a world of another version asks before it is edited', async () => {
  await open([newRecord({ id: 'world-2', worldConfig: { ...newWorldConfig(), valornVersion: 23 } })])
  await press('Edit world')
  expect(screen.getByText(/This world \(version 23\) is different/)).toBeTruthy()
  await press('Cancel')
  expect(screen.queryByLabelText('World Title')).toBeNull()
})

test('a deleted world leaves the list', async () => {
  const { answers, list } = await open([newRecord()])
  answers.DeleteValornWorld = () => {
    list.pop()
    return { valornDeleteWorld: { success: true, valornWorld: { id: 'world-1' } } }
  }
  await press('Delete world')
  await press('Delete')
  expect(screen.queryByText('The Vale')).toBeNull()
})

test('a list that fails can be asked for again', async () => {
  const { answers } = await renderInGame(<ManageWorlds />, {
    path: '/valorn/worlds',
    game: null,
    answers: {
      GetValornWorlds: () => {
        throw new Error('Lost')
      },
    },
  })
  expect(screen.getByText("Your worlds couldn't be loaded")).toBeTruthy()
  answers.GetValornWorlds = () => ({ valornWorlds: [newRecord()] })
  await press('Try again')
  expect(screen.getByText('The Vale')).toBeTruthy()
})
