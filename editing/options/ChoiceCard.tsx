import type { ReactElement } from 'react'
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated'
import type { SharedValue } from 'react-native-reanimated'

import { BusyButton, Button, Column, useEvent, useTypedText } from '../../kit'
import { CardTextArea } from '../frame/CardTextArea'
import { SetupCard } from '../opening/SetupCard'
import type { Scenario } from '../../story-record/editFields'
import { CardInStack } from './CardInStack'
import { ChoiceRow } from './ChoiceRow'
import { childrenOf, deletionAt } from './optionTree'
import type { Node } from './optionTree'
import { useOptionTexts } from './useOptionTexts'
import { useScenarioOption } from './useScenarioOption'
import type { Root } from './useScenarioOption'

interface ChoiceCardProps {
  /** The root. */
  scenario: Scenario
  /** Whose choices the card lists: the root or an option. */
  currentOption: Node
  depth: number
  /** The ids of the options from the root's down to the one whose card is in front. */
  activePath: readonly string[]
  setActivePath: (path: readonly string[]) => void
  /** Of the root's card. */
  toolbarRight?: ReactElement
}

/** A question to the player, with the choices that they have. */
export function ChoiceCard({
  scenario,
  currentOption: node,
  depth,
  activePath,
  setActivePath,
  toolbarRight,
}: ChoiceCardProps) {
  const { __typename, id, shortId } = scenario
  const root = { __typename, id, shortId }
  const { createOptions, deleteOption, loading, isBusy } = useScenarioOption({ rootScenario: root })
  const choices = childrenOf(node, scenario.options)
  const deletion = deletionAt(node, scenario)

  // The same functions all the time: a save draws only the rows that it changes.
  const enter = useEvent((option: string) => setActivePath([...activePath, option]))
  const removeAll = useEvent(() => {
    for (const choice of choices) void deleteOption(choice.shortId)
    setActivePath(activePath.slice(0, -1))
  })
  const heading =
    depth === 0 ? { title: 'OPENING:', subTitle: 'Multiple Choice' } : { title: node.title || 'Untitled' }

  return (
    <CardInStack place={activePath.length - depth}>
      {(visibility) => (
        <SetupCard
          {...heading}
          toolbarRight={
            toolbarRight ?? (
              <BackButton visibility={visibility} goBack={() => setActivePath(activePath.slice(0, -1))} />
            )
          }
        >
          <Prompt node={node} root={root} />
          <Column gap="$1.5" padding="$1.5">
            <Column gap={1} borderRadius="$1.5" overflow="hidden">
              {choices.map((choice) => (
                <ChoiceRow
                  key={choice.id}
                  currentOption={choice}
                  root={root}
                  parentTitle={depth === 0 ? undefined : node.title || 'Untitled'}
                  isBranch={childrenOf(choice, scenario.options).length > 0}
                  deletion={deletion}
                  removeAll={removeAll}
                  onPress={enter}
                />
              ))}
            </Column>
            <BusyButton
              label="Add Choice"
              icon="add"
              theme="coreA1"
              isBusy={loading}
              disabled={isBusy && !loading}
              onPress={() => createOptions({ title: `Choice ${choices.length + 1}`, shortId: node.shortId })}
            />
          </Column>
        </SetupCard>
      )}
    </CardInStack>
  )
}

const whileTyping = { every: 2000 }

function Prompt({ node, root }: { node: Node; root: Root }) {
  const { prompt, saveOption, finish } = useOptionTexts(node, root)
  const { onBlur, ...typed } = useTypedText(prompt, (prompt) => saveOption({ prompt }, whileTyping))

  function leave() {
    onBlur()
    void finish()
  }

  return (
    <CardTextArea
      {...typed}
      onBlur={leave}
      minHeight="$12"
      placeholder="Enter a description for the choices the player will see. Example: “Choose your scenario:”"
      aria-label="Description of the choices"
    />
  )
}

/** Its arrow turns down as the card comes to the front. */
function BackButton({ visibility, goBack }: { visibility: SharedValue<number>; goBack: () => void }) {
  const arrow = useAnimatedStyle(() => ({
    transform: [{ rotate: `${interpolate(visibility.get(), [-0.2, 0, 0.2], [-90, 0, 0], 'clamp')}deg` }],
  }))
  return (
    <Animated.View style={arrow}>
      <Button circular theme="coreA1" aria-label="back" onPress={goBack}>
        <Button.Icon name="chevron_down" />
      </Button>
    </Animated.View>
  )
}
