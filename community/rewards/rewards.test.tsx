import { act, fireEvent, screen } from '@testing-library/react-native'
import { GraphQLError } from 'graphql'
import { Text } from 'react-native'

import { DialogModal } from '../../foundation/modals/DialogModal'
import { globalModalsState } from '../../foundation/modals/modalState'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { useToastStore } from '../../kit/toasts/toastStore'
import { getState, receivedText } from './rewardState'
import { TipScalesModal } from './TipScalesModal'
import { useRewards } from './useRewards'

test.each([
  ['the first day', 1, { lastClaimedIndex: 0, rewardAvailable: true }, 'available'],
  ['the day after the next', 2, { lastClaimedIndex: 0, rewardAvailable: true }, 'locked'],
  ["tomorrow's day", 3, { lastClaimedIndex: 2, rewardAvailable: false }, 'locked'],
  ['a day gone by', 2, { lastClaimedIndex: 2, rewardAvailable: false }, 'claimed'],
  ['a day without a number', null, { rewardAvailable: true }, 'locked'],
])('%s is %4$s', (_, index, progress, state) => {
  expect(getState({ index }, progress)).toBe(state)
})

test.each([
  [25, 'currency', 'You just received 25 scales.'],
  [1, 'contentImage', 'You just received a new content image.'],
  [1, 'avatar', 'You just received a new avatar.'],
])('%d of "%s"', (quantity, type, text) => {
  const product = { __typename: 'RewardProduct' as const, id: 'product', name: null, fileName: null, type }
  expect(receivedText({ __typename: 'Reward', id: 'reward', index: 1, quantity, product })).toBe(text)
})

const scales = { id: 'scales', type: 'currency' }
const balance = { id: 'scales-mira', currentBalance: '320' }

/** A button whose every press reports itself twice. */
function Claim() {
  const { available, received, claimReward } = useRewards()
  const claimTwice = () => {
    void claimReward()
    void claimReward()
  }
  return <Text onPress={claimTwice}>{received ? 'Received' : available ? 'Claim' : 'Come back'}</Text>
}

async function start() {
  const calendar = {
    id: 'calendar',
    rewardAvailable: true,
    lastClaimedIndex: 0,
    rewards: [{ id: 'day-1', index: 1, quantity: 25, product: scales }, null],
  }
  const user = { scalesBalance: balance, rewardCalendar: calendar }
  return renderScreen(
    <>
      <Claim />
      <TipScalesModal />
      <DialogModal />
    </>,
    { answers: { RewardsMenuGetUser: () => ({ user }), GetResources: () => ({ user }) } },
  )
}

const openTip = () =>
  act(async () =>
    globalModalsState.setState({
      tipScalesModalState: { toUserId: 'wren', reason: 'User', reasonId: 'wren' },
    }),
  )

beforeEach(() => jest.useFakeTimers())

test('a press that reports itself twice claims once, and the new balance can be tipped at once', async () => {
  const { sent, answer } = await start()
  await press('Claim')
  expect(sent('RewardsMenuGetReward')).toEqual([{ skipRetryLink: true }])
  expect(screen.getByText('Received')).toBeTruthy()
  await openTip()
  await wait()
  expect(screen.getByText('345')).toBeTruthy()

  await answer('RewardsMenuGetReward', { getReward: { success: false, message: 'Come back tomorrow' } })
  expect(screen.getByText('320')).toBeTruthy()
  expect(screen.getByText('Claim')).toBeTruthy()
  expect(useToastStore.getState().current?.title).toBe('Error claiming reward: Come back tomorrow')
})

test('after a tip without an answer nobody can tip before the balance is known', async () => {
  const { sent, answer, answers } = await start()
  await openTip()
  delete answers.GetResources
  await press('SEND')
  await press('Confirm')
  await answer('ScalesTip', new Error('No connection'))
  expect(useToastStore.getState().current?.title).toMatch(/^No answer/)
  await openTip()
  await press('SEND')
  expect(globalModalsState.getState().dialogState).toBeNull()

  await answer('GetResources', { user: { scalesBalance: { ...balance, currentBalance: '315' } } })
  expect(screen.getByText('315')).toBeTruthy()
  await press('SEND')
  await press('Confirm')
  expect(sent('ScalesTip')).toHaveLength(2)
})

const reopenTip = async () => {
  await act(async () => globalModalsState.setState({ tipScalesModalState: null }))
  await openTip()
  await wait()
}

test.each([
  ['when the dialog opens', reopenTip],
  ['while it stays open', () => wait(10_000)],
])('a service that is ill frees no second tip, and is asked again %s', async (_, waitForIt) => {
  const { answer, answers } = await start()
  await openTip()
  answers.GetResources = () => {
    throw new GraphQLError('The service is ill')
  }
  await press('SEND')
  await press('Confirm')
  await answer('ScalesTip', new Error('No connection'))
  await openTip()
  await wait(60_000)
  await press('SEND')
  expect(globalModalsState.getState().dialogState).toBeNull()

  answers.GetResources = () => ({ user: { scalesBalance: { ...balance, currentBalance: '315' } } })
  await waitForIt()
  expect(screen.getByText('315')).toBeTruthy()
  await press('SEND')
  expect(globalModalsState.getState().dialogState).not.toBeNull()
})

test('who has never seen a balance has to see one before the next tip, too', async () => {
  const { answer, answers } = await start()
  const known = answers.GetResources
  answers.GetResources = () => {
    throw new Error('No connection')
  }
  await openTip()
  await press('SEND')
  await press('Confirm')
  await answer('ScalesTip', new Error('No connection'))
  await openTip()
  await press('SEND')
  expect(globalModalsState.getState().dialogState).toBeNull()

  answers.GetResources = known
  await reopenTip()
  await wait(10_000)
  await press('SEND')
  expect(globalModalsState.getState().dialogState).not.toBeNull()
})

test('a tip is sent once it is confirmed, with the amount that was typed', async () => {
  const { sent, answer } = await start()
  await openTip()
  fireEvent.changeText(screen.getByPlaceholderText('Custom'), 'seven')
  await press('SEND')
  expect(screen.queryByText('Confirm')).toBeNull()
  fireEvent.changeText(screen.getByPlaceholderText('Custom'), '7')
  await press('SEND')
  expect(sent('ScalesTip')).toEqual([])
  await press('Confirm')
  expect(sent('ScalesTip')).toMatchObject([
    { toUserId: 'wren', reason: 'User', reasonId: 'wren', quantity: 7 },
  ])
  await answer('ScalesTip', { scalesTip: { success: true } })
  expect(useToastStore.getState().current?.title).toBe('Tipped 7 scales!')

  await openTip()
  await press('25 scales')
  expect(screen.getByPlaceholderText('Custom').props.value).toBe('')
})
