import { config } from '../foundation/config/config'
import { deviceStore } from '../foundation/store/deviceStore'

/** What the service's log calls one answer of the AI. */
export type LogId = string | number

/** One answer of the AI to an action that was tried again, with the answer that it took the place of. */
export interface RetryEntry {
  logId?: LogId | null
  previousLogId?: LogId | null
  [fact: string]: unknown
}

const CHAIN = 'activeRetryChain'
const LOG_IDS = 'actionLogMap'

const endpoint = `${config.EVENTS_SERVICE_URL}/retry-chain/${config.EVENTS_INGESTION_TOKEN}`

const readChain = async () => ((await deviceStore.getItem(CHAIN)) ?? []) as RetryEntry[]
const readLogIds = async () => ((await deviceStore.getItem(LOG_IDS)) ?? {}) as Record<string, LogId>

/** The same action counts as one, however its white space is set. */
const normalised = (text?: string | null) => (text ?? '').trim().replace(/\s+/g, ' ')

const highest = (ids: LogId[]) =>
  ids
    .filter(Boolean)
    .reduce<LogId | undefined>((best, id) => (best && Number(best) >= Number(id) ? best : id), undefined)

/** Adds an answer to the chain. Ids that it doesn't bring are those of the answer before it. */
export async function addToRetryChain(entry: RetryEntry) {
  const chain = await readChain()
  const before = chain.at(-1)?.logId || highest(Object.values(await readLogIds())) || null
  const { logId, previousLogId } = entry
  const linked = { ...entry, logId: logId || before, previousLogId: previousLogId || before }
  await deviceStore.setItem(CHAIN, [...chain, linked])
}

/** Reports the chain. One that the events service turns down stays for another time. */
export async function finalizeRetryChain() {
  const chain = await readChain()
  if (chain.length === 0) return
  const isWhole = chain.every(({ previousLogId }) => previousLogId)
  if (!isWhole || (await isTaken(chain))) await clearRetryChain()
}

/** Also when nobody answers: the chain is then given up. */
async function isTaken(chain: RetryEntry[]) {
  try {
    const response = await fetch(endpoint, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ chain }),
    })
    return response.ok
  } catch (error) {
    console.warn('Reporting the retries failed:', error)
    return true
  }
}

export async function clearRetryChain() {
  await Promise.all([deviceStore.removeItem(CHAIN), deviceStore.removeItem(LOG_IDS)])
}

export async function getActionLogId(text?: string | null): Promise<LogId | undefined> {
  const action = normalised(text)
  const ids = action ? await readLogIds() : {}
  return Object.hasOwn(ids, action) ? ids[action] : undefined
}

export async function trackActionLogId(logId: LogId, text?: string | null) {
  const action = normalised(text)
  if (action) await deviceStore.setItem(LOG_IDS, { ...(await readLogIds()), [action]: logId })
}
