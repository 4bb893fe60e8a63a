import { useState } from 'react'
import type { ReactNode } from 'react'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import type { SharedValue } from 'react-native-reanimated'

import { Button, Column } from '../../kit'
import { useOutOfReach } from '../frame/useOutOfReach'
import { PlotCards } from '../plot/PlotCards'
import { PlotDetailsMenu } from '../plot/PlotDetailsMenu'
import { usePlotDetails } from '../plot/usePlotDetails'
import type { Scenario, ScenarioFields } from '../../story-record/editFields'
import { OpeningCard } from './OpeningCard'
import { ScenarioTypeSwitchMenu } from './ScenarioTypeSwitchMenu'

interface SetupViewProps {
  scenario?: Scenario
  fields: ScenarioFields
  setScenarioFields: (changes: Partial<ScenarioFields>) => void
  isRootScenario: boolean
}

const turn = { duration: 300 }

/** What a scenario opens with and what the AI is told about it. Its back holds the choice between the openings. */
export function SetupView({ scenario, fields, setScenarioFields, isRootScenario }: SetupViewProps) {
  const [face, setFace] = useState<'front' | 'back'>('front')
  /** 1 shows the front, 0 the back. */
  const flipValue = useSharedValue(1)
  const plotDetails = usePlotDetails(fields)
  if (!scenario) return null

  function flipToBack() {
    setFace('back')
    flipValue.set(withTiming(0, turn))
  }
  function flipToFront() {
    setFace('front')
    flipValue.set(withTiming(1, turn))
  }

  const { type, prompt } = fields
  const hasPlot = type !== 'multipleChoice'
  return (
    <Column>
      <Face flipValue={flipValue} isShown={face === 'front'}>
        <Column gap="$1">
          <OpeningCard
            scenario={scenario}
            fields={{ type, prompt }}
            setScenarioFields={setScenarioFields}
            toolbarRight={
              <Button circular theme="coreA1" aria-label="Configure scenario type" onPress={flipToBack}>
                <Button.Icon name="gear" />
              </Button>
            }
          />
          {hasPlot && (
            <PlotCards
              plotDetails={plotDetails}
              content={scenario}
              fields={fields}
              setFields={setScenarioFields}
            />
          )}
          {hasPlot && plotDetails.some(({ open }) => !open) && <PlotDetailsMenu plotDetails={plotDetails} />}
        </Column>
      </Face>
      <Face flipValue={flipValue} isBack isShown={face === 'back'}>
        <ScenarioTypeSwitchMenu
          fields={{ type }}
          setFields={setScenarioFields}
          isRootScenario={isRootScenario}
          flipToFront={flipToFront}
        />
      </Face>
    </Column>
  )
}

interface FaceProps {
  flipValue: SharedValue<number>
  isBack?: boolean
  isShown: boolean
  children: ReactNode
}

/** One side of a card that turns about its upright axis. Both stay, so that a turn loses nothing. */
function Face({ flipValue, isBack = false, isShown, children }: FaceProps) {
  const style = useAnimatedStyle(() => {
    const flip = flipValue.get()
    /** 0 while this face looks at the reader, 1 while it looks away. */
    const away = isBack ? flip : 1 - flip
    return {
      opacity: flip > 0.5 === isBack ? 0 : 1,
      zIndex: 1 - away,
      transform: [{ perspective: 1600 }, { rotateY: `${away * 180}deg` }],
    }
  })
  return (
    <Animated.View
      style={[isBack ? behind : undefined, style]}
      pointerEvents={isShown ? 'auto' : 'none'}
      {...useOutOfReach(!isShown)}
    >
      {children}
    </Animated.View>
  )
}

const behind = { position: 'absolute', top: 0, left: 0, right: 0 } as const
