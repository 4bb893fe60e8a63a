/*
 * Shows a row of sample letters above a slider, one sample for each text size. The saved setting
 * is turned into a step, which marks a sample and places the thumb at first; moving the thumb
 * turns the step back into a name and saves it.
 */
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Box, Center, Column, Row, Slider, Text } from '../../kit'
import { ACCESSIBLE_TEXT_SIZE_ARRAY, textSizeStep } from './textSizes'
import { useSaveTextSize } from './useSaveTextSize'

/** Lets a person choose the size of story text. */
export function FontSizeRange() {
  const { settings } = useSettings()
  const { sendUserEvent } = useEvents()
  // The event is handed over as a callback, so useSaveTextSize decides when it is sent.
  const saveTextSize = useSaveTextSize(() =>
    sendUserEvent({
      eventName: 'slider_changed',
      eventVariation: 'adventurePlay_settings_accessibleTextSize',
    }),
  )
  // Can be below zero: then no sample is marked, and the thumb starts at step 0.
  const current = textSizeStep(settings?.accessibleTextSize)

  return (
    <Column gap={8} marginTop={24}>
      <Row justifyContent="space-between" alignItems="flex-end" aria-hidden>
        {ACCESSIBLE_TEXT_SIZE_ARRAY.map((name, step) => (
          <SizeLabel
            key={name}
            share={step / ACCESSIBLE_TEXT_SIZE_ARRAY.length}
            isCurrent={step === current}
          />
        ))}
      </Row>
      {/* The thumb and its point reach beyond the track. */}
      <Box paddingTop={20} paddingBottom={12}>
        <Slider
          pointUp
          min={0}
          max={ACCESSIBLE_TEXT_SIZE_ARRAY.length - 1}
          step={1}
          defaultValue={[Math.max(current, 0)]}
          valueLabel={false}
          resetButton={false}
          accessibilityLabel="Text size"
          onValueChange={([step]) => saveTextSize(ACCESSIBLE_TEXT_SIZE_ARRAY[step] ?? 'default')}
        />
      </Box>
    </Column>
  )
}

/** Stands over its step; the outer ones lean outwards, as the slider's ends do. */
function SizeLabel({ share, isCurrent }: { share: number; isCurrent: boolean }) {
  // A share of 0 gives font size 9 and a shift of -5, a share of 0.5 gives 18.5 and no shift. The
  // share stays below 1, so the font stays below the line height of 28.
  return (
    <Center width={31} justifyContent="flex-end" x={-5 + 10 * share}>
      <Text
        fontSize={9 + 19 * share}
        lineHeight={28}
        margin={0}
        color={isCurrent ? '$core9' : '$coreA8'}
        numberOfLines={1}
      >
        Aa
      </Text>
    </Center>
  )
}
