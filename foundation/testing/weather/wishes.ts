import { useToastStore } from '../../../kit/toasts/toastStore'

export interface Wish {
  /** The record that it is about. */
  record: string
  field: string
  value: unknown
  /** Words stay until the service has them. A choice may go back, once its person has been told. */
  kind: 'word' | 'choice' | 'word from elsewhere'
  /** How often people had been told of trouble until then. */
  troubles: number
}

export type Wishes = ReturnType<typeof keepWishes>

/** Remembers the last wish for each field, and listens to what people are told. */
export function keepWishes(note: (what: string) => void) {
  const wishes = new Map<string, Wish>()
  const heard: string[] = []
  let troubles = 0
  const stopListening = useToastStore.subscribe(({ current }, last) => {
    if (!current || current === last.current) return
    note(`“${current.title}”`)
    heard.push(current.title)
    if (current.customData?.type !== 'success') troubles++
  })

  return {
    stopListening,
    wish: (kind: Wish['kind'], record: string, field: string, value: unknown) =>
      void wishes.set(`${record} ${field}`, { record, field, value, kind, troubles }),
    /** The last one. */
    at: (record: string, field: string) => wishes.get(`${record} ${field}`),
    /** Nobody wishes for anything of this record any more. */
    forget(record: string) {
      for (const [key, wish] of wishes) if (wish.record === record) wishes.delete(key)
    },
    /** Only words outlive the app. */
    forgetChoices() {
      for (const [key, { kind }] of wishes) if (kind === 'choice') wishes.delete(key)
    },
    all: () => [...wishes.values()],
    hasHeard: (text: string) => heard.some((one) => one.includes(text)),
    /** Something went wrong since, and its person has heard of it. */
    isToldOf: (wish: Wish) => wish.troubles < troubles,
  }
}
