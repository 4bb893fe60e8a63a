import type { ApolloClient } from '@apollo/client'
import { AppState } from 'react-native'
import { shallow } from 'zustand/shallow'

import { toaster } from '../../kit'
import type { Outcome } from '../graphql/requestChange'
import { worded } from '../graphql/useServiceChange'
import type { Wording } from '../graphql/useServiceChange'
import { getCurrentUser } from '../identity/identityService'
import { unlessLeft } from '../identity/unlessLeft'
import { pause } from '../platform/pause'
import { watchForAbsence } from './absences'
import { isChangedElsewhere, mayBeSent, uncheck, valuesOf, withKnown, withTyped } from './change'
import type { UnsavedChange } from './change'
import { forgetLoss, noteAnswer, noteLoss } from './losses'
import { forgetUnsent, keepUnsent } from './outbox'
import type { Unsent } from './outbox'
import { nothing, useUnsavedRecords } from './unsaved'
import type { Unsaved } from './unsaved'

export interface Saving<Fields = Record<string, unknown>> {
  save: (
    unsaved: Partial<Fields>,
    how: { client: ApolloClient; isAutomatic: boolean },
  ) => Promise<SaveOutcome>
  /** Ahead of the service's reason when it refuses. */
  refusal: Wording
  /**
   * What the service has of the record, as far as is known here. Null for a game, which tells by itself whether it is newer.
   * Without it nothing outlives the app.
   */
  held?: (() => Partial<Fields>) | null
  /** Whether that may be from before its writer was away. What is typed over it then waits as well, see `noticeAbsence`. */
  isHeldOld?: () => boolean
}

/** In milliseconds: this long after the last change, or at once and then no more often than this. */
export type Pace = { after: number } | { every: number }

export type SaveOutcome = Pick<Outcome, 'outcome' | 'message'>

/**
 * Says whether the writer wants `mine` in this field, where the service has got `theirs` from elsewhere since. Nothing if they
 * have to be asked again.
 */
export type Choose = (field: string, mine: unknown, theirs: unknown) => Promise<boolean | undefined>

/** Whoever changes the record and knows how to save it: an editor, mostly. */
interface Source {
  client: ApolloClient
  /** Always the latest, since editors are drawn anew while they are open. */
  saving: () => Saving
}

const nothingToSave: SaveOutcome = { outcome: 'accepted', message: '' }
const notYet: SaveOutcome = { outcome: 'lost', message: '' }

/** In milliseconds. */
export const LOOK_AGAIN = 100

/** Android runs no timers then, and may end this app at any time. */
const isBehindAnotherApp = () => AppState.currentState === 'background'

/**
 * Holds what the service doesn't have yet of one record, and sends it: all that waits by then, one save at a time.
 *
 * What somebody types (`change`) goes out once they pause (`send`), and is held until the service has it (`settle`). What gets
 * lost on the way goes out again and again, and what is refused goes out with the next change, or as the editor closes.
 * Meanwhile it lies on the device, too (`keep`), since phones end apps.
 *
 * After the next start (`bringBack`), or once its writer was away for a while (`noticeAbsence`), the service may have newer
 * words from elsewhere. So it is "unchecked" then: it still shows, but waits until `editing/unsent/` has looked at those, and
 * its writer has chosen where they differ (`resume`).
 */
export class Saver {
  private source?: Source
  private pace: Pace = { after: 0 }
  private timer?: ReturnType<typeof setTimeout>
  /** Typing on doesn't put it off. */
  private isTimerFirm = false
  private sentAt = 0
  private lastSave?: Promise<SaveOutcome>
  /** Nothing was typed since somebody asked to finish, so that the editor needn't do so again as it closes. */
  private isFinished = false
  /** The service refuses what was typed last, and whoever typed it knows. */
  isRefused = false
  /** Since that was last noticed here. */
  private wasAway = watchForAbsence()
  /** Whoever asked for what the service has by now got no answer. */
  private isLookLost = false
  /** What of it lies on the device. */
  private kept?: Pick<Unsent, 'changes' | 'isRefused'>
  /** Nobody wants it saved any more. What is typed into the record from then on is another saver's. */
  private isOver = false

  private readonly writer = getCurrentUser()?.uid

  constructor(private readonly key: string) {}

