import { createStore } from 'zustand'

import type { ValornWorldConfig, WorldConfig, WorldState } from '../../engine'
import {
  applyWhole,
  changedTabs,
  laterEdits,
  markTab,
  parseSection,
  readWhole,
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
  /** The whole text as it was when it could be read last. */
  readable: string
  /** By section, the whole text as it was when the section was edited by itself. */
  textAtEdit: Record<string, string>
  /** Why what was typed there can't be applied. It waits to be corrected. */
  wholeProblem: string
}

/** How long somebody pauses before the whole text is read. */
const PAUSE = 300

const valueOf = (config: WorldConfig, tab: string) => (config as unknown as Record<string, unknown>)[tab]

/** The whole text, made anew. */
function newWhole(config: WorldConfig) {
  const whole = wholeText(config)
  return { whole, readable: whole, isWholeTyped: false, textAtEdit: {}, wholeProblem: '' }
}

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
    ...newWhole(working),
  }))
  const { getState: now, setState: set } = store
  let reading: ReturnType<typeof setTimeout> | undefined

  /** Reads the whole text now, if it still waits for that. */
  function flush() {
    if (!reading) return
    clearTimeout(reading)
    reading = undefined
    const { whole, readable, textAtEdit, working, stored } = now()
    try {
      const sections = laterEdits(readWhole(whole), readWhole(readable), working, textAtEdit)
      const edited = applyWhole(sections, working, stored.worldConfig)
      const marked = changedTabs(edited, stored.worldConfig)
      set({ working: edited, marked, readable: whole, textAtEdit: {}, wholeProblem: '' })
    } catch (error) {
      set({ wholeProblem: (error as Error).message })
    }
  }

  return {
    store,
    flush,

    editTitle: (title: string) => set({ title }),

    openTab(wanted: string) {
      flush()
      const { working } = now()
      const tabs = tabsOf(working)
      // It may have been taken out of the whole text.
      const tab = tabs.includes(wanted) ? wanted : (tabs[0] ?? wanted)
      set({ tab, tabText: sectionText(valueOf(working, tab)) })
    },

    editTab(text: string) {
      const { tab, working, marked, stored, whole, textAtEdit } = now()
      const value = parseSection(text)
      set({
        tabText: text,
        working: { ...working, [tab]: value },
        marked: markTab(marked, tab, value, stored.worldConfig),
        textAtEdit: { ...textAtEdit, [tab]: whole },
      })
    },

    /** Shows the edits of the sections, too, or the next key would undo them. */
    openWhole() {
      if (!now().wholeProblem) set(newWhole(now().working))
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
      const { stored, working, settled, title, marked, tab, tabText, isWholeTyped } = now()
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
        ...(!isWholeTyped && newWhole(merged)),
      })
    },
  }
}

/** What would be lost. */
export const unsavedParts = ({ marked, title, stored, wholeProblem }: WorldEdit) => [
  ...marked,
  ...(title === stored.title ? [] : ['title']),
  ...(wholeProblem ? ['full'] : []),
]
