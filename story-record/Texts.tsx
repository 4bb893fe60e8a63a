import { useDeferredValue } from 'react'
import type { ReactNode } from 'react'

import type { Adventure, AdventureFields, Scenario, ScenarioFields } from './editFields'
import { useAdventureFields } from './useEditAdventure'
import { useScenarioFields } from './useEditScenario'

// While somebody types their field is drawn at once, what stands in here a moment later, and nothing around it.

interface AdventureTextsProps {
  adventure: Adventure
  children: (fields: AdventureFields) => ReactNode
}

export function AdventureTexts({ adventure, children }: AdventureTextsProps) {
  const fields = useDeferredValue(useAdventureFields(adventure))
  return fields && children(fields)
}

interface ScenarioTextsProps {
  scenario: Scenario
  children: (fields: ScenarioFields) => ReactNode
}

export function ScenarioTexts({ scenario, children }: ScenarioTextsProps) {
  const fields = useDeferredValue(useScenarioFields(scenario))
  return fields && children(fields)
}
