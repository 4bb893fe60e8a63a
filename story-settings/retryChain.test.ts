import { deviceStore } from '../foundation/store/deviceStore'
import {
  addToRetryChain,
  clearRetryChain,
  finalizeRetryChain,
  getActionLogId,
  trackActionLogId,
} from './retryChain'

const chain = () => deviceStore.getItem('activeRetryChain')
const post = jest.fn()

beforeEach(async () => {
  await clearRetryChain()
  post.mockReset()
  jest.spyOn(globalThis, 'fetch').mockImplementation(post)
  jest.spyOn(console, 'warn').mockReturnValue()
})

test('each answer is linked to the one before it', async () => {
  for (const [logId, action] of Object.entries({ 99: 'look', 100: 'listen', 7: 'wait' })) {
    await trackActionLogId(logId, action)
  }
  await addToRetryChain({})
  await addToRetryChain({ logId: '105' })
  await addToRetryChain({ text: 'again' })
  expect(await chain()).toEqual([
    { logId: '100', previousLogId: '100' },
    { logId: '105', previousLogId: '100' },
    { text: 'again', logId: '105', previousLogId: '105' },
  ])
})

test('an action is found again however its white space is set', async () => {
  await trackActionLogId('105', '  open   the\n door\n')
  await trackActionLogId('106', ' \n')
  expect(await getActionLogId('open the door')).toBe('105')
  expect(await getActionLogId(' ')).toBeUndefined()
})

test.each([
  ['taken is over', async () => new Response(null, { status: 200 }), false],
  ['turned down waits', async () => new Response(null, { status: 500 }), true],
  ['that reaches nobody is given up', async () => Promise.reject(new Error('offline')), false],
])('a chain that is %s', async (_, answer, stays) => {
  post.mockImplementation(answer)
  await addToRetryChain({ logId: '2', previousLogId: '1' })
  await finalizeRetryChain()
  expect(post.mock.calls[0][0]).toMatch(/\/retry-chain\/.+/)
  expect(JSON.parse(post.mock.calls[0][1].body)).toEqual({ chain: [{ logId: '2', previousLogId: '1' }] })
  expect((await chain()) !== null).toBe(stays)
})

test('a chain without a beginning is never reported', async () => {
  await addToRetryChain({})
  expect(await chain()).toEqual([{ logId: null, previousLogId: null }])
  await finalizeRetryChain()
  expect(post).not.toHaveBeenCalled()
  expect(await chain()).toBeNull()
})
