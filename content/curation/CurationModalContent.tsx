import { gql } from '@apollo/client'
import { useState } from 'react'

import type { Operation } from '../../foundation/graphql/operations'
import { globalModalsState } from '../../foundation/modals/modalState'
import { closeIfShown } from '../../foundation/modals/useModalState'
import type { User } from '../../foundation/user/useUser'
import {
  Button,
  BusyButton,
  Column,
  ErrorMessage,
  Field,
  Icon,
  Modal,
  PillListInput,
  Row,
  ScrollView,
  Select,
  Text,
  TextArea,
  TextCounter,
  useAfterCorrection,
  useEvent,
  useRoomAboveFooter,
  useToastController,
  useWindowDimensions,
} from '../../kit'
import { ratingLadder } from '../../discovery/ratings/contentRatings'
import { saveText } from './saveText'
import { useAiModeration } from './useAiModeration'
import { useScenarioCuration } from './useScenarioCuration'

const GET_AI_MODERATION: Operation<'GetAiModerationCurationModal'> = gql`
  query GetAiModerationCurationModal($input: GetAiModerationDataInput!) {
    getAiModerationData(input: $input) {
      success
      message
      inputText
      responseText
    }
  }
`

const AI_MODERATE: Operation<'AiModerateScenarioCurationModal'> = gql`
  mutation AiModerateScenarioCurationModal($input: AiModerateScenarioInput!) {
    aiModerateScenario(input: $input) {
      code
      success
      message
      rating
      explanation
    }
  }
`

const moderator = { query: GET_AI_MODERATION, mutation: AI_MODERATE, failure: 'Error', refusal: null }

const MOST_TAGS = 10
const ratings = ratingLadder.map((rating) => ({ label: rating, value: rating }))

interface CurationModalContentProps {
  contentType: string
  shortId: string
  user: Pick<User, 'accessibleFeatures'>
}

export function CurationModalContent({ contentType, shortId, user }: CurationModalContentProps) {
  const { height } = useWindowDimensions()
  const room = useRoomAboveFooter()
  const curation = useScenarioCuration(contentType, shortId)
  const { curationTags, contentRating, blockedAt, isRatingLocked, change, isLoaded, loadAgain } = curation
  const [lockMessage, setLockMessage] = useState('')
  const [warning, setWarning] = useState<string>()
  const mayUnlock = Boolean(user.accessibleFeatures?.includes('dev'))

  const isAllSent = useEvent(
    (message: string, changes: object) => message === lockMessage && changes === curation.changes,
  )

  const finish = useAfterCorrection(async () => {
    if (!lockMessage) return setWarning('Content rating lock message is required')
    const opening = globalModalsState.getState().curationModalState
    const isSaved = await curation.save(lockMessage)
    // Somebody may curate the next scenario by then, or have changed their mind about this one.
    if (isSaved && isAllSent(lockMessage, curation.changes)) closeIfShown('curationModalState', opening)
  })

  return (
    <>
      <ScrollView maxHeight={Math.min(height * 0.65, room)}>
        <Modal.Content gap="$3" $tablet={{ width: '$56' }}>
          {loadAgain && (
            // Up here: on phones the toast that tells of the failure covers the dialog's lower end.
            <Column gap="$1">
              <ErrorMessage type="warning">{"This scenario couldn't be loaded."}</ErrorMessage>
              <Button theme="primary" onPress={loadAgain}>
                <Button.Text>Load again</Button.Text>
              </Button>
            </Column>
          )}
          <AiModeration shortId={shortId} />
          <Field label="Curation Tags">
            <PillListInput
              list={curationTags}
              setList={(tags) => change({ curationTags: tags })}
              disabled={!isLoaded || curationTags.length >= MOST_TAGS}
              placeholder="hidden-gem, high-fantasy, etc."
              aria-label="Curation Tags"
            />
            <TextCounter value={curationTags.length} maxValue={MOST_TAGS} />
          </Field>
          <Field label="Content Rating">
            <Row alignItems="center" gap="$1">
              <Column flex={1}>
                <Select
                  items={ratings}
                  value={contentRating ?? ''}
                  onValueChange={(rating) => change({ contentRating: rating })}
                  disabled={!isLoaded || (isRatingLocked && !mayUnlock)}
                  accessibilityLabel="Content Rating"
                />
              </Column>
              {isRatingLocked && <Icon name="lock" color="$coreA8" />}
            </Row>
          </Field>
          <Field label="Content Rating Lock Message">
            <TextArea
              value={lockMessage}
              onChangeText={setLockMessage}
              placeholder="Explain why you are locking the content rating. (Required)"
              aria-label="Content Rating Lock Message"
            />
          </Field>
          <BusyButton
            theme="redA"
            label={blockedAt ? 'Unblock Content' : 'Block Content'}
            disabled={!isLoaded}
            onPress={() => change({ blockedAt: blockedAt ? null : new Date().toISOString() })}
          />
        </Modal.Content>
      </ScrollView>
      {!loadAgain && (
        <Modal.Footer stacked>
          {warning && <ErrorMessage type="warning">{warning}</ErrorMessage>}
          <BusyButton
            theme="primary"
            label="Finished"
            isBusy={curation.isSaving}
            disabled={!isLoaded}
            onPress={finish}
          />
        </Modal.Footer>
      )}
    </>
  )
}

/** What the AI moderator says about the scenario, and what it read to say so. */
function AiModeration({ shortId }: { shortId: string }) {
  const toast = useToastController()
  const { verdict, texts, moderate, isModerating } = useAiModeration(shortId, moderator)

  const save = (name: string, text?: string | null) => () =>
    saveText(name, text ?? '').catch((error: Error) =>
      toast.show(`Error saving ${name}: ${error.message}`, { customData: { type: 'error' } }),
    )

  return (
    <Field label="AI Moderation">
      <BusyButton label="AI Moderate" theme="coreA1" isBusy={isModerating} onPress={moderate} />
      {verdict && (
        <Column padding="$2" gap="$2" borderRadius="$1.5" backgroundColor="$coreA1">
          <Field label="Rating">
            <Text fontWeight="700" textTransform="capitalize">
              {verdict.rating}
            </Text>
          </Field>
          <Field label="explanation">
            <ScrollView maxHeight={120}>
              {/* A scrolling frame would cut what lies in a margin. */}
              <Text margin={0}>{verdict.explanation}</Text>
            </ScrollView>
          </Field>
        </Column>
      )}
      {(verdict || (texts?.inputText && texts.responseText)) && (
        <Row gap="$1">
          <Button
            theme="coreA1"
            flex={1}
            paddingHorizontal="$0.5"
            onPress={save('moderation-input.txt', texts?.inputText)}
          >
            <Button.Text>Download Input</Button.Text>
          </Button>
          <Button
            theme="coreA1"
            flex={1}
            paddingHorizontal="$0.5"
            onPress={save('moderation-output.json', texts?.responseText)}
          >
            <Button.Text>Download Output</Button.Text>
          </Button>
        </Row>
      )}
    </Field>
  )
}
