/** A shop's build on a phone: what fails there unheard, what the system is told of it, and what the events service. */
async function startPhone() {
  const system = jest.fn()
  let handle = system
  let reject = (_id: number, _reason: unknown) => {}
  const post = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response())
  Object.assign(globalThis, {
    __DEV__: false,
    ErrorUtils: {
      getGlobalHandler: () => handle,
      setGlobalHandler: (next: typeof handle) => (handle = next),
    },
    HermesInternal: {
      enablePromiseRejectionTracker: ({ onUnhandled }: { onUnhandled: typeof reject }) =>
        (reject = onUnhandled),
    },
  })
  await import('./watchUncaught')
  return {
    fail: (error: unknown) => handle(error, true),
    reject: (reason: unknown) => reject(0, reason),
    system,
    reports: () => post.mock.calls.map(([, init]) => JSON.parse(String(init?.body))),
  }
}

afterEach(() => Object.assign(globalThis, { __DEV__: true }))

beforeEach(() => {
  jest.useFakeTimers()
  jest.resetModules()
})

test('what nobody caught is reported once, without a word that somebody typed, before the app ends', async () => {
  const { fail, reject, system, reports } = await startPhone()
  const { crashReporter } = await import('./crashReporter')
  crashReporter.log('User event: search_submitted - {"searchTerm":"my secret"}')
  crashReporter.recordError(new Error('There is a story "my secret" already'))

  const broken = new TypeError('undefined is not a function')
  for (let turn = 0; turn < 3; turn++) fail(broken)
  reject(new TypeError('Invalid URL: https://quillmere.test/?oobCode=my-secret'))
  reject(new Error('We meet\n    at my secret inn:20:15\nsecret@inn:20:15'))
  reject(Object.assign(new Error('my secret'), { code: 'auth/internal-error' }))
  reject('my secret')

  expect(reports()).toMatchObject([
    {
      message: 'TypeError',
      extensions: {
        stack: expect.arrayContaining([expect.stringContaining('watchUncaught.test.ts')]),
        lastLines: ['User event: search_submitted'],
      },
    },
    { message: 'TypeError' },
    { message: 'Error' },
    { message: 'Error auth/internal-error' },
    { message: 'Thrown string' },
  ])
  expect(JSON.stringify(reports())).not.toContain('secret')

  expect(system).not.toHaveBeenCalled()
  jest.advanceTimersByTime(1000)
  expect(system.mock.calls).toEqual([[broken, true]])
})

test('who has something to do before a failure ends the app does it at once', async () => {
  const { fail } = await startPhone()
  const { onFailedEnd } = await import('../platform/onFailedEnd')
  const act = jest.fn()
  onFailedEnd(act)
  for (let turn = 0; turn < 3; turn++) fail(new Error('No such lantern'))
  expect(act).toHaveBeenCalledTimes(1)
})

test('an app that fails behind another one ends at once', async () => {
  const { fail, system } = await startPhone()
  const { AppState } = await import('react-native')
  Object.assign(AppState, { currentState: 'background' })
  fail(new Error('No such lantern'))
  expect(system).toHaveBeenCalled()
})

test('a fault that looks new each time is reported no more than twenty times', async () => {
  const { reject, reports } = await startPhone()
  for (let turn = 0; turn < 50; turn++) reject(Object.assign(new Error(), { name: `Fault ${turn}` }))
  expect(reports()).toHaveLength(20)
})
