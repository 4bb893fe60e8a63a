/*
 * Draws one slider for each generation setting that the active version's engine supports, inside
 * an accordion card. A slider shows the value being moved, else the stored one, else the version's
 * default, and its changes go back through `move`. Opening the card reports an event and asks for
 * the warning modal, which stays shut once its acceptance is known from this visit or from the
 * device store.
 */
import { useEffect, useState } from 'react'

import type { AiVersion } from '../../ai-models/AiVersion'
import { recall, remember } from '../../foundation/store/deviceStore'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { ErrorMessage, LoadingFlame, Slider, Text } from '../../kit'
import { AccordionCard } from '../AccordionCard'
import { CardDiv } from '../rows/CardDiv'
import { useMovingValues } from '../versionSettings/useMovingValues'
import { useStoryVersionSettings } from '../versionSettings/useStoryVersionSettings'
import { AdvancedWarningModal } from './AdvancedWarningModal'
import { isRiskyTemperature, rangeOf, generationSettings, slidersOf, wholeAsIn } from './generationSettings'

const SEEN_KEY = 'advancedSettings'

/** The sliders that decide how a model writes this story. */
export function AdvancedModelSettings({ activeAIVersion }: { activeAIVersion?: AiVersion }) {
  const { storyVersionSettings } = useStoryVersionSettings()
  const { sendUserEvent } = useEvents()
  const { moving, move } = useMovingValues(200)
  const [isWarning, setWarning] = useState(false)
  // Starts as false, so a card opened before the stored answer arrives shows the warning, and that
  // answer then closes it.
  const [hasAccepted, setAccepted] = useState(false)

  // Reads the device store once for each mount. It stands above the early return because hooks
  // have to run in the same order at every render.
  useEffect(() => {
    void recall(SEEN_KEY).then((stored) => setAccepted(stored === 'seen'))
  }, [])

  if (!activeAIVersion) return <LoadingFlame />

  // Moved values are spread last so that they win: with 0.8 stored and 1.2 being moved, the slider
  // shows 1.2.
  const values = { ...storyVersionSettings, ...moving }
  const valueOf = (name: keyof typeof generationSettings, usual: number) => {
    // Tests the type and not the truth of the value, because 0 is a real choice for the penalties
    // whose range starts there.
    const value = values[name]
    return typeof value === 'number' ? value : usual
  }
  // The version's own default counts when nothing is chosen, so a model can be in the risky range
  // before anybody touches a slider.
  const usualTemperature = rangeOf(activeAIVersion.aiSettings?.temperature, generationSettings.temperature)
  const isRisky = isRiskyTemperature(valueOf('temperature', usualTemperature.default))

  // Runs at each opening, so the event is sent even after acceptance, while `hasAccepted` keeps
  // the modal closed.
  function warn() {
    sendUserEvent({ eventName: 'story_advanced_settings_toggled' })
    setWarning(true)
  }

  // The state closes the modal for this visit, and the stored mark does the same for later mounts.
  function accept() {
    setWarning(false)
    setAccepted(true)
    void remember(SEEN_KEY, 'seen')
  }

  return (
    <>
      <AccordionCard inner title="Model Settings" onOpen={warn}>
        {isRisky && (
          <CardDiv>
            <ErrorMessage type="warning">Settings at these ranges can cause unexpected behavior</ErrorMessage>
          </CardDiv>
        )}
        {slidersOf(activeAIVersion).map(({ name, label, description, eventVariation, range }) => (
          <CardDiv key={name} gap="$2">
            <Text label>{label}</Text>
            <Text>{description}</Text>
            <Slider
              overrideReset
              defaultValue={[range.default]}
              value={[valueOf(name, range.default)]}
              min={range.min}
              max={range.max}
              step={range.step}
              showRangeWarning={name === 'temperature' && isRisky}
              accessibilityLabel={label}
              onValueChange={([value]) =>
                typeof value === 'number' && move(name, wholeAsIn(range, value), eventVariation)
              }
            />
          </CardDiv>
        ))}
      </AccordionCard>
      <AdvancedWarningModal open={isWarning && !hasAccepted} setOpen={setWarning} onAccept={accept} />
    </>
  )
}
