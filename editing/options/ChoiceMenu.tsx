import { useRouter } from 'expo-router'
import { useContext } from 'react'

import { editPath } from '../../foundation/paths/storyPath'
import { useNotePlace } from '../../foundation/paths/useNotePlace'
import { Button, Icon, Menu, SavingSpinner, useMedia } from '../../kit'
import { ChildEditorContext } from '../child/childEditorContext'
import type { ChoiceRowProps } from './ChoiceRow'
import { useScenarioOption } from './useScenarioOption'

interface ChoiceMenuProps extends ChoiceRowProps {
  /** As typed so far. */
  title: string
}

/** What can be done with a choice that leads straight into its story. */
export function ChoiceMenu({
  currentOption: { id, shortId },
  root,
  parentTitle,
  title,
  deletion,
  removeAll,
  onPress,
}: ChoiceMenuProps) {
  const { createOptions, deleteOption, loading, isBusy } = useScenarioOption({ rootScenario: root })
  const editChild = useContext(ChildEditorContext)
  const { isMobile } = useMedia()
  const router = useRouter()
  const notePlace = useNotePlace()

  function configure() {
    if (isMobile) router.push(`${editPath({ contentType: 'scenario', shortId, title })}/child`)
    else editChild(shortId)
  }

  async function createStartingOptions() {
    const isStillThere = notePlace()
    await createOptions({ shortId, count: 2 })
    if (isStillThere()) onPress(id)
  }

  return (
    <Menu
      accessibilityLabel={`Options of ${title}`}
      trigger={
        <Button circular theme="coreA0" aria-label={`Change ${title}`} aria-busy={loading}>
          {loading ? <SavingSpinner /> : <Button.Icon name="wrench" />}
        </Button>
      }
    >
      <Menu.Group>
        <Menu.Item icon={<Icon name="wrench" />} onPress={configure}>
          {`Configure "${title}"`}
        </Menu.Item>
        <Menu.Item icon={<Icon name="list" />} disabled={isBusy} onPress={createStartingOptions}>
          {`Add Choices to "${title}"`}
        </Menu.Item>
      </Menu.Group>
      {deletion && (
        <Menu.Group>
          {deletion === 'one' ? (
            <Menu.Item icon={<Icon name="trash" />} onPress={() => deleteOption(shortId)}>
              {`Delete "${title}"`}
            </Menu.Item>
          ) : (
            <Menu.Item icon={<Icon name="trash" />} onPress={removeAll}>
              {`Remove All Choices for "${parentTitle}"`}
            </Menu.Item>
          )}
        </Menu.Group>
      )}
    </Menu>
  )
}
