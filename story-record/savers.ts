import { finishSaving } from '../foundation/saving/autosave'
import { tellLoss } from '../foundation/saving/losses'
import { detailNames } from './editFields'

// What saves a story's texts while somebody types, by the names that `useAutosave` and `useUnsaved` know. Without a short
// id nothing is saved.

export const scenarioSaver = (shortId: string) => shortId && `scenario ${shortId}`

/** An adventure is saved in groups: "details" is what its page shows. */
export const adventureSaver = (group: string, shortId: string) => shortId && `adventure ${group} ${shortId}`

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
