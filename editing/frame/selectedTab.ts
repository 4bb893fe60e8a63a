import { create } from 'zustand'

/** "details", "plot" or "elements", which are the story cards. Links may also say "setup" for the plot. */
export type EditorTab = string

interface SelectedTab {
  tab: EditorTab
  selectTab: (tab: EditorTab) => void
}

/** Each kind of editor opens where the last one was left. */
const createSelectedTab = () =>
  create<SelectedTab>((set) => ({ tab: 'details', selectTab: (tab) => set({ tab }) }))

export const useAdventureTab = createSelectedTab()
export const useScenarioTab = createSelectedTab()
