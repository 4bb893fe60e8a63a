import { adventureSaver, scenarioSaver } from '../discovery/loader/savers'
import { finishSaving, tellLoss } from '../foundation/graphql/autosave'
import { detailNames } from './editFields'

/** What is saved together of an adventure, each group in its own time. */
export const adventureGroups = {
  details: ['title', 'description', 'tags', 'contentRating', 'allowComments', 'image'],
  plot: ['thirdPerson', 'memory', 'authorsNote'],
  state: detailNames,
} as const

export type AdventureGroup = keyof typeof adventureGroups
const groupNames = Object.keys(adventureGroups) as AdventureGroup[]

/** For what acts on a story as the service has it: sends what was typed into it, and tells whether it arrived. */
export async function finishEditing({ __typename, shortId }: { __typename: string; shortId: string }) {
  const savers =
    __typename === 'Adventure'
      ? groupNames.map((group) => adventureSaver(group, shortId))
      : [scenarioSaver(shortId)]
  const outcomes = (await Promise.all(savers.map(finishSaving))).map(({ outcome }) => outcome)
  if (outcomes.includes('lost')) tellLoss()
  return outcomes.every((outcome) => outcome === 'accepted')
}
