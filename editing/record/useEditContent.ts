import type { ContentStateDetails } from './editFields'
import { useEditAdventure } from './useEditAdventure'
import { useEditScenario } from './useEditScenario'

interface Content {
  __typename: string
  shortId: string
}

/** For what adventures and scenarios have in common: the editing state of the one that `content` is. */
export function useEditContent({ __typename, shortId }: Content) {
  const adventure = useEditAdventure(__typename === 'Adventure' ? shortId : '')
  const scenario = useEditScenario(__typename === 'Scenario' ? shortId : '')

  if (__typename === 'Adventure') {
    return { ...adventure, content: adventure.adventure, setContentFields: adventure.setAdventureFields }
  }
  return {
    ...scenario,
    content: scenario.scenario,
    setContentFields: (changes: ContentStateDetails) => {
      if (__typename === 'Scenario') scenario.setScenarioFields(changes)
    },
  }
}
