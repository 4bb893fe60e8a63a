import type { ApolloClient } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useEffect, useMemo } from 'react'
import { AppState } from 'react-native'
import { create } from 'zustand'

import { toaster, useEvent } from '../../kit'
import { unlessLeft } from '../identity/unlessLeft'
import { isQueueing } from './keepOrder'
import { timeLimits } from './lostRequests'
import { forgetUnsent, keepUnsent, signOf } from './outbox'
import type { Unsent, UnsentChange } from './outbox'
import { onReconnected } from './reconnection'
import { requestChange } from './requestChange'
import type { Outcome } from './requestChange'
import { worded } from './useServiceChange'
import type { Wording } from './useServiceChange'

/**
 * Saves while somebody types.
 *
 *     const { change, finish } = useAutosave<CardFields>(`story card ${id}`, { save, refusal: 'Error saving' })
 *     const card = { ...cachedCard, ...useUnsaved<CardFields>(`story card ${id}`) }
 *     <Input {...useTypedText(card.title, (title) => change({ title }, { after: 500 }))} />
 *
 * Each record has one saver, named by its key. All editors that are open share it, and it outlives them: it holds
 * what the service doesn't have yet, and whoever shows the record lays that over it. Only what calls `useUnsaved` is
 * drawn while somebody types: call it close to the fields. `save` asks by `requestSave` and sends the record as the
 * cache then holds it, `unsaved` laid over.
 *
 * What is refused, or answered by an error, waits for the next change, `finish`, or the closing of the editor. But what was
 * refused when the editor finished isn't sent again as it closes: it would be refused once more. What is lost on the way
 * goes out again by itself until it has arrived. If the app ends before that, `outbox` has it at the next start.
 */
export interface Saving<Fields> {
  save: (
    unsaved: Partial<Fields>,
    how: { client: ApolloClient; isAutomatic: boolean },
  ) => Promise<SaveOutcome>
  /** Ahead of the service's reason when it refuses. */
  refusal: Wording
  /** What the service has of the record, as far as is known here. What comes without it is lost when the app ends. */
  held?: () => Partial<Fields>
}

/** In milliseconds: this long after the last change, or at once and then no more often than this. */
export type Pace = { after: number } | { every: number }

export type SaveOutcome = Pick<Outcome, 'outcome' | 'message'>

interface UnsavedChange extends UnsentChange {
  /** On its way with the current save. */
  isSent: boolean
  /** From before the app ended. It shows, but waits until somebody knows what the service has by now. */
  isUnchecked?: boolean
}

interface Unsaved {
  /** One for each field, the newest. */
  changes: readonly UnsavedChange[]
  isSaving: boolean
}

const nothing: Unsaved = { changes: [], isSaving: false }
const nothingToSave: SaveOutcome = { outcome: 'accepted', message: '' }
const notYet: SaveOutcome = { outcome: 'lost', message: '' }

/** In milliseconds. */
const TRY_AGAIN = 10_000

const useUnsavedRecords = create<Record<string, Unsaved>>(() => ({}))

const valuesOf = <Fields>({ changes }: Unsaved) =>
  Object.fromEntries(changes.map(({ field, value }) => [field, value])) as Partial<Fields>

/** What a bad line still carries, in characters for each millisecond. */
const SLOWEST_LINE = 2

/**
 * Asks for a change as `requestChange` does. One that waits too long is called off, so that it can't arrive late. A long text
 * has the time that a bad line takes for it, or it would never arrive.
 */
export const requestSave: typeof requestChange = (client, mutation, variables, expectation) => {
  const length = (JSON.stringify(variables) ?? '').length
  const timeLimit = Math.max(timeLimits.typing, length / SLOWEST_LINE)
  return requestChange(client, mutation, variables, { ...expectation, timeLimit })
}

/** What was typed into the record with this key and isn't saved yet. */
export function useUnsaved<Fields>(key: string): Partial<Fields> {
  const record = useUnsavedRecords((records) => records[key] ?? nothing)
  return useMemo(() => valuesOf<Fields>(record), [record])
}

