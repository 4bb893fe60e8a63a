export interface CrashReporter {
  setUserId: (id: string) => void
  log: (line: string) => void
  recordError: (error: Error) => void
}

const LINES_KEPT = 100

const lines: string[] = []
let userId = ''

function keep(line: string) {
  lines.push(line)
  if (lines.length > LINES_KEPT) lines.shift()
  if (__DEV__) console.debug(`[${userId || 'nobody yet'}] ${line}`)
}

/** Keeps what happened last in memory, for whoever looks into a failure on the device. */
export const crashReporter: CrashReporter & { lastLines: () => readonly string[] } = {
  setUserId: (id) => {
    userId = id
  },
  log: keep,
  recordError: (error) => keep(`Error: ${error.message}`),
  lastLines: () => lines,
}
