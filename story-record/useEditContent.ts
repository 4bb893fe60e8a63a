import type { ContentStateDetails } from './editFields'
import { useAdventureFields, useEditAdventure } from './useEditAdventure'
import { useEditScenario, useScenarioFields } from './useEditScenario'

interface Content {
  __typename: string
  shortId: string
}

/** For what adventures and scenarios have in common: the editing state of the one that `content` is. */
export function useEditContent({ __typename, shortId }: Content) {
  const adventure = useEditAdventure(__typename === 'Adventure' ? shortId : '')
  const scenario = useEditScenario(__typename === 'Scenario' ? shortId : '')

  const adventureTexts = useAdventureFields(adventure.adventure)
  const scenarioTexts = useScenarioFields(scenario.scenario)

  if (__typename === 'Adventure') {
    return { fields: adventureTexts, setContentFields: adventure.setAdventureFields }
  }
  return {
    fields: scenarioTexts,
    setContentFields: (changes: ContentStateDetails) => {
      if (__typename === 'Scenario') scenario.setScenarioFields(changes)
    },
  }
}