/** The same of one field alone: typing into another draws nothing here. */
export const useUnsavedField = <Fields, Name extends string & keyof Fields>(key: string, name: Name) =>
  useUnsavedRecords(
    ({ [key]: record = nothing }) => record.changes.find(({ field }) => field === name)?.value,
  ) as Fields[Name] | undefined

/** The same where nothing has to be drawn. */
export const unsavedOf = <Fields>(key: string) =>
  valuesOf<Fields>(useUnsavedRecords.getState()[key] ?? nothing)

/** Whether the service has all that was typed into the records whose keys are meant. */
export const useIsSaved = (isMeant: (key: string) => boolean) =>
  useUnsavedRecords((records) =>
    Object.entries(records).every(([key, { changes }]) => changes.length === 0 || !isMeant(key)),
  )

/** Sends at once what waits for the record with this key, and tells what became of it. */
export const finishSaving = async (key: string) => savers.get(key)?.finish() ?? nothingToSave

/** Saves what no editor shows, such as a whole game. What is lost on the way goes out again by itself, too. */
export function saveNow<Fields extends object>(
  client: ApolloClient,
  key: string,
  fields: Fields,
  saving: Saving<Fields>,
) {
  saverOf(key).change(fields, { after: 0 }, client, saving as Saving<object>)
  return finishSaving(key)
}

/** With an empty key there is no record yet, and changes go nowhere. */
export function useAutosave<Fields extends object>(key: string, saving: Saving<Fields>) {
  const client = useApolloClient()
  const isSaving = useUnsavedRecords(({ [key]: record = nothing }) => record.isSaving)

  useEffect(() => {
    savers.get(key)?.open()
    return () => savers.get(key)?.close()
  }, [key])

  const change = useEvent((values: Partial<Fields>, pace: Pace) => {
    if (key) saverOf(key).change(values, pace, client, saving as Saving<object>)
  })

  return {
    isSaving,
    /** Always the same function, so that typing draws nothing but what shows the text. */
    change,
    /** Sends at once what waits, and tells what became of it. */
    finish: () => finishSaving(key),
    /** Forgets what isn't saved. */
    drop: () => savers.get(key)?.drop(),
  }
}

class Saver {
  private client?: ApolloClient
  private saving?: Saving<object>
  private pace: Pace = { after: 0 }
  private timer?: ReturnType<typeof setTimeout>
  /** Typing on doesn't put it off. */
  private isTimerFirm = false
  private sentAt = 0
  private lastSave?: Promise<SaveOutcome>
  /** Its editor asked to finish, and nothing was typed since. */
  isFinished = false
  private isKept = false

  constructor(private readonly key: string) {}

  private get record() {
    return useUnsavedRecords.getState()[this.key] ?? nothing
  }

  private set(next: Partial<Unsaved>) {
    useUnsavedRecords.setState({ [this.key]: { ...this.record, ...next } })
  }

  private get waiting() {
    return this.record.changes.filter(({ isSent, isUnchecked }) => !isSent && !isUnchecked)
  }

  get isWaiting() {
    return this.timer !== undefined
  }

  /** Signed out or dropped. What is typed into the record from then on is another saver's. */
  private get isOver() {
    return savers.get(this.key) !== this
  }

  /** Something goes out by itself, or waits for its answer. */
  get isUnderway() {
    return this.isWaiting || this.record.isSaving
  }

  get isSaved() {
    return this.record.changes.length === 0
  }

  change(values: object, pace: Pace, client: ApolloClient, saving: Saving<object>) {
    this.client = client
    this.saving = saving
    this.pace = pace
    this.isFinished = false
    const changes = Object.entries(values).map(([field, value]) => {
      const earlier = this.record.changes.find((change) => change.field === field)
      return { field, value, isSent: false, known: earlier ? earlier.known : signsOf(field, saving) }
    })
    const others = this.record.changes.filter(({ field }) => !(field in values))
    this.set({ changes: [...changes, ...others] })
    this.wait()
  }

