import { PageWrapper } from '../../../foundation/navigation/PageWrapper'
import {
  Box,
  BusyButton,
  Button,
  Column,
  Field,
  Heading,
  Row,
  Select,
  Text,
  TextArea,
  useMedia,
} from '../../../kit'
import { useValornState } from '../state/ValornState'
import { WideBar } from '../WideBar'
import { RichConfigEditor } from './code/RichConfigEditor'
import type { Language } from './code/page/messages'
import { countHalvornTokens, formatTaskOutput, requestText } from './taskText'
import { useTaskTrial, type Message } from './useTaskTrial'
import { useTextHeight } from './useTextHeight'

interface TaskEditorProps {
  onClose: () => void
}

const models = [
  { label: 'Default Model', value: '' },
  { label: 'Claude 3.7 Sonnet', value: 'anthropic-claude-3-7-sonnet' },
  { label: 'Claude 3.5 Sonnet', value: 'anthropic-claude-3-5-sonnet' },
]

const roles = [
  { label: 'User', value: 'user' },
  { label: 'Assistant', value: 'assistant' },
]

const countTokens = (input: string) => countHalvornTokens({ input, halvornTokenLength: 4 })

/** What the AI was asked last, to be changed and asked again. */
export function TaskEditor({ onClose }: TaskEditorProps) {
  const { commandLoading } = useValornState()
  const trial = useTaskTrial()
  const instructionsHeight = useTextHeight(320)
  const { record, request, previous } = trial
  const current = formatTaskOutput(trial.output)
  const earlier = formatTaskOutput(previous.output)
  const language = earlier.language ?? current.language ?? 'json'

  return (
    <>
      <PageWrapper title="Valorn" size="$laptop">
        <Column gap="$3" paddingVertical="$2">
          <Row gap="$2" flexWrap="wrap" justifyContent="space-between" alignItems="center">
            <Column gap="$1.5">
              <Heading small marginBottom="$1">
                AI Task Editor
              </Heading>
              <Text>
                Input Tokens: {countTokens(requestText(request.instructions, request.messages))} (
                {countTokens(request.instructions)} Instruction Tokens)
              </Text>
              <Text>Output Tokens: {countTokens(record?.result ?? '')}</Text>
              {record?.tick !== undefined && <Text>Ran at Tick: {record.tick}</Text>}
            </Column>
            <Row gap="$1" alignItems="center" width="100%" maxWidth={480}>
              <Box flex={1}>
                <Select
                  accessibilityLabel="Select task"
                  placeholder="Select a task"
                  items={Object.entries(trial.tasks).map(([key, { tick }]) => ({
                    value: key,
                    label: tick ? `${key} (Tick ${tick})` : key,
                  }))}
                  value={trial.key}
                  onValueChange={trial.choose}
                />
              </Box>
              <Button onPress={onClose}>
                <Button.Text>Back to Game</Button.Text>
              </Button>
            </Row>
          </Row>

          {trial.key !== '' && (
            <>
              <Field label="Instructions">
                <TextArea
                  aria-label="Instructions"
                  height={instructionsHeight}
                  fontFamily="$mono"
                  value={request.instructions}
                  onChangeText={(instructions) => trial.edit({ instructions })}
                />
              </Field>
              <Field label="Model">
                <Select
                  accessibilityLabel="Select model"
                  placeholder="Default (Task Config)"
                  items={models}
                  value={request.model}
                  onValueChange={(model) => trial.edit({ model })}
                />
              </Field>
              <Field label="Messages">
                {request.messages.map((message, index) => (
                  <MessageLine
                    key={index}
                    label={`Message ${index + 1}`}
                    message={message}
                    edit={(change) => trial.editMessage(index, change)}
                    remove={() => trial.removeMessage(index)}
                  />
                ))}
                <Row gap="$1">
                  <BusyButton
                    theme="primary"
                    label={commandLoading ? 'Running...' : 'Re-run AI Task'}
                    disabled={commandLoading}
                    onPress={trial.rerun}
                  />
                  <Button theme="coreA1" onPress={trial.addMessage}>
                    <Button.Text>Add Message</Button.Text>
                  </Button>
                </Row>
              </Field>
              <Field label="Output">
                <Output text={current.text} language={language} otherwise="No output available" />
              </Field>
              {previous.count > 1 && (
                <Column gap="$1">
                  <Row gap="$1" alignItems="center">
                    <Text label flex={1}>
                      Previous Output
                    </Text>
                    <Step label="←" disabled={previous.position <= 0} onPress={() => previous.move(-1)} />
                    <Text>
                      {previous.position + 1} / {previous.count}
                    </Text>
                    <Step
                      label="→"
                      disabled={previous.position >= previous.count - 1}
                      onPress={() => previous.move(1)}
                    />
                  </Row>
                  <Output text={earlier.text} language={language} otherwise="No history available" />
                </Column>
              )}
            </>
          )}
        </Column>
      </PageWrapper>
      <WideBar />
    </>
  )
}

interface MessageLineProps {
  label: string
  message: Message
  edit: (change: Partial<Message>) => void
  remove: () => void
}

/** On one line, or on phones with the text below, as wide as the page. */
function MessageLine({ label, message: { role, content }, edit, remove }: MessageLineProps) {
  const { isMobile } = useMedia()
  const text = (
    <TextArea
      aria-label={label}
      flex={isMobile ? undefined : 1}
      value={content}
      onChangeText={(text) => edit({ content: text })}
    />
  )
  return (
    <Column gap="$1">
      <Row gap="$1" justifyContent="space-between">
        <Box width={140}>
          <Select
            accessibilityLabel="Select role"
            items={roles}
            value={role}
            onValueChange={(picked) => edit({ role: picked as typeof role })}
          />
        </Box>
        {!isMobile && text}
        <Button theme="coreA1" onPress={remove}>
          <Button.Text>Remove</Button.Text>
        </Button>
      </Row>
      {isMobile && text}
    </Column>
  )
}

const Step = (props: { label: string; disabled: boolean; onPress: () => void }) => (
  <BusyButton theme="coreA1" {...props} />
)

interface OutputProps {
  text: string
  language: Language
  otherwise: string
}

/** Can be typed into, as into any editor, but nobody keeps what is typed. */
function Output({ text, language, otherwise }: OutputProps) {
  if (!text) return <Text color="$coreA8">{otherwise}</Text>
  return (
    <Box height={320} borderRadius="$1" overflow="hidden">
      {/* An editor keeps the language that it is opened with. */}
      <RichConfigEditor key={language} value={text} language={language} onChangeText={() => {}} />
    </Box>
  )
}
