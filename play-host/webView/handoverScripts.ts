import type { RefObject } from 'react'

import { platform } from '../../foundation/platform/platform'
import { allWebViewHandedStorageKeys, getText } from '../../foundation/store/deviceStore'
import type { HostedPageHandle } from './hostedPageProps'

type Entry = readonly [key: string, value: string]

/** A statement for the page's storage. JSON escapes whatever would end the text early. */
export const storageWrite = ([key, value]: Entry) =>
  `localStorage.setItem(${JSON.stringify(key)}, ${JSON.stringify(value)});`

/** A web view expects a script to end with a value. */
const sessionScript = (entries: Entry[]) => `${entries.map(storageWrite).join('\n')}\ntrue;`

interface Insets {
  top: number
  bottom: number
}

const insetEntries = ({ top, bottom }: Insets): Entry[] => [
  ['android-webview-safe-area-inset-top', String(top)],
  ['android-webview-safe-area-inset-bottom', String(bottom)],
]

export interface OpenedStory {
  title: string
  imageUrl: string
}

/** Signs the play page in and tells it what it is about to show. */
export const playPageSession = (token: string, { title, imageUrl }: OpenedStory, insets: Insets) =>
  sessionScript([
    ['sessionTransferToken', token],
    ['imageUrl', imageUrl],
    ['title', title],
    ...insetEntries(insets),
    // With this key the page reports whatever it stores.
    ['webview-platform', platform],
  ])

/** Signs the tablet's web app in. */
export const webAppSession = (token: string, insets: Insets) =>
  sessionScript([['isTablet', 'true'], ['sessionTransferToken', token], ...insetEntries(insets)])

/** A text that can't be read counts as absent: the page waits for the others. */
const storedText = (key: string) => getText(key).catch(() => null)

/** Copies the settings of earlier games into the page. Its last entry tells the page that all is there. */
export async function getAllWebViewHandedLocalStorageItems() {
  const texts = await Promise.all(
    allWebViewHandedStorageKeys.map(async (key) => [key, await storedText(key)] as const),
  )
  const stored = texts.filter((entry): entry is [string, string] => entry[1] !== null)
  return [...stored, ['storageHandedItemsLoaded', 'true'] as const].map(storageWrite).join('\n')
}

/** The settings follow the session: the page starts when it has both. */
export async function handOver(page: RefObject<HostedPageHandle | null>, session: string) {
  page.current?.runScript(session)
  const settings = await getAllWebViewHandedLocalStorageItems()
  page.current?.runScript(settings)
}

/**
 * What the last `navigateToGameplay` left for the play page. Read as plain text: a story may be called 1984, or
 * "Home" with its quotes.
 */
export async function readOpenedStory(): Promise<OpenedStory> {
  const [title, imageUrl] = await Promise.all([storedText('title'), storedText('imageUrl')])
  return { title: title || 'Loading...', imageUrl: imageUrl ?? '' }
}