  private get record() {
    return useUnsavedRecords.getState()[this.key] ?? nothing
  }

  private set(next: Partial<Unsaved>) {
    useUnsavedRecords.setState({ [this.key]: { ...this.record, ...next } })
  }

  get isSaved() {
    return this.record.changes.length === 0
  }

  private get unchecked() {
    return this.record.changes.find(({ isUnchecked }) => isUnchecked)
  }

  private get isBeingLookedAt() {
    return this.unchecked !== undefined && !this.isLookLost
  }

  /** Something goes out by itself, or waits for its answer. */
  get isUnderway() {
    return this.timer !== undefined || this.record.isSaving || this.unchecked !== undefined
  }

  /** An editor opens. */
  open(source: Source) {
    this.source = source
    this.isFinished = false
  }

  change(values: object, pace: Pace, source: Source) {
    this.open(source)
    this.pace = pace
    this.isRefused = false
    const saving = source.saving()
    this.set({ changes: withTyped(this.record.changes, values, saving.held?.(), saving.isHeldOld?.()) })
    this.sendSoon()
  }

  /** At the pace of what was typed last. */
  private sendSoon() {
    if (isBehindAnotherApp()) {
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

  private stopTimer() {
    clearTimeout(this.timer)
    this.timer = undefined
    this.isTimerFirm = false
  }

  /** Sends what waits, unless the last save has to be answered first. */
  send(isAutomatic: boolean) {
    this.stopTimer()
    this.noticeAbsence()
    const { source, record } = this
    if (!source || record.isSaving || this.isOver) return
    if (!record.changes.some(mayBeSent)) return this.keepText()

    this.sentAt = Date.now()
    // Whatever becomes of the save, the service may have it from now on.
    const changes = record.changes.map((change) =>
      mayBeSent(change) ? withKnown(change, change.value) : change,
    )
    const sent = changes.filter(mayBeSent)
    this.set({ changes, isSaving: true })
    const { client, saving } = source
    this.lastSave = unlessLeft(saving().save(valuesOf(sent), { client, isAutomatic })).then((result) => {
      if (!this.isOver) this.settle(result, sent, isAutomatic)
      return result
    })
  }

  private settle({ outcome, message }: SaveOutcome, sent: readonly UnsavedChange[], isAutomatic: boolean) {
    const { changes } = this.record
    const others = changes.filter((change) => !sent.includes(change))
    const isTypedOn = others.some(mayBeSent)
    this.set({ changes: outcome === 'accepted' ? others : changes, isSaving: false })
    const wasAway = this.wasAway()
    this.noticeAbsence()
    if (this.isSaved) return this.becomeIdle()

    // What the service refused before the app ended is tried again at each start.
    const wasTold = outcome === 'refused' && this.isRefused && isAutomatic
    // Nobody reads behind another app what is told now.
    this.isRefused = outcome === 'refused' && !isTypedOn && (wasTold || !isBehindAnotherApp())
    // What was typed on goes out in a moment. It is kept only where older words lie on the device.
    if (isBehindAnotherApp()) this.keep()
    else if (outcome !== 'accepted' || this.unchecked || this.kept) this.keepText()

    // What a phone loses in its sleep says nothing about the line.
    if (outcome === 'lost') return this.sendIn(wasAway ? 0 : noteLoss(this, this.sentAt))
    if (isTypedOn) this.sendSoon()
    if (outcome === 'accepted') return
    // The service may be well again when the editor closes.
    if (outcome === 'failed') this.isFinished = false
    if (!wasTold) this.tell({ outcome, message })
    noteAnswer(this, false)
  }

  private tell({ outcome, message }: SaveOutcome) {
    const refusal = this.source?.saving().refusal
    const type = outcome === 'refused' ? 'warning' : 'error'
    if (refusal) toaster.show(worded(refusal, message), { customData: { type } })
  }

  /** Nothing is left to save. */
  private becomeIdle() {
    this.forgetKept()
    noteAnswer(this, true)
    // What became of words that nobody wants any more says nothing of the next ones.
    this.lastSave = undefined
    // It may hold a whole game.
    this.source = undefined
  }

  /** Sends at once what waits, and tells what became of it: once somebody has looked, if its writer was away meanwhile. */
  async finish(): Promise<SaveOutcome> {
    this.isFinished = true
    this.noticeAbsence()
    while (this.isBeingLookedAt) await pause(LOOK_AGAIN)
    const result = await this.sendNow()
    return this.isBeingLookedAt ? this.finish() : result
  }

  private async sendNow() {
    if (this.record.isSaving) {
      const result = await this.lastSave
      // It goes out again by itself.
      if (result?.outcome === 'lost') return result
      // Nothing was typed meanwhile, so it would be refused again.
      if (result?.outcome === 'refused' && this.timer === undefined) return result
    }
    this.send(false)
    return this.unchecked ? notYet : (this.lastSave ?? nothingToSave)
  }

  /** Its editor closes, maybe right after it was finished. */
  close() {
    if (!this.isFinished) void this.finish()
  }

  /** Another app comes to the front, or the phone's own switcher, where people end this one. */
  leaveApp() {
    this.keep()
    if (this.timer !== undefined) this.send(true)
  }

  /** Puts on the device what isn't saved, unless it is there. */
  keep() {
    const { key, writer, kept, isRefused } = this
    const { changes } = this.record
    if (this.isSaved || this.source?.saving().held === undefined) return
    if (kept?.isRefused === isRefused && shallow(kept.changes, changes)) return
    const isWritten = keepUnsent({ key, writer, changes, isRefused })
    // If not, a part may lie there: it is written anew the next time, and removed in the end.
    this.kept = { changes: isWritten ? changes : [], isRefused }
  }

  /** Without waiting for somebody to leave, since a phone may fail at any time. A long game would take a second each time. */
  private keepText() {
    if (this.source?.saving().held) this.keep()
  }

  private forgetKept() {
    if (this.kept) forgetUnsent(this.key)
    this.kept = undefined
  }

  /**
   * Whoever was away for a while may have gone on writing elsewhere. So what isn't saved waits, as after a start, until
   * `editing/unsent/` has looked at what the service has by now. A save that is under way is answered first, and games are
   * compared before each save.
   */
  noticeAbsence() {
    if (!this.wasAway() || this.record.isSaving) return
    this.wasAway = watchForAbsence()
    this.isLookLost = false
    if (this.isSaved || !this.source?.saving().held) return
    this.set({ changes: this.record.changes.map(uncheck) })
  }

  /** Somebody asked what the service has, and got no answer. Says how long to wait before the next try. */
  loseLook(askedAt: number) {
    this.isLookLost = true
    return noteLoss(this, askedAt)
  }

  /** The app was ended before all was saved, and has started again. */
  bringBack({ changes, isRefused }: Unsent) {
    this.set({ changes: changes.map(uncheck) })
    this.isRefused = isRefused
    this.kept = { changes: this.record.changes, isRefused }
  }

  /**
   * Checks what waits for it, a field at a time, and sends what its writer still wants. `held` gives what the service has of the
   * record by now, or nothing if somebody has to look once more.
   */
  async resume(held: () => object | undefined, choose: Choose) {
    this.noticeAbsence()
    for (let change = this.unchecked; change; change = this.unchecked) {
      const { field, value } = change
      const theirs = held() as Record<string, unknown> | undefined
      if (!theirs) return
      if (isChangedElsewhere(change, theirs)) {
        const isWanted = await choose(field, value, theirs[field])
        if (this.isOver) return
        // This answers for the texts that were shown. If one has changed since, the question comes once more.
        if (isWanted) this.replace(change, withKnown(change, theirs[field]))
        else if (isWanted === false) this.replace(change)
      } else {
        this.replace(change, { ...change, isUnchecked: false })
      }
    }
    if (this.isSaved) return this.becomeIdle()
    this.isFinished = true
    // Its answer alone would send the rest at the pace of what was typed last: maybe not before that field is left.
    if (this.record.isSaving) await this.lastSave
    this.send(true)
  }

  private replace(change: UnsavedChange, ...next: UnsavedChange[]) {
    this.set({ changes: this.record.changes.flatMap((one) => (one === change ? next : one)) })
  }

  /** Nobody wants it any more. */
  drop() {
    this.forgetKept()
    this.end()
  }

  /** Leaves on the device what is kept there. */
  end() {
    this.isOver = true
    this.stopTimer()
    forgetLoss(this)
    useUnsavedRecords.setState({ [this.key]: nothing })
  }
}
