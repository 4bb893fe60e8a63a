import type { ApolloClient } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useEffect } from 'react'
import { AppState } from 'react-native'

import { useEvent } from '../../kit'
import { isQueueing } from '../graphql/keepOrder'
import { onFailedEnd } from '../platform/onFailedEnd'
import { pause } from '../platform/pause'
import { clearOutbox } from './outbox'
import type { Unsent } from './outbox'
import { LOOK_AGAIN, Saver } from './Saver'
import type { Choose, Pace, SaveOutcome, Saving } from './Saver'
import { nothing, useUnsavedRecords } from './unsaved'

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
 * goes out again by itself until it has arrived. If the app ends before that, the next start brings it back. Then, and when
 * somebody was away for a while, `editing/unsent/` first looks whether the service has got newer words from elsewhere.
 *
 * With an empty key there is no record yet, and changes go nowhere.
 */
export function useAutosave<Fields extends object>(key: string, saving: Saving<Fields>) {
  const client = useApolloClient()
  const isSaving = useUnsavedRecords(({ [key]: record = nothing }) => record.isSaving)
  // It outlives the editor, which is drawn anew while it is open.
  const latest = useEvent(() => saving as Saving)

  useEffect(() => {
    if (!key) return
    saverOf(key).open({ client, saving: latest })
    return () => savers.get(key)?.close()
  }, [key, client, latest])

  const change = useEvent((values: Partial<Fields>, pace: Pace) => {
    if (key) saverOf(key).change(values, pace, { client, saving: latest })
  })

  return {
    isSaving,
    /** Always the same function, so that typing draws nothing but what shows the text. */
    change,
    /** Sends at once what waits, and tells what became of it. */
    finish: () => finishSaving(key),
    /** Forgets what isn't saved. */
    drop: () => dropUnsavedOf(key),
  }
}

const savers = new Map<string, Saver>()

function saverOf(key: string) {
  const saver = savers.get(key) ?? new Saver(key)
  savers.set(key, saver)
  return saver
}

/** Sends at once what waits for the record with this key, and tells what became of it. */
export const finishSaving = async (key: string): Promise<SaveOutcome> =>
  savers.get(key)?.finish() ?? { outcome: 'accepted', message: '' }

/** Saves what no editor shows, such as a whole game. What is lost on the way goes out again by itself, too. */
export function saveNow<Fields extends object>(
  client: ApolloClient,
  key: string,
  fields: Fields,
  saving: Saving<Fields>,
) {
  saverOf(key).change(fields, { after: 0 }, { client, saving: () => saving as Saving })
  return finishSaving(key)
}

AppState.addEventListener('change', (state) => {
  for (const saver of savers.values()) {
    if (state === 'active') saver.noticeAbsence()
    else saver.leaveApp()
  }
})

const keepUnsaved = () => savers.forEach((saver) => saver.keep())
onFailedEnd(keepUnsaved)

/** In milliseconds. */
const PATIENCE = 5000

interface Kinds {
  /** What was refused would be refused, and told, once more. That is of use only to whoever leaves. */
  triesRefused?: boolean
  isMeant?: (key: string) => boolean
}

/**
 * Sends at once all that isn't saved, or what is saved under some keys, and tells whether the service has it. Choices on their
 * way are waited for, too, but nothing longer than five seconds.
 */
export async function saveAll(
  client: ApolloClient,
  { triesRefused = true, isMeant = () => true }: Kinds = {},
) {
  const end = Date.now() + PATIENCE
  const meant = () => [...savers].filter(([key]) => isMeant(key)).map(([, saver]) => saver)
  for (const saver of meant()) if (triesRefused || !saver.isRefused) void saver.finish()
  // One save may follow another, as those of a game do: what counts is that nothing is left.
  const isUnderway = () => isQueueing(client) || meant().some((saver) => saver.isUnderway)
  while (isUnderway() && Date.now() < end) await pause(LOOK_AGAIN)
  return !isUnderway() && meant().every(({ isSaved }) => isSaved)
}

/** Shows again what wasn't saved when the app ended. What is still held here is newer: an outage only hides the app. */
export function bringBack(records: readonly Unsent[]) {
  for (const unsent of records) {
    const saver = saverOf(unsent.key)
    if (saver.isSaved) saver.bringBack(unsent)
  }
}

/** What these keys hold waits for a look at the service, which got no answer. Says how long to wait before the next try. */
export const noteLostLook = (keys: readonly string[], askedAt: number) =>
  Math.max(0, ...keys.flatMap((key) => savers.get(key)?.loseLook(askedAt) ?? []))

/** Saves it, once `held` can tell what the service has of the record by now. */
export const resumeSaving = async (key: string, held: () => object | undefined, choose: Choose) =>
  savers.get(key)?.resume(held, choose)

/** Forgets what was typed into a record that is gone, also on the device. */
export function dropUnsavedOf(key: string) {
  savers.get(key)?.drop()
  savers.delete(key)
}

/** Whoever signs out, or turns to another service, leaves nothing behind. */
export function forgetUnsaved() {
  endSavers()
  clearOutbox()
}

/** The app closes around its editors, and may open again: after a failure, say. */
export function putAwayUnsaved() {
  keepUnsaved()
  endSavers()
}

/** Saves no more, or no more under some keys. What lies on the device stays there. */
export function endSavers(isMeant: (key: string) => boolean = () => true) {
  for (const [key, saver] of [...savers]) {
    if (!isMeant(key)) continue
    saver.end()
    savers.delete(key)
  }
}