  private wait() {
    // Android runs no timers while another app is in front, and may end this one at any time.
    if (AppState.currentState === 'background') {
      this.keep()
      return this.send(true)
    }
    if (this.isTimerFirm) return
    const { pace } = this
    this.isTimerFirm = 'every' in pace
    this.sendIn('after' in pace ? pace.after : this.sentAt + pace.every - Date.now())
  }

  private sendIn(milliseconds: number) {
    clearTimeout(this.timer)
    // Browsers keep 32 bits of a delay, which makes weeks out of one that lies decades back.
    this.timer = setTimeout(() => this.send(true), Math.max(0, milliseconds))
  }

  private stopWaiting() {
    clearTimeout(this.timer)
    this.timer = undefined
    this.isTimerFirm = false
  }

  /** Sends what waits, unless the last save has to be answered first. */
  send(isAutomatic: boolean) {
    this.stopWaiting()
    const { client, saving, waiting } = this
    const { isSaving, changes } = this.record
    if (!client || !saving || waiting.length === 0 || isSaving || this.isOver) return

    const sentAt = Date.now()
    this.sentAt = sentAt
    this.set({ changes: changes.map(asSent), isSaving: true })
    const values = valuesOf<object>({ changes: waiting, isSaving })
    this.lastSave = unlessLeft(saving.save(values, { client, isAutomatic })).then((result) => {
      this.settle(sentAt, result)
      return result
    })
  }

  private settle(sentAt: number, { outcome, message }: SaveOutcome) {
    if (this.isOver) return
    const isTypedOn = this.waiting.length > 0
    const { changes } = this.record
    this.set({
      changes:
        outcome === 'accepted'
          ? changes.filter(({ isSent }) => !isSent)
          : changes.map((change) => ({ ...change, isSent: false })),
      isSaving: false,
    })
    if (this.isSaved) this.forget()
    else if (AppState.currentState === 'background') this.keep()
    if (outcome === 'lost') {
      // The connection may have come back while this one still waited for its answer.
      this.sendIn(sentAt < reconnectedAt ? 0 : TRY_AGAIN)
      return noteLoss(this)
    }
    // The service may be well again when the editor closes.
    if (outcome === 'failed') this.isFinished = false
    if (isTypedOn) this.wait()
    if (outcome !== 'accepted' && this.saving?.refusal) {
      const type = outcome === 'refused' ? 'warning' : 'error'
      toaster.show(worded(this.saving.refusal, message), { customData: { type } })
    }
    if (this.isSaved || outcome !== 'accepted') noteAnswer(this, this.isSaved)
    // It may hold a whole game.
    if (this.isSaved) this.saving = undefined
  }

  async finish(): Promise<SaveOutcome> {
    this.isFinished = true
    if (this.record.isSaving) {
      const result = await this.lastSave
      // It goes out again by itself.
      if (result?.outcome === 'lost') return result
      // Nothing was typed meanwhile, so it would be refused again.
      if (result?.outcome === 'refused' && !this.isWaiting) return result
    }
    this.send(false)
    if (this.record.changes.some(({ isUnchecked }) => isUnchecked)) return notYet
    return this.lastSave ?? nothingToSave
  }

  open() {
    this.isFinished = false
  }

  /** The editor closes, maybe right after it was finished. */
  close() {
    if (!this.isFinished) void this.finish()
  }

  bringBack(changes: readonly UnsentChange[]) {
    this.set({ changes: changes.map((change) => ({ ...change, isSent: false, isUnchecked: true })) })
    this.isKept = true
  }

  /**
   * Forgets what was brought back, unless somebody has changed the record to it, or typed on. Who was asked and hasn't
   * answered finds it again at the next start.
   */
  dropUnchecked(isAnswered: boolean) {
    this.isKept &&= isAnswered
    this.set({ changes: this.record.changes.filter(({ isUnchecked }) => !isUnchecked) })
    if (this.isSaved) this.forget()
  }

  /** On the device, for the next start of the app. Only while another one is in front: a long game takes a second. */
  keep() {
    if (this.isSaved || !this.saving?.held) return
    keepUnsent({ key: this.key, changes: this.record.changes })
    this.isKept = true
  }

  private forget() {
    if (this.isKept) forgetUnsent(this.key)
    this.isKept = false
  }

