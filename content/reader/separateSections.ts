/** What is drawn on its own; whatever lies between two of these is one stretch of story. */
const ownSections = ['do', 'say', 'see']

export const kindOf = ({ type }: { type: string | null }) => type?.toLowerCase() ?? ''

/** A page's steps as the reader shows them: inputs and pictures apart, and the prose between them in one piece. */
export function separateSections<Action extends { type: string | null }>(actions: readonly Action[]) {
  const sections: Action[][] = []
  let story: Action[] | undefined
  for (const action of actions) {
    if (ownSections.includes(kindOf(action))) {
      sections.push([action])
      story = undefined
    } else if (story) {
      story.push(action)
    } else {
      story = [action]
      sections.push(story)
    }
  }
  return sections
}
