import { ApolloProvider } from '@apollo/client/react'
import { render } from '@testing-library/react-native'

import { dropUnsaved } from '../../foundation/saving/autosave'
import { clearOutbox } from '../../foundation/saving/outbox'
import { appTurns } from '../../foundation/testing/weather/appState'
import { judge } from '../../foundation/testing/weather/judge'
import { createLine } from '../../foundation/testing/weather/line'
import { keepWishes } from '../../foundation/testing/weather/wishes'
import type { Wish } from '../../foundation/testing/weather/wishes'
import { Unsent } from '../unsent/Unsent'
import { Desk, recordOf } from './Desk'
import type { Page, Show } from './Desk'
import { createShelf } from './shelf'

/** Somebody at their desk, with a line to the service, and another device of theirs elsewhere. */
export function openDesk(note: (what: string) => void) {
  const shelf = createShelf()
  const line = createLine(shelf.service, note)
  const wishes = keepWishes(note)
  const pages = new Map<string, Page>()
  const flickers = new Set<string>()

  /** Words never change under somebody's hands, not even for a moment. */
  const show: Show = (name, page) => {
    pages.set(name, page)
    for (const { kind, record, field, value } of wishes.all()) {
      if (kind !== 'word' || record !== recordOf(name) || !shelf.held(record)) continue
      const { [field]: now = value } = page.shown
      if (now !== value) flickers.add(`for a moment: ${name} showed ${field} "${now}", not "${value}"`)
    }
    return () => void pages.delete(name)
  }

  let open: readonly string[] = []
  let run = 1
  const app = () => (
    <ApolloProvider key={run} client={line.client}>
      <Unsent />
      <Desk show={show} open={open} />
    </ApolloProvider>
  )
  const screen = render(app())
  function openAll(editors: readonly string[]) {
    open = editors
    screen.rerender(app())
  }

  let words = 0
  const newWord = (field: string) => `${field} ${++words}`

  // Who can't see a thing can do nothing with it.
  const deeds = {
    ...line.deeds,
    open: (editor: string) => openAll([...new Set([...open, editor])]),
    close: (editor: string) => openAll(open.filter((one) => one !== editor)),
    write(page: string, field: string) {
      const { write } = pages.get(page) ?? {}
      if (!write) return
      const word = newWord(field)
      wishes.wish('word', recordOf(page), field, word)
      write({ [field]: word })
    },
    finish: (page: string) => void pages.get(page)?.finish?.(),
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
      const word = newWord(field)
      wishes.wish('word from elsewhere', record, field, word)
      shelf.writeElsewhere(record, field, word)
    },
    /** The phone ends the app while another one is in front. Then somebody starts it again. */
    endApp() {
      appTurns('background')
      dropUnsaved()
      wishes.forgetChoices()
      line.startAnew()
      run++
      appTurns('active')
      openAll([])
    },
    away: () => appTurns('background'),
    back: () => appTurns('active'),
  }

  /** Who sends something whole may take back what they couldn't know of. */
  function isExcused({ value }: Wish) {
    const takenBack = shelf.takenBack.get(value)
    return takenBack !== undefined && !line.couldKnow(String(value), takenBack)
  }

  return {
    deeds,
    judge: async () => [
      ...(await judge({
        line,
        wishes,
        isExcused,
        held: shelf.held,
        shown: () => [...pages].map(([page, { shown }]) => [page, recordOf(page), shown]),
        // The names of choices.
        leaveFields: () => pages.forEach(({ finish }, page) => page.startsWith('choice ') && finish?.()),
        open: (records) => openAll([...new Set(records.flatMap((record) => editorsOf[record]))]),
      })),
      ...flickers,
    ],
    close() {
      appTurns('active')
      wishes.stopListening()
      screen.unmount()
      dropUnsaved()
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
