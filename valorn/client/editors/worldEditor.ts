import { createStore } from 'zustand'

import type { ValornWorldConfig, WorldConfig, WorldState } from '../../engine'
import {
  applyWholeText,
  changedTabs,
  markTab,
  parseSection,
  recordOf,
  sectionText,
  tabsOf,
  takeStored,
  wholeText,
} from './worldEdit'

interface WorldEdit {
  /** The world as it is stored, as far as known. */
  stored: ValornWorldConfig
  /** With the edits. A section that is no JSON is held as its text. */
  working: WorldConfig
  /** What was taken from the service or sent there last: whatever differs was edited since. */
  settled: WorldConfig
  title: string
  /** The sections that differ from the stored ones, in the order in which they came to do so. */
  marked: string[]
  tab: string
  /** As typed in the editor of that section. */
  tabText: string
  /** As typed in the editor of the whole configuration. */
  whole: string
  /** The whole text has been typed in since it was made. */
  isWholeTyped: boolean
  /** What was typed there can't be applied, and waits to be corrected. */
  isWholeBroken: boolean
}

/** How long somebody pauses before the whole text is read. */
const PAUSE = 300

const valueOf = (config: WorldConfig, tab: string) => (config as unknown as Record<string, unknown>)[tab]

/** The edits of one world from the opening of its editor to the end. */
export function createWorldEditor(stored: ValornWorldConfig) {
  const working = { ...stored.worldConfig }
  const [tab = 'races'] = tabsOf(working)
  const store = createStore<WorldEdit>(() => ({
    stored,
    working,
    settled: working,
    title: stored.title,
    marked: [],
    tab,
    tabText: sectionText(valueOf(working, tab)),
    whole: wholeText(working),
    isWholeTyped: false,
    isWholeBroken: false,
  }))
  const { getState: now, setState: set } = store
  let reading: ReturnType<typeof setTimeout> | undefined

  /** Reads the whole text now, if it still waits for that. */
  function flush() {
    if (!reading) return
    clearTimeout(reading)
    reading = undefined
    const { whole, working, stored } = now()
    const edited = applyWholeText(whole, working, stored.worldConfig)
    set({ isWholeBroken: !edited })
    if (edited) set({ working: edited, marked: changedTabs(edited, stored.worldConfig) })
  }

  return {
    store,
    flush,

    editTitle: (title: string) => set({ title }),

    openTab(tab: string) {
      flush()
      set({ tab, tabText: sectionText(valueOf(now().working, tab)) })
    },

    editTab(text: string) {
      const { tab, working, marked, stored } = now()
      const value = parseSection(text)
      set({
        tabText: text,
        working: { ...working, [tab]: value },
        marked: markTab(marked, tab, value, stored.worldConfig),
      })
    },

    /** Shows the edits of the sections, too, or the next key would undo them. */
    openWhole() {
      if (!now().isWholeBroken) set({ whole: wholeText(now().working), isWholeTyped: false })
    },

    editWhole(whole: string) {
      set({ whole, isWholeTyped: true })
      clearTimeout(reading)
      reading = setTimeout(flush, PAUSE)
    },

    /** The edits as they are go to the service. The function it gives takes that back if they don't arrive. */
    send() {
      flush()
      const { working, settled, isWholeTyped } = now()
      set({ settled: working, isWholeTyped: false })
      return () => set({ settled, isWholeTyped: isWholeTyped || now().isWholeTyped })
    },

    /** Takes over the world that the service has now, and keeps what was edited meanwhile. */
    take(world: WorldState) {
      flush()
      const { stored, working, settled, title, marked, tab, tabText, whole, isWholeTyped } = now()
      const merged = takeStored(world.worldConfig, working, settled)
      const changed = changedTabs(merged, world.worldConfig)
      const isTabEdited = valueOf(working, tab) !== valueOf(settled, tab)
      set({
        stored: recordOf(stored, world),
        working: merged,
        settled: world.worldConfig,
        title: title === stored.title ? world.worldTitle : title,
        marked: [...new Set([...marked, ...changed])].filter((one) => changed.includes(one)),
        tabText: isTabEdited ? tabText : sectionText(valueOf(merged, tab)),
        whole: isWholeTyped ? whole : wholeText(merged),
      })
    },
  }
}

export type WorldEditor = ReturnType<typeof createWorldEditor>

/** What would be lost. */
export const unsavedParts = ({ marked, title, stored, isWholeBroken }: WorldEdit) => [
  ...marked,
  ...(title === stored.title ? [] : ['title']),
  ...(isWholeBroken ? ['full'] : []),
]
