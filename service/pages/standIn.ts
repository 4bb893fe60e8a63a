import { readSettings } from './settings'

/**
 * Does in a browser's frame what a web view does on a phone: takes scripts and texts from the client, gives the
 * page a storage and a history of its own, and reports its messages and addresses.
 */

interface Entry {
  url: string
  state: unknown
  /** Which load of a page it belongs to; none when it was never loaded. */
  load?: number
}

type Order = { kind: 'runScript'; script: string } | { kind: 'post'; text: string } | { kind: 'goBack' }

/** The client names its frame, and the name outlives every navigation. Anybody else may do so, too. */
function readHost() {
  if (window.parent === window) return undefined
  try {
    const { client, opening } = JSON.parse(window.name) as { client: string; opening: string }
    return readSettings().clients.includes(client) ? { client, opening } : undefined
  } catch {
    return undefined
  }
}

/** Lives as long as one opening of the page, which may load several times. */
class OpeningStorage implements Storage {
  [name: string]: unknown

  constructor(private readonly prefix: string) {}

  private get keys() {
    return Object.keys(sessionStorage).filter((key) => key.startsWith(this.prefix))
  }

  get length() {
    return this.keys.length
  }

  key(index: number) {
    return this.keys[index]?.slice(this.prefix.length) ?? null
  }

  getItem(key: string) {
    return sessionStorage.getItem(this.prefix + key)
  }

  setItem(key: string, value: string) {
    sessionStorage.setItem(this.prefix + key, value)
  }

  removeItem(key: string) {
    sessionStorage.removeItem(this.prefix + key)
  }

  clear() {
    for (const key of this.keys) sessionStorage.removeItem(key)
  }
}

function standIn({ client, opening }: { client: string; opening: string }) {
  const report = (message: object) => window.parent.postMessage(message, client)

  Object.defineProperty(window, 'localStorage', { value: new OpeningStorage(`${opening}:`) })
  Object.defineProperty(window, 'ReactNativeWebView', {
    value: { postMessage: (text: string) => report({ kind: 'message', text: String(text) }) },
  })

  const historyKey = `history of ${opening}`
  const entries = JSON.parse(sessionStorage.getItem(historyKey) ?? '[]') as Entry[]
  const replaceBrowserEntry = history.replaceState.bind(history)
  const load = Math.max(0, ...entries.map((entry) => entry.load ?? 0)) + 1

  /** `entries` ends with what is shown. */
  function show(entry: Entry) {
    sessionStorage.setItem(historyKey, JSON.stringify(entries))
    report({ kind: 'address', url: entry.url })
  }

  const addressOf = (url?: string | URL | null) => new URL(url ?? '', location.href).href

  function enter(state: unknown, url?: string | URL | null) {
    const entry = { url: addressOf(url), state, load }
    replaceBrowserEntry(state, '', entry.url)
    entries.push(entry)
    show(entry)
  }

  function goBack() {
    if (entries.length < 2) return
    const left = entries.pop()!
    const entry = entries[entries.length - 1]
    show(entry)
    // Another site was never loaded, so this page still shows what it did before.
    if (left.load === undefined) return
    if (entry.load !== load) return location.replace(entry.url)
    replaceBrowserEntry(entry.state, '', entry.url)
    window.dispatchEvent(new PopStateEvent('popstate', { state: entry.state }))
  }

  history.pushState = (state, _, url) => enter(state, url)
  history.replaceState = (state, _, url) => {
    entries.pop()
    enter(state, url)
  }
  history.back = goBack
  history.go = (steps = 0) => {
    for (let step = steps; step < 0; step++) goBack()
  }
  history.forward = () => {}

  /** What the page's own script leaves to the browser would add to the client's history. */
  window.addEventListener('click', (event) => {
    const link = (event.target as Element).closest?.('a')
    if (event.defaultPrevented || !link?.href || link.target === '_blank') return
    event.preventDefault()
    const entry = { url: link.href, state: null }
    entries.push(entry)
    show(entry)
    if (link.origin === location.origin) location.replace(link.href)
  })

  window.addEventListener('message', ({ source, origin, data }: MessageEvent<Order>) => {
    if (source !== window.parent || origin !== client) return
    // In the page's own scope, where a web view runs its scripts.
    if (data.kind === 'runScript') (0, eval)(data.script)
    if (data.kind === 'post') document.dispatchEvent(new MessageEvent('message', { data: data.text }))
    if (data.kind === 'goBack') goBack()
  })

  // A page that a link led to has its entry already, and a reload shows the same one anew.
  const shown = entries[entries.length - 1]
  if (shown?.url === location.href) entries.pop()
  entries.push({ url: location.href, state: null, load })
  show(entries[entries.length - 1])
}

const host = readHost()
if (host) standIn(host)
