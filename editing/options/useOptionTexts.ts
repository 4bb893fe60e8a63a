import { gql } from '@apollo/client'

import type { Operation } from '../../foundation/graphql/operations'
import { useAutosave } from '../../foundation/saving/autosave'
import { requestSave } from '../../foundation/saving/requestSave'
import type { Pace } from '../../foundation/saving/Saver'
import { useUnsaved } from '../../foundation/saving/unsaved'
import type { ScenarioFields } from '../../story-record/editFields'
import { scenarioSaver } from '../../story-record/savers'
import { saveScenario } from '../../story-record/useEditScenario'
import { isHeldOld } from '../../story-record/useLatestRecord'
import type { Node } from './optionTree'

const UPDATE_OPTION: Operation<'UpdateOptionTitle'> = gql`
  mutation UpdateOptionTitle($input: ScenarioInput) {
    updateScenario(input: $input) {
      success
      message
      scenario {
        id
        shortId
        title
        prompt
        parentScenarioId
        deletedAt
      }
    }
  }
`

/** The title and prompt of a node as they were last typed, and what saves them. The service tells them with the root. */
export function useOptionTexts(node: Node, root: Pick<Node, 'shortId'>) {
  const { shortId } = node
  const unsaved = useUnsaved<ScenarioFields>(scenarioSaver(shortId))
  const { change, finish } = useAutosave<ScenarioFields>(scenarioSaver(shortId), {
    refusal: 'Error saving option',
    held: () => ({ title: node.title ?? '', prompt: node.prompt ?? '' }),
    // Either record tells them.
    isHeldOld: () => isHeldOld(root.shortId) && isHeldOld(shortId),
    async save(unsaved, { client }) {
      const { title, prompt, ...others } = unsaved
      // The node's own editor shares the saver, and may have left there what was refused.
      if (Object.keys(others).length > 0) return saveScenario(client, shortId, unsaved)
      return requestSave(client, UPDATE_OPTION, { input: { shortId, title, prompt } })
    },
  })
  return {
    title: unsaved.title ?? node.title ?? '',
    prompt: unsaved.prompt ?? node.prompt ?? '',
    saveOption: (texts: Partial<Pick<ScenarioFields, 'title' | 'prompt'>>, pace: Pace) => change(texts, pace),
    /** Sends at once what was typed. */
    finish,
  }
}
