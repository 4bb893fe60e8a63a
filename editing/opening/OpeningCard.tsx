import type { ComponentProps, ReactElement } from 'react'

import { TextCounter, useTypedText } from '../../kit'
import { CharacterCreatorCategories } from '../characterCreator/CharacterCreatorCategories'
import { CardTextArea } from '../frame/CardTextArea'
import { MultipleChoiceNavigator } from '../options/MultipleChoiceNavigator'
import type { Scenario, ScenarioFields } from '../../story-record/editFields'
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
  const story = { text: prompt, setText: (prompt: string) => setScenarioFields({ prompt }) }
  const card = { title: 'OPENING:', toolbarRight }

  if (type === 'multipleChoice') {
    return <MultipleChoiceNavigator scenario={scenario} toolbarRight={toolbarRight} />
  }
  if (type === 'simple') {
    return (
      <SetupCard {...card} subTitle="Story">
        <Story
          {...story}
          maxLength={LONGEST_STORY}
          placeholder="How does your story begin? Example: You are ${character.name}, a knight from the kingdom of ${enter a country...}"
          aria-label="Story opening"
        />
      </SetupCard>
    )
  }
  if (type === 'characterCreator') {
    return (
      <SetupCard {...card} subTitle="Character Creator">
        <Story
          {...story}
          placeholder="What is the world like at the beginning of the scenario? Example: Noiral is a beautiful world with many humans."
          aria-label="World"
        />
        <CharacterCreatorCategories scenario={scenario} />
      </SetupCard>
    )
  }
  return null
}

interface StoryProps extends ComponentProps<typeof CardTextArea> {
  text: string
  setText: (text: string) => void
}

function Story({ text, setText, maxLength, ...area }: StoryProps) {
  const typed = useTypedText(text, setText)
  return (
    <>
      <CardTextArea {...typed} maxLength={maxLength} {...area} />
      {maxLength && <TextCounter value={typed.value.length} maxValue={maxLength} padding="$2" />}
    </>
  )
}
