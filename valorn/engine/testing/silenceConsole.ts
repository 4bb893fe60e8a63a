/** Keeps the engine's log out of the tests of a file. What was written can still be looked at. */
export function silenceConsole() {
  beforeEach(() => {
    for (const method of ['error', 'warn', 'info', 'log'] as const) {
      jest.spyOn(console, method).mockImplementation()
    }
  })
  afterEach(() => jest.restoreAllMocks())
}
