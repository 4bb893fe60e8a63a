import { globalModalsState } from '../../foundation/modals/modalState'
import type { Wishes } from '../../foundation/testing/weather/wishes'

/** Whoever is asked which text is to stay: their own from before the app ended, or the one that another device wrote since. */
export function askedWriter(wishes: Wishes, note: (what: string) => void) {
  /** By the words that another device wrote. */
  const places = new Map<string, { record: string; field: string }>()
  const answered = new Set<string>()
  /** What of another device's words was in a question. */
  const asked = new Set<unknown>()
  const problems = new Set<string>()
  /** The last words that were typed here, by record and field. */
  const typed = new Map<string, string>()
  let isOwnWanted = false
  let stopAnswering = () => {}

  /** Does nothing if there is no question. */
  function choose(own = isOwnWanted) {
    isOwnWanted = own
    const { dialogState: question } = globalModalsState.getState()
    if (!question) return
    const [mine, theirs] = [...String(question.description).matchAll(/“([^”]*)”/g)]
      .slice(-2)
      .map(([, text]) => text)
    note(`"${mine}" or "${theirs}"? ${own ? 'Bring back' : 'Keep newer'}`)

    const place = places.get(theirs)
    const isNew = !answered.has(`${mine}, ${theirs}`)
    answered.add(`${mine}, ${theirs}`)
    asked.add(theirs)
    if (!place || !isNew) problems.add(`needless question: "${mine}" or "${theirs}"`)
    else {
      const { record, field } = place
      // Who has typed on since is asked once more.
      const isOutdated = typed.get(`${record} ${field}`) !== mine
      // The same may have been written anew while the question was open.
      const [newest] = [...places].filter(([, one]) => one.record === record && one.field === field).at(-1)!
      if (!isOutdated) wishes.wish(own ? 'word' : 'word from elsewhere', record, field, own ? mine : newest)
    }
    if (own) question.onAccept?.()
    else question.onCancel?.()
    globalModalsState.setState({ dialogState: null })
  }

  return {
    problems,
    isAsked: (word: unknown) => asked.has(word),
    noteElsewhere: (record: string, field: string, word: string) => void places.set(word, { record, field }),
    noteTyped: (record: string, field: string, word: string) => void typed.set(`${record} ${field}`, word),
    choose,
    /** From now on without delay, and as the last time. */
    answerAll() {
      const answerSoon = () => void setTimeout(choose)
      answerSoon()
      stopAnswering = globalModalsState.subscribe(({ dialogState }) => dialogState && answerSoon())
    },
    stopAnswering: () => stopAnswering(),
  }
}
