import { ApolloProvider } from '@apollo/client/react'
import { render } from '@testing-library/react-native'
import { AppState } from 'react-native'

import { globalModalsState } from '../../foundation/modals/modalState'
import { tellFailedEnd } from '../../foundation/platform/onFailedEnd'
import { endSavers } from '../../foundation/saving/autosave'
import { clearOutbox } from '../../foundation/saving/outbox'
import { sleep } from '../../foundation/testing/sleep'
import { appTurns } from '../../foundation/testing/weather/appState'
import { judge } from '../../foundation/testing/weather/judge'
import { happen } from '../../foundation/testing/weather/time'
import { createLine } from '../../foundation/testing/weather/line'
import { keepWishes } from '../../foundation/testing/weather/wishes'
import type { Wish } from '../../foundation/testing/weather/wishes'
import { finishEditing } from '../../story-record/savers'
import { Unsent } from '../unsent/Unsent'
import { askedWriter } from './askedWriter'
import { Desk, recordOf } from './Desk'
import type { Page, Show } from './Desk'
import { createShelf } from './shelf'

/** In milliseconds. */
const HOURS = 10_000_000

/** Somebody at their desk, with a line to the service, and another device of theirs elsewhere. */
export function openDesk(note: (what: string) => void) {
  const shelf = createShelf()
  const line = createLine(shelf.service, note)
  const wishes = keepWishes(note)
  const writer = askedWriter(wishes, note)
  const pages = new Map<string, Page>()
  const flickers = new Set<string>()
  /** All that has ever shown here. */
  const seen = new Set<unknown>()

  /** Words never change under somebody's hands, not even for a moment. */
  const show: Show = (name, page) => {
    pages.set(name, page)
    for (const fact of Object.values(page.shown)) seen.add(fact)
    for (const { kind, record, field, value } of wishes.all()) {
      if (kind !== 'word' || record !== recordOf(name) || !shelf.held(record)) continue
      const { [field]: now = value } = page.shown
      if (now !== value) flickers.add(`for a moment: ${name} showed ${field} "${now}", not "${value}"`)
    }
    return () => void pages.delete(name)
  }

  let open: readonly string[] = []
  let isRunning = true
  const app = () =>
    isRunning ? (
      <ApolloProvider client={line.client}>
        <Unsent />
        <Desk show={show} open={open} />
      </ApolloProvider>
    ) : (
      <></>
    )
  const screen = render(app())
  function openAll(editors: readonly string[]) {
    open = editors
    if (AppState.currentState === 'background') appTurns('active')
    isRunning = true
    screen.rerender(app())
  }

  let words = 0
  const newWord = (field: string) => `${field} ${++words}`

  function writeThere(record: string, field: string) {
    const word = newWord(field)
    unseen.delete(`${record} ${field}`)
    writer.noteElsewhere(record, field, word)
    wishes.wish('word from elsewhere', record, field, word)
    shelf.writeElsewhere(record, field, word)
    return word
  }
  /** What another device has written while this one slept. */
  const writtenMeanwhile = new Set<unknown>()

  /** Those that somebody has typed over before they showed here, by their place. */
  const unseen = new Map<string, { record: string; field: string; word: unknown }>()
  function noteUnseen(record: string, field: string) {
    const word = shelf.held(record)?.[field]
    if (!writtenMeanwhile.has(word) || seen.has(word)) return
    unseen.set(`${record} ${field}`, { record, field, word })
  }

  /** Stories that are to be published once what was typed is saved. */
  const publications = new Set<Promise<boolean>>()

  // Who can't see a thing can do nothing with it.
  const deeds = {
    ...line.deeds,
    open: (editor: string) => openAll([...new Set([...open, editor])]),
    close: (editor: string) => openAll(open.filter((one) => one !== editor)),
    write(page: string, field: string) {
      const { write } = pages.get(page) ?? {}
      if (!write) return
      noteUnseen(recordOf(page), field)
      const word = newWord(field)
      wishes.wish('word', recordOf(page), field, word)
      writer.noteTyped(recordOf(page), field, word)
      write({ [field]: word })
    },
    finish: (page: string) => void pages.get(page)?.finish?.(),
    /** Has it published, for which the service first gets what was typed. */
    publish(story: string) {
      if (!pages.has(story)) return
      const __typename = story === 'lamp' ? 'Adventure' : 'Scenario'
      const publication = finishEditing({ __typename, shortId: story })
      publications.add(publication)
      void publication.then(() => publications.delete(publication))
    },
    offer(card: string, isOffered: boolean) {
      const { offer } = pages.get(`card ${card}`) ?? {}
      if (!offer) return
      wishes.wish('choice', card, 'useForCharacterCreation', isOffered)
      offer(isOffered)
    },
    share(story: string, isShared: boolean) {
      const { share } = pages.get(`readers of ${story}`) ?? {}
      if (!share) return
      wishes.wish('choice', story, 'unlisted', isShared)
      share(isShared)
    },
    addChoice: () => void pages.get('choices of inn')?.add?.(),
    remove(page: string) {
      const { remove } = pages.get(page) ?? {}
      if (!remove) return
      wishes.wish('choice', recordOf(page), 'itself', 'gone')
      remove()
    },
    writeElsewhere(record: string, field: string) {
      // Two that write at once into what is sent whole take back each other's words.
      if (!shelf.held(record) || (shelf.isPartOfWhole(record, field) && line.isChanging())) return
      writeThere(record, field)
    },
    /** The app ends behind another one, in the phone's switcher, or by a failure. It starts again as something is opened. */
    endApp(how: 'background' | 'inactive' | 'failure') {
      if (how === 'failure') tellFailedEnd()
      else appTurns(how)
      endSavers()
      wishes.forgetChoices()
      publications.clear()
      line.startAnew()
      isRunning = false
      open = []
      screen.rerender(app())
      globalModalsState.setState({ dialogState: null })
      appTurns('background')
    },
    /**
     * While the app is ended, or the phone sleeps on it for hours, another device writes the same texts anew. What was due rings, and
     * arrives, before the app hears that somebody is back, or after.
     */
    rewriteElsewhere(ringsFirst = true) {
      if (AppState.currentState !== 'background' || line.isSending()) return
      for (const { kind, record, field } of wishes.all()) {
        if (kind === 'word' && shelf.held(record)) writtenMeanwhile.add(writeThere(record, field))
      }
      if (ringsFirst) sleep(HOURS)
    },
    choose: (own: boolean) => writer.choose(own),
    /** At the phone's notifications, say. */
    glance() {
      appTurns('inactive')
      appTurns('active')
    },
    away: () => appTurns('background'),
    /** After so many milliseconds of sleep. */
    back: (absence?: number) => appTurns('active', absence),
  }

  /** Who sends something whole may take back what they couldn't know of, unless they were away and had to look first. */
  function isExcused({ value }: Wish) {
    if (writtenMeanwhile.has(value)) return false
    const takenBack = shelf.takenBack.get(value)
    return takenBack !== undefined && !line.couldKnow(String(value), takenBack)
  }

  return {
    deeds,
    async judge() {
      await happen(() => {
        writer.answerAll()
        openAll(open)
      })
      const problems = await judge({
        line,
        wishes,
        isExcused,
        held: shelf.held,
        shown: () => [...pages].map(([page, { shown }]) => [page, recordOf(page), shown]),
        // The names of choices.
        leaveFields: () => pages.forEach(({ finish }, page) => page.startsWith('choice ') && finish?.()),
        open: (records) => openAll([...new Set(records.flatMap((record) => editorsOf[record]))]),
      })
      const replaced = [...unseen.values()]
        .filter(({ record, field, word }) => shelf.held(record) && shelf.held(record)![field] !== word)
        .filter(({ word }) => !writer.isAsked(word))
        .map(({ record, field, word }) => `replaced unseen: ${record} had ${field} "${word}" from elsewhere`)
      if (publications.size > 0) problems.push(`never published: ${publications.size}`)
      if (line.isFair() && wishes.hasHeard('can’t be reached'))
        problems.push('needless toast: nothing was lost')
      return [...problems, ...flickers, ...replaced, ...writer.problems]
    },
    close() {
      writer.stopAnswering()
      appTurns('active')
      wishes.stopListening()
      screen.unmount()
      endSavers()
      clearOutbox()
      line.client.stop()
    },
  }
}

/** Where each record is to be seen. */
const editorsOf: Record<string, string[]> = {
  inn: ['inn'],
  door: ['door', 'inn'],
  cellar: ['cellar', 'inn'],
  lamp: ['lamp'],
  maud: ['door/maud', 'door'],
  nina: ['door/nina', 'door'],
  wick: ['lamp/wick', 'lamp'],
  tar: ['lamp/tar', 'lamp'],
}
