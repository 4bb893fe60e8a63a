/*
 * Holds the context length slider and the switches for the memory bank and summarization. The
 * length takes two ways at each change: into the state that the page holds, so the slider follows
 * at once, and into `move` with the name of its event. The switches keep no state here and show
 * what the settings say, so they turn only when the saved choice comes back through the props.
 */
import type { AiVersion } from '../../ai-models/AiVersion'
import { useSaveChoice } from '../../foundation/settings/useSaveChoice'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { ErrorMessage, LoadingFlame, Slider, Switch, Text } from '../../kit'
import { AccordionCard } from '../AccordionCard'
import { CardDiv } from '../rows/CardDiv'
import { SettingRow } from '../rows/SettingRow'
import { useMovingValues } from '../versionSettings/useMovingValues'
import { contextLength, hasMemoryBank, rangeOf, wholeAsIn } from './generationSettings'

interface MemorySettingsProps {
  activeAIVersion?: AiVersion
  /** The context length that the page holds, and what sets it. */
  contextTokensState: readonly [contextTokens: number, setContextTokens: (contextTokens: number) => void]
  /** What the person has chosen, if anything. */
  longTermMemory?: boolean
  /**
   * Undefined reads as off here, whereas an undefined `longTermMemory` falls back to what the
   * version has.
   */
  storySummarization?: boolean
}

/** How much of a story the model is given to read, and what it is reminded of. */
export function MemorySettings({
  activeAIVersion,
  contextTokensState,
  longTermMemory,
  storySummarization,
}: MemorySettingsProps) {
  const { sendUserEvent } = useEvents()
  const saveChoice = useSaveChoice()
  const { move } = useMovingValues(1000)
  const [contextTokens, setContextTokens] = contextTokensState
  // Has to stay below the hooks, which must run at every render, with or without a version.
  if (!activeAIVersion) return <LoadingFlame />

  const { aiSettings, engineNameEngine } = activeAIVersion
  // Takes the warning's fields out so that `own` keeps only what describes the range.
  const { rangeWarning, rangeThreshold, ...own } = aiSettings?.contextTokens ?? {}
  // A version that gives only a max of 8000 gets 100 to 8000 in steps of 10, with 1000 as the
  // default.
  const range = rangeOf(own, contextLength)
  // Needs both a text and a threshold, and the threshold itself already warns. The result may be a
  // text, a 0 or undefined instead of a boolean, which is why the markup below uses a ternary:
  // with `&&`, a 0 would be rendered.
  const isWarning = rangeWarning && rangeThreshold && contextTokens >= rangeThreshold

  // The slider hands over an array, and an empty one yields undefined, which is ignored.
  function changeLength([chosen]: number[]) {
    if (typeof chosen !== 'number') return
    // Rounds to a whole number and not to the step: 1234.6 becomes 1235, although the step is 10.
    const value = wholeAsIn(range, chosen)
    setContextTokens(value)
    move('contextTokens', value, 'adventurePlay_settings_contextTokens')
  }

  return (
    <AccordionCard
      inner
      title="Memory System"
      onOpen={() => sendUserEvent({ eventName: 'story_advanced_settings_toggled' })}
    >
      {engineNameEngine?.availableSettings?.includes('contextTokens') && (
        <CardDiv gap="$2">
          <Text label>Context Length</Text>
          <Text>Sets the maximum number of tokens that can be sent to the AI model.</Text>
          <Slider
            key={activeAIVersion.versionName}
            overrideReset
            defaultValue={[range.default]}
            value={[Math.min(contextTokens, range.max)]}
            min={range.min}
            max={range.max}
            step={range.step}
            accessibilityLabel="Context Length"
            onValueChange={changeLength}
          />
          {isWarning ? <ErrorMessage type="warning">{rangeWarning}</ErrorMessage> : null}
        </CardDiv>
      )}
      <SettingRow
        label="Memory Bank"
        explanation="Dynamically stores and retrieves key information from your adventure in order to improve the AI's ability to recall important story details."
      >
        <Switch
          checked={hasMemoryBank(longTermMemory, activeAIVersion)}
          onCheckedChange={(isOn) => saveChoice({ longTermMemory: isOn })}
          accessibilityLabel="Memory Bank"
        />
      </SettingRow>
      <SettingRow
        label="Auto Summarization"
        explanation="Automatically summarizes your Adventure and adds it to the story summary. Also compresses the story summary when it gets too long."
      >
        <Switch
          checked={storySummarization === true}
          onCheckedChange={(isOn) => saveChoice({ storySummarization: isOn })}
          accessibilityLabel="Auto Summarization"
        />
      </SettingRow>
    </AccordionCard>
  )
}
