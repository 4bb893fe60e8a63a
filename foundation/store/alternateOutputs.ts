import { deviceStore } from './deviceStore'

/** An answer of the AI that the player turned down and may want back. */
export interface AlternateOutput {
  /** The id of the step that it is an alternative for. */
  id: string
  adventureId: string
  createdAt: Date
  output: string
}

const KEY = 'alternate-outputs'
const KEPT = 1000
const LIFETIME = 30 * 24 * 60 * 60 * 1000

const isAlive = ({ createdAt }: AlternateOutput) => createdAt.getTime() > Date.now() - LIFETIME

const store = (outputs: AlternateOutput[]) => deviceStore.setItem(KEY, outputs.slice(-KEPT), true)

function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return []
  }
}

async function read() {
  const stored = await deviceStore.getItem(KEY)
  const list = typeof stored === 'string' ? parsed(stored) : stored
  if (!Array.isArray(list)) return []
  const outputs = list.map((output): AlternateOutput => ({
    ...output,
    createdAt: new Date(output?.createdAt),
  }))
  const alive = outputs.filter(isAlive)
  if (typeof stored === 'string' && alive.length < outputs.length) await store(alive)
  return alive
}

/** Every change rewrites the whole list, so it waits for the one before. */
let lastChange: Promise<unknown> = Promise.resolve()

function inTurn<Result>(change: () => Promise<Result>) {
  const result = lastChange.then(change, change)
  lastChange = result
  return result
}

const changeOutputs = (change: (outputs: AlternateOutput[]) => AlternateOutput[]) =>
  inTurn(async () => store(change(await read())))

/** The outputs of the last 30 days, oldest first. */
export const getAlternateOutputs = () => inTurn(read)

/** Keeps the newest 1000. */
export const setAlternateOutputs = (outputs: AlternateOutput[]) => inTurn(() => store(outputs))

export async function storeAlternateOutputs(id: string, adventureId: string, outputs: string[]) {
  const added = outputs.map((output) => ({ id, adventureId, createdAt: new Date(), output }))
  await changeOutputs((held) => [...held, ...added])
  return added
}

export const getAlternateOutputsForAction = async (id: string, adventureId: string) =>
  (await getAlternateOutputs()).filter((held) => held.id === id && held.adventureId === adventureId)

export const removeAlternateOutput = (id: string, output: string) =>
  changeOutputs((outputs) => outputs.filter((held) => held.id !== id || held.output !== output))

/** A step that is saved gets another id; its alternatives follow it. */
export const updateAlternateOutputId = (oldId: string, newId: string) =>
  changeOutputs((outputs) => outputs.map((held) => (held.id === oldId ? { ...held, id: newId } : held)))