  drop() {
    this.forget()
    this.end()
  }

  /** Leaves on the device what is kept there. */
  end() {
    this.stopWaiting()
    savers.delete(this.key)
    lostSavers.delete(this)
    useUnsavedRecords.setState({ [this.key]: nothing })
  }
}

function signsOf(field: string, { held }: Saving<object>) {
  const record = { ...held?.() } as Record<string, unknown>
  return field in record ? [signOf(record[field])] : undefined
}

function asSent(change: UnsavedChange): UnsavedChange {
  if (change.isUnchecked) return change
  return { ...change, known: change.known && [...change.known, signOf(change.value)], isSent: true }
}

const savers = new Map<string, Saver>()

function saverOf(key: string) {
  const saver = savers.get(key) ?? new Saver(key)
  savers.set(key, saver)
  return saver
}

const lostSavers = new Set<Saver>()
/** One of them was refused in the end. */
let isSomethingRefused = false
let reconnectedAt = 0

/** However many savers lose the connection, people hear of it once. */
function noteLoss(saver: Saver) {
  if (lostSavers.size === 0) tellLoss()
  lostSavers.add(saver)
}

/** Also for whoever asks for something that has to wait until all is saved. */
export const tellLoss = () =>
  toaster.show(
    'Quillmere can’t be reached, so your latest changes are only on this device. They will be saved as soon as it is back.',
    { customData: { type: 'error' } },
  )

function noteAnswer(saver: Saver, isSaved: boolean) {
  if (!lostSavers.delete(saver)) return
  isSomethingRefused ||= !isSaved
  if (lostSavers.size > 0) return
  if (!isSomethingRefused) toaster.show('Everything is saved', { customData: { type: 'success' } })
  isSomethingRefused = false
}

onReconnected(() => {
  reconnectedAt = Date.now()
  for (const saver of lostSavers) saver.send(true)
})

AppState.addEventListener('change', (state) => {
  if (state === 'active') return
  for (const saver of savers.values()) {
    saver.keep()
    if (saver.isWaiting) saver.send(true)
  }
})

/** In milliseconds. */
const PATIENCE = 5000
const LOOK_AGAIN = 100

interface SaveAllOptions {
  /** Off for who doesn't leave: what was refused as its editor finished would be refused, and told, once more. */
  triesRefused?: boolean
  /** By their keys, the records that are to be saved. */
  isMeant?: (key: string) => boolean
}

/**
 * Sends at once all that isn't saved, and tells whether the service has it. Choices on their way are waited for, too, but
 * nothing longer than five seconds.
 */
export async function saveAll(
  client: ApolloClient,
  { triesRefused = true, isMeant = () => true }: SaveAllOptions = {},
) {
  const end = Date.now() + PATIENCE
  const meant = () => [...savers].filter(([key]) => isMeant(key)).map(([, saver]) => saver)
  for (const saver of meant()) {
    if (triesRefused || !saver.isFinished || saver.isUnderway) void saver.finish()
  }
  // One save may follow another, as those of a game do: what counts is that nothing is left.
  const isUnderway = () => isQueueing(client) || meant().some((saver) => saver.isUnderway)
  while (isUnderway() && Date.now() < end) await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN))
  return !isUnderway() && meant().every(({ isSaved }) => isSaved)
}

/** Shows again what was left when the app ended. Whoever knows the record has to change it to that, or it isn't sent. */
export function bringBack(records: readonly Unsent[]) {
  for (const { key, changes } of records) saverOf(key).bringBack(changes)
}

/** What nobody wants of it. */
export const dropUnchecked = (key: string, isAnswered: boolean) => savers.get(key)?.dropUnchecked(isAnswered)

/** Forgets what was typed into a record that is gone. */
export const dropUnsavedOf = (key: string) => savers.get(key)?.drop()

/** Whoever uses the app next must not send what the last one has typed. Or only what is saved under some keys. */
export function dropUnsaved(isMeant: (key: string) => boolean = () => true) {
  for (const [key, saver] of [...savers]) if (isMeant(key)) saver.end()
}
