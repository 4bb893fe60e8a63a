import type { ReactNode } from 'react'

import type { Adventure, AdventureFields, Scenario, ScenarioFields } from './editFields'
import { useAdventureFields } from './useEditAdventure'
import { useScenarioFields } from './useEditScenario'

// Typing draws what stands in here, and nothing of the editor around it.

interface AdventureTextsProps {
  adventure: Adventure
  children: (fields: AdventureFields) => ReactNode
}

export function AdventureTexts({ adventure, children }: AdventureTextsProps) {
  const fields = useAdventureFields(adventure)
  return fields && children(fields)
}

interface ScenarioTextsProps {
  scenario: Scenario
  children: (fields: ScenarioFields) => ReactNode
}

export function ScenarioTexts({ scenario, children }: ScenarioTextsProps) {
  const fields = useScenarioFields(scenario)
  return fields && children(fields)
}
