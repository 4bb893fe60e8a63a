/*
 * Draws the pills of a scenario editor, choosing them by the scenario's type and whether it has a
 * parent. The selected tab belongs to the caller.
 */
import { gql } from '@apollo/client'

import type { ScenarioEditPillSwitchScenarioFragment } from '../../foundation/graphql/operations'
import { PillSwitch } from '../../kit'
import type { ScenarioFields } from '../../story-record/editFields'
import { EditorPill } from './EditorPill'
import type { EditorTab } from './selectedTab'

interface ScenarioEditPillSwitchProps {
  fields: Pick<ScenarioFields, 'type'>
  scenario: ScenarioEditPillSwitchScenarioFragment
  activePill: EditorTab
  setActivePill: (tab: EditorTab) => void
}

export function ScenarioEditPillSwitch({
  fields,
  scenario,
  activePill,
  setActivePill,
}: ScenarioEditPillSwitchProps) {
  // This type is the record's and decides the plot and details pills, while the story cards pill
  // goes by the type in the edited fields. Where both say multipleChoice, an option is left with
  // "Setup" alone.
  const { type, parentScenario, storyCards } = scenario
  const pill = (tab: EditorTab) => ({ isActive: activePill === tab, onPress: () => setActivePill(tab) })
  const plot =
    type === 'simple' ? { label: 'Plot', pillIcon: 'details' } : { label: 'Setup', pillIcon: 'gear' }
  return (
    <PillSwitch>
      <EditorPill {...pill('plot')} {...plot} />
      {fields.type !== 'multipleChoice' && (
        <EditorPill
          {...pill('elements')}
          label="Story Cards"
          pillIcon="assets"
          value={storyCards?.filter(({ deletedAt }) => !deletedAt).length}
        />
      )}
      {(!parentScenario || type !== 'multipleChoice') && (
        <EditorPill {...pill('details')} label="Details" pillIcon="list" />
      )}
    </PillSwitch>
  )
}

// The card count needs deletedAt: of three cards with one deleted, the pill shows 2.
ScenarioEditPillSwitch.fragments = {
  scenario: gql`
    fragment ScenarioEditPillSwitchScenario on Scenario {
      id
      type
      parentScenario {
        id
      }
      storyCards {
        id
        deletedAt
      }
    }
  `,
}
