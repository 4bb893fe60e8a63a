import { Fragment } from 'react'

import { Button, CheckMark, chosen, Column, Menu, Text, useSheet } from '../../kit'
import type { ScenarioFields } from '../../story-record/editFields'
import { scenarioTypes } from './scenarioTypes'

interface ScenarioTypeSwitchMenuProps {
  fields: Pick<ScenarioFields, 'type'>
  setFields: (changes: Pick<ScenarioFields, 'type'>) => void
  /** Only a root has choices as its opening by this menu. */
  isRootScenario: boolean
  flipToFront: () => void
}

/** Chooses what a scenario opens with. */
export function ScenarioTypeSwitchMenu({
  fields,
  setFields,
  isRootScenario,
  flipToFront,
}: ScenarioTypeSwitchMenuProps) {
  const sheet = useSheet()

  function changeType(type: string) {
    sheet.setOpen?.(false)
    setFields({ type })
    flipToFront()
  }

  return (
    <Menu.Group role="menu" aria-label="Scenario type" width="100%">
      {scenarioTypes.map(({ type, icon, title, text, accessibilityLabel, ...group }) => (
        <Fragment key={type}>
          {'label' in group && (
            <Text label padding="$2" paddingTop="$3">
              {group.label}
            </Text>
          )}
          {(type !== 'multipleChoice' || isRootScenario) && (
            <Button
              theme="core2"
              role="menuitem"
              aria-label={accessibilityLabel}
              {...chosen(fields.type === type)}
              height="auto"
              minHeight="$9"
              padding="$2"
              gap="$2"
              borderWidth={0}
              borderRadius={0}
              outlineOffset={-2}
              onPress={() => changeType(type)}
            >
              <Button.Icon name={icon} large />
              <Column flex={1} gap="$1.5">
                <Text large>{title}</Text>
                <Text color="$coreA8">{text}</Text>
              </Column>
              <CheckMark size={32} isOn={fields.type === type} />
            </Button>
          )}
        </Fragment>
      ))}
    </Menu.Group>
  )
}
