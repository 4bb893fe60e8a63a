import { useApolloClient } from '@apollo/client/react'
import { useEffect, useEffectEvent, useState } from 'react'
import type { ReactElement } from 'react'

import { untilLoaded } from '../../foundation/graphql/untilLoaded'
import { Box, Center, LoadingFlame } from '../../kit'
import type { Scenario } from '../../story-record/editFields'
import { ChoiceCard } from './ChoiceCard'
import { optionsAlong } from './optionTree'
import { optionCount, useScenarioOption } from './useScenarioOption'

interface MultipleChoiceNavigatorProps {
  scenario: Scenario
  toolbarRight: ReactElement
}

/** The scenario itself and two choices. */
const FEWEST_ENTRIES = 3

/** The tree of choices that a scenario opens with, as a stack of cards: pressing a choice brings its own to the front. */
export function MultipleChoiceNavigator({ scenario, toolbarRight }: MultipleChoiceNavigatorProps) {
  const [activePath, setActivePath] = useState<readonly string[]>([])
  const isStarting = useStartingOptions(scenario)
  if (isStarting) {
    return (
      <Center height={240}>
        <LoadingFlame />
      </Center>
    )
  }

  const way = optionsAlong(activePath, scenario)
  const path = way.map(({ id }) => id)
  return (
    <Box>
      {[scenario, ...way].map((node, depth) => (
        <ChoiceCard
          key={node.id}
          scenario={scenario}
          currentOption={node}
          depth={depth}
          activePath={path}
          setActivePath={setActivePath}
          toolbarRight={depth === 0 ? toolbarRight : undefined}
        />
      ))}
    </Box>
  )
}

/** Gives a scenario its first choices, and tells while that goes on. */
function useStartingOptions(scenario: Scenario) {
  const { cache } = useApolloClient()
  const { createOptions, loading } = useScenarioOption({ rootScenario: scenario })
  const [isChecking, setChecking] = useState(true)
  const { shortId } = scenario
  const count = scenario.options?.length ?? 0

  const start = useEffectEvent(async () => {
    // What is held may be old, and the service have more.
    await untilLoaded(shortId)
    if (optionCount(cache, scenario) < FEWEST_ENTRIES) await createOptions({ shortId, count: 2 })
  })
  useEffect(() => {
    if (count < FEWEST_ENTRIES) void start().then(() => setChecking(false))
  }, [count, shortId])

  return loading || (isChecking && count < FEWEST_ENTRIES)
}
