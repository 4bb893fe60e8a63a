import type { GetAdventureDetailsQuery } from '../foundation/graphql/operations'
import type { Adventure as LoadedAdventure, Scenario } from './useContent'

/** How the AI shall tell a story: as its model does by itself, by one of the texts here, or without instructions. */
export interface AiInstructions {
  type?: 'default' | 'scenario' | 'custom' | 'none' | null
  scenario?: string | null
  custom?: string | null
}

/** What else the AI is told about a story. */
export interface ContentStateDetails {
  instructions?: AiInstructions
  storySummary?: string
  /** What the AI shall know, and how it shall write, when it makes a story card. */
  storyCardStoryInformation?: string
  storyCardInstructions?: string
}

/** The service keeps these of a story as one value, so they are sent together. Of all else it is sent what was typed. */
export const detailNames = [
  'instructions',
  'storySummary',
  'storyCardStoryInformation',
  'storyCardInstructions',
] as const satisfies readonly (keyof ContentStateDetails)[]

/** The entries of `fields` that go by these names. */
export const pick = <Fields extends object>(fields: Fields, names: readonly string[]) =>
  Object.fromEntries(Object.entries(fields).filter(([name]) => names.includes(name))) as Partial<Fields>

export type Adventure = LoadedAdventure &
  Pick<NonNullable<GetAdventureDetailsQuery['adventureState']>, 'details'>
export type { Scenario }

interface CommonFields extends Required<ContentStateDetails> {
  shortId: string
  title: string
  description: string
  tags: string[]
  contentRating: string
  allowComments: boolean
  image: string | null
  thirdPerson: boolean
  /** The Plot Essentials. */
  memory: string
  authorsNote: string
}

export type AdventureFields = CommonFields

export interface ScenarioFields extends CommonFields {
  /** The opening text. */
  prompt: string
  /** "simple", "multipleChoice" or "characterCreator". */
  type: string
}

function commonFields(content: Adventure | Scenario): CommonFields {
  const details = content.details as ContentStateDetails
  return {
    shortId: content.shortId,
    title: content.title ?? '',
    description: content.description ?? '',
    tags: content.tags,
    contentRating: content.contentRating ?? 'Unrated',
    allowComments: content.allowComments,
    image: content.image || null,
    thirdPerson: content.thirdPerson,
    memory: content.memory ?? '',
    authorsNote: content.authorsNote ?? '',
    instructions: details.instructions ?? {},
    storySummary: details.storySummary ?? '',
    storyCardStoryInformation: details.storyCardStoryInformation ?? '',
    storyCardInstructions: details.storyCardInstructions ?? '',
  }
}

export const adventureFields = (adventure: Adventure): AdventureFields => commonFields(adventure)

export const scenarioFields = (scenario: Scenario): ScenarioFields => ({
  ...commonFields(scenario),
  prompt: scenario.prompt ?? '',
  type: scenario.type ?? 'simple',
})
