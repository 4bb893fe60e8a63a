import { crashReporter } from './crashReporter'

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

test('what nobody caught is reported once, without a word that somebody typed, before the app ends', async () => {
  jest.useFakeTimers()
  const { fail, reject, system, reports } = await startPhone()
  crashReporter.log('User event: search_submitted - {"searchTerm":"my secret"}')

  const broken = new TypeError('undefined is not a function')
  for (let turn = 0; turn < 3; turn++) fail(broken)
  reject(new Error('There is a story "my secret" already'))
  reject(Object.assign(new Error('my secret'), { code: 'auth/internal-error' }))
  reject('my secret')

  expect(reports()).toMatchObject([
    {
      message: 'TypeError: undefined is not a function',
      extensions: {
        stack: expect.arrayContaining([expect.stringContaining('watchUncaught.test.ts')]),
        lastLines: expect.arrayContaining(['User event: search_submitted']),
      },
    },
    { message: 'Error' },
    { message: 'Error auth/internal-error' },
    { message: 'Thrown string' },
  ])
  expect(JSON.stringify(reports())).not.toContain('secret')

  expect(system).not.toHaveBeenCalled()
  jest.advanceTimersByTime(1000)
  expect(system.mock.calls).toEqual([[broken, true]])
})
