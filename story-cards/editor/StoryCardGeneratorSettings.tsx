/*
 * Draws the tab on how the AI writes cards. Its two groups are saved by different ways: the
 * switches are settings of the person, read from `useSettings` and written with `useSaveChoice`,
 * while the two long texts belong to the story and go through `contentFields` and
 * `setContentFields`. A link to the help pages closes the tab.
 */
import { config } from '../../foundation/config/config'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useSaveChoice } from '../../foundation/settings/useSaveChoice'
import {
  Column,
  Field,
  GrowingTextArea,
  Icon,
  SwitchRow,
  Text,
  useTypedText,
  WebviewNewTabLink,
} from '../../kit'
import type { GeneratorTexts } from './useGenerateStoryCard'

/**
 * `as const` keeps each `setting` as a literal type, so that `Choice` can look it up in the
 * settings by name. Another switch needs just another entry here, whose `setting` also serves as
 * its React key.
 */
const choices = [
  {
    setting: 'storyCardsSpeedCreateMode',
    label: 'Speed Create Mode',
    explanation:
      'The "Finish" button changes to "Next". Tap it to save your current card and make a new card of the same type.',
  },
  {
    setting: 'storyCardsIncludeStorySummary',
    label: 'Include Story Summary',
    explanation:
      'Consider the information stored in the Story Summary plot component when generating info on the Story Card.',
  },
  {
    setting: 'storyCardsLogGenerationsInNotes',
    label: 'Log Generations in Notes',
    explanation:
      'All AI generations and subsequent retries get auto-added to notes. New entries are appended to the end of notes.',
  },
] as const

interface GeneratorSettingsProps {
  /** Absent until the story has loaded. */
  contentFields?: GeneratorTexts
  /**
   * Takes just what changed: each text below passes an object with its own key alone.
   */
  setContentFields: (changes: GeneratorTexts) => void
}

/** How the AI writes the cards of this story. */
export function StoryCardGeneratorSettings({ contentFields, setContentFields }: GeneratorSettingsProps) {
  // Until `contentFields` is there, the switches and the link are shown without the texts. Nobody
  // can then type into an empty field that only looks empty because the story hasn't loaded. Once
  // it has, a text that is null or missing is shown as ''.
  return (
    <Column gap="$4">
      {choices.map((choice) => (
        <Choice key={choice.setting} {...choice} />
      ))}
      {contentFields && (
        <>
          <LongText
            label="AI Instructions"
            placeholder="Customize the way the AI generates story cards by giving it instructions clarifying what type of result you want. Instructions could include notes about style, story details, etc."
            text={contentFields.storyCardInstructions ?? ''}
            setText={(storyCardInstructions) => setContentFields({ storyCardInstructions })}
          />
          <LongText
            label="Story Information"
            placeholder="Provide key information about your story for the AI to consider when generating a story card."
            text={contentFields.storyCardStoryInformation ?? ''}
            setText={(storyCardStoryInformation) => setContentFields({ storyCardStoryInformation })}
          />
        </>
      )}
      <WebviewNewTabLink href={`${config.HELP_CENTRE_URL}/story-cards`}>
        <Text aria-label="Learn more about story cards" color="$primary">
          {'Learn more about story cards '}
          <Icon name="outbound" asText color="$primary" />
        </Text>
      </WebviewNewTabLink>
    </Column>
  )
}

function Choice({ setting, label, explanation }: (typeof choices)[number]) {
  const { settings } = useSettings()
  const saveChoice = useSaveChoice()
  // The comparison with true makes a setting that is unset or not yet loaded show as off. A change
  // saves one key, for instance `{ storyCardsSpeedCreateMode: true }`.
  return (
    <SwitchRow
      label={label}
      explanation={explanation}
      checked={settings?.[setting] === true}
      onCheckedChange={(isOn) => saveChoice({ [setting]: isOn })}
    />
  )
}

interface LongTextProps {
  label: string
  placeholder: string
  text: string
  setText: (text: string) => void
}

function LongText({ label, placeholder, text, setText }: LongTextProps) {
  // Joins the text from the story to what is being typed. The resulting props are spread last on
  // the field, so they win over those written before them.
  const typed = useTypedText(text, setText)
  return (
    <Field label={label}>
      <GrowingTextArea
        aria-label={label}
        minHeight="$16"
        maxLength={2000}
        placeholder={placeholder}
        {...typed}
      />
    </Field>
  )
}
