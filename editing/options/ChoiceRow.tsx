import { useState } from 'react'

import { Box, Button, Icon, Input, Row, Text, useTypedText } from '../../kit'
import type { Scenario } from '../record/editFields'
import { ChoiceMenu } from './ChoiceMenu'
import { childrenOf } from './optionTree'
import type { Node, ScenarioOption } from './optionTree'
import { useOptionTexts } from './useOptionTexts'

export interface ChoiceRowProps {
  currentOption: ScenarioOption
  /** Whose choice it is. */
  parent: Node
  /** The root. */
  scenario: Scenario
  activePath: readonly string[]
  setActivePath: (path: readonly string[]) => void
}

const LONGEST_TITLE = 70

/** A title is sent when its field is left, and the longest time that a timer can wait is 24 days. */
const onceLeft = { after: 2 ** 31 - 1 }

/** One choice: its title, and the way to what comes of it. */
export function ChoiceRow(row: ChoiceRowProps) {
  const { currentOption: option, parent, scenario, activePath, setActivePath } = row
  const { title, saveOption, finish } = useOptionTexts(option, scenario.shortId)
  const { onBlur, ...typed } = useTypedText(title, (title) => saveOption({ title }, onceLeft))
  const [isFocused, setFocused] = useState(false)
  const isBranch = childrenOf(option, scenario.options).length > 0
  const isNew = parent.id === scenario.id && option.title === 'Choice 1' && !isFocused

  function leave() {
    onBlur()
    setFocused(false)
    saveOption({ title: typed.value }, onceLeft)
    void finish()
  }

  return (
    <Row height="$7" alignItems="center" backgroundColor="$coreA1">
      <Box
        width={Math.max(250, 12 * (option.title?.length ?? 0))}
        flexShrink={1}
        flexGrow={isFocused ? 1 : 0}
        justifyContent="center"
      >
        <Input
          {...typed}
          onFocus={() => setFocused(true)}
          onBlur={leave}
          maxLength={LONGEST_TITLE}
          height="$7"
          fontSize="$2"
          borderWidth={0}
          borderRadius={0}
          backgroundColor="transparent"
          placeholder="Untitled"
          aria-label={`Name of ${option.title || 'Untitled'}`}
        />
        {isNew && (
          <Text position="absolute" left={92} color="$coreA8">
            (Tap name to edit)
          </Text>
        )}
      </Box>
      {isBranch ? (
        <Button
          theme="coreA0"
          flexGrow={1}
          height="100%"
          borderWidth={0}
          borderRadius={0}
          outlineOffset={-2}
          justifyContent="flex-end"
          aria-label={`Choices of ${title || 'Untitled'}`}
          onPress={() => setActivePath([...activePath, option.id])}
        >
          <Icon name="chevron_right" />
        </Button>
      ) : (
        <Row flexGrow={1} justifyContent="flex-end" paddingRight="$1">
          <ChoiceMenu {...row} title={title} />
        </Row>
      )}
    </Row>
  )
}
