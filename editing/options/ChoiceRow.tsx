import { memo, useState } from 'react'

import { Box, Button, Icon, Input, Row, Text, useTypedText } from '../../kit'
import { ChoiceMenu } from './ChoiceMenu'
import type { Deletion, ScenarioOption } from './optionTree'
import { useOptionTexts } from './useOptionTexts'
import type { Root } from './useScenarioOption'

export interface ChoiceRowProps {
  currentOption: ScenarioOption
  root: Root
  /** Whose choice it is, when that is an option. */
  parentTitle?: string
  /** It has choices of its own. */
  isBranch: boolean
  deletion: Deletion
  /** Removes this choice with the other one. */
  removeAll: () => void
  /** Brings the card of the option with this id to the front. */
  onPress: (id: string) => void
}

const LONGEST_TITLE = 70

/** A title is sent when its field is left, and the longest time that a timer can wait is 24 days. */
const onceLeft = { after: 2 ** 31 - 1 }

/** One choice: its title, and the way to what comes of it. */
export const ChoiceRow = memo(function ChoiceRow(row: ChoiceRowProps) {
  const { currentOption: option, root, parentTitle, isBranch, onPress } = row
  const { title, saveOption, finish } = useOptionTexts(option, root)
  const { onBlur, ...typed } = useTypedText(title, (title) => saveOption({ title }, onceLeft))
  const [isFocused, setFocused] = useState(false)
  const isNew = parentTitle === undefined && title === 'Choice 1' && !isFocused

  function leave() {
    onBlur()
    setFocused(false)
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
          placeholder={parentTitle ? `Choice of “${parentTitle}”` : 'Untitled'}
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
          flexGrow={isFocused ? 0 : 1}
          height="100%"
          borderWidth={0}
          borderRadius={0}
          outlineOffset={-2}
          justifyContent="flex-end"
          aria-label={`Choices of ${title || 'Untitled'}`}
          onPress={() => onPress(option.id)}
        >
          <Icon name="chevron_right" />
        </Button>
      ) : (
        <Row flexGrow={isFocused ? 0 : 1} justifyContent="flex-end" paddingRight="$1">
          <ChoiceMenu {...row} title={title || 'Untitled'} />
        </Row>
      )}
    </Row>
  )
})
