import type { ReactElement } from 'react'

import { TextCounter, useTypedText } from '../../kit'
import { CharacterCreatorCategories } from '../characterCreator/CharacterCreatorCategories'
import { CardTextArea } from '../frame/CardTextArea'
import { MultipleChoiceNavigator } from '../options/MultipleChoiceNavigator'
import type { Scenario, ScenarioFields } from '../record/editFields'
import { SetupCard } from './SetupCard'

export interface OpeningCardProps {
  scenario: Scenario
  fields: Pick<ScenarioFields, 'type' | 'prompt'>
  setScenarioFields: (changes: Partial<ScenarioFields>) => void
  toolbarRight: ReactElement
}

const LONGEST_STORY = 4000

/** Edits what a player meets first. */
export function OpeningCard({ scenario, fields, setScenarioFields, toolbarRight }: OpeningCardProps) {
  const { type, prompt } = fields
  const typed = useTypedText(prompt, (prompt) => setScenarioFields({ prompt }))
  const card = { title: 'OPENING:', toolbarRight }

  if (type === 'multipleChoice') {
    return (
      <MultipleChoiceNavigator
        scenario={scenario}
        toolbarRight={toolbarRight}
        setScenarioFields={setScenarioFields}
      />
    )
  }
  if (type === 'simple') {
    return (
      <SetupCard {...card} subTitle="Story">
        <CardTextArea
          {...typed}
          maxLength={LONGEST_STORY}
          placeholder="How does your story begin? Example: You are ${character.name}, a knight from the kingdom of ${enter a country...}"
          aria-label="Story opening"
        />
        <TextCounter value={prompt.length} maxValue={LONGEST_STORY} padding="$2" />
      </SetupCard>
    )
  }
  if (type === 'characterCreator') {
    return (
      <SetupCard {...card} subTitle="Character Creator">
        <CardTextArea
          {...typed}
          placeholder="What is the world like at the beginning of the scenario? Example: Noiral is a beautiful world with many humans."
          aria-label="World"
        />
        <CharacterCreatorCategories scenario={scenario} />
      </SetupCard>
    )
  }
  return null
}
