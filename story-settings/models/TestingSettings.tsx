/*
 * Groups the switches for raw output, logging, deprecated models and context warnings with a
 * button that opens the last input sent to the model. The values live in different places: raw
 * output belongs to the story's settings, the next two to the person's settings, and the context
 * warning to a hook of its own. Two switches do more than save: one clears the retry chain when
 * turned off, the other reloads the models after a delay.
 */
import { useState } from 'react'

import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useSaveChoice } from '../../foundation/settings/useSaveChoice'
import { Button, hint, Icon, Switch, Text } from '../../kit'
import { AccordionCard } from '../AccordionCard'
import { useContextRecord } from '../context/record/useContextRecord'
import { useContextWarning } from '../context/record/useContextWarning'
import { ViewContextModal } from '../context/ViewContextModal'
import { clearRetryChain } from '../retryChain'
import { SettingRow } from '../rows/SettingRow'
import { useStoryVersionSettings } from '../versionSettings/useStoryVersionSettings'

/** The service lists other models only once it has the setting. */
const RELOAD_DELAY = 2000

/**
 * Shared by the visible sentence and its spoken label. The visible one has an icon in its middle,
 * so the label repeats the words without it.
 */
const occasion = "in the adventure text if one or more items could not fit inside of the AI's context window."

/** For those who want to know what the AI reads and writes, and to help it along. */
export function TestingSettings({ reloadModels }: { reloadModels: () => void }) {
  const { settings } = useSettings()
  const saveChoice = useSaveChoice()
  const { storyVersionSettings, isLoaded, setStoryVersionSettings } = useStoryVersionSettings()
  const [isWarning, setWarning] = useContextWarning()
  // Decides between the button and the note below the row: without a record there is no button,
  // and the note says why.
  const lastInput = useContextRecord()
  const [isInspecting, setInspecting] = useState(false)
  // Reads as off until the story's settings are loaded. The switch is disabled for that time,
  // because its handler saves the opposite of this value and would otherwise invert one that isn't
  // known yet.
  const isRaw = isLoaded && storyVersionSettings?.rawModelOutput === true

  // Only turning it off clears the retries. The clearing starts without waiting for the save, and
  // if it fails, the error is logged and the setting stays as chosen.
  function improveTheAi(isOn: boolean) {
    void saveChoice({ improveTheAi: isOn })
    if (!isOn) clearRetryChain().catch((error) => console.warn('Clearing the retries failed:', error))
  }

  // Reloads after turning on and after turning off, since the list changes both ways. Each press
  // starts its own timer, so two quick presses lead to two reloads, each 2000 milliseconds after
  // its press. The delay counts from the press and not from the end of the save, which isn't
  // awaited.
  function showDeprecatedModels(isOn: boolean) {
    void saveChoice({ showDeprecatedModels: isOn })
    setTimeout(reloadModels, RELOAD_DELAY)
  }

  // The modal sits beside the card and not within it, so its place in the tree doesn't depend on
  // whether the accordion shows its content.
  return (
    <>
      <AccordionCard title="Testing & Feedback">
        <SettingRow
          label="Raw Model Output"
          explanation="Allows you to see unprocessed output from the model. Enabling this option shows more output, but may result in incomplete sentences and other issues."
        >
          <Switch
            checked={isRaw}
            disabled={!isLoaded}
            onCheckedChange={() => setStoryVersionSettings({ rawModelOutput: !isRaw })}
            accessibilityLabel="Raw Model Output"
          />
        </SettingRow>
        <SettingRow
          label="Improve the AI"
          explanation="Let us log how your stories go and try things out in them, to learn how well our AI models and their versions do."
        >
          <Switch
            checked={settings?.improveTheAi === true}
            onCheckedChange={improveTheAi}
            accessibilityLabel="Improve the AI"
            accessibilityHint="Toggle the logging and the experiments that help us evaluate the AI."
          />
        </SettingRow>
        <SettingRow
          label="Show Deprecated Models"
          explanation="Include deprecated models in the model selector."
        >
          <Switch
            checked={settings?.showDeprecatedModels === true}
            onCheckedChange={showDeprecatedModels}
            accessibilityLabel="Show Deprecated Models"
            accessibilityHint="Toggle to include deprecated models in the model selector."
          />
        </SettingRow>
        <SettingRow
          label="Context Warning"
          explanation={
            <Text margin={0} aria-label={`Display a warning ${occasion}`}>
              Display a warning ( <Icon asText name="triangle_warn" color="$redL2" /> ) {occasion}
            </Text>
          }
        >
          <Switch checked={isWarning} onCheckedChange={setWarning} accessibilityLabel="Context Warning" />
        </SettingRow>
        <SettingRow
          label="Inspect Input"
          explanation="See the last input that was sent to the AI model. This will include context and author's note."
          below={
            lastInput ? undefined : (
              <Text color="$coreA8">Nothing to view. Complete another action and check again.</Text>
            )
          }
        >
          {lastInput && (
            <Button
              theme="coreA1"
              aria-label="Inspect Input"
              {...hint('Press to inspect the last input that was sent to the AI model.')}
              onPress={() => setInspecting(true)}
            >
              <Button.Icon name="glasses" />
              <Button.Text>Inspect Input</Button.Text>
            </Button>
          )}
        </SettingRow>
      </AccordionCard>
      <ViewContextModal open={isInspecting} setOpen={setInspecting} />
    </>
  )
}
