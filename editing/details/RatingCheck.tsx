import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useState } from 'react'
import { Linking } from 'react-native'

import { useAiModeration } from '../../content/curation/useAiModeration'
import { config } from '../../foundation/config/config'
import type { Operation } from '../../foundation/graphql/operations'
import {
  asLink,
  BusyButton,
  Button,
  canBeSelected,
  Column,
  Field,
  Modal,
  ScrollView,
  Text,
  TitledModal,
  WebviewNewTabLink,
} from '../../kit'
import { finishEditing } from '../../story-record/savers'

const GET_USAGE: Operation<'GetModerationUsageOfUser'> = gql`
  query GetModerationUsageOfUser {
    getAiModerationUsageOfUser {
      count
      remaining
      limit
    }
  }
`

const GET_RATING: Operation<'GetAiModerationScenarioDetailsView'> = gql`
  query GetAiModerationScenarioDetailsView($input: GetAiModerationDataInput!) {
    getAiModerationData(input: $input) {
      success
      message
      inputText
      responseText
    }
  }
`

const CHECK_RATING: Operation<'AiModerateScenarioByUserScenarioDetailsView'> = gql`
  mutation AiModerateScenarioByUserScenarioDetailsView($input: AiModerateScenarioInput!) {
    aiModerateScenario(input: $input) {
      code
      success
      message
      rating
      explanation
    }
  }
`

const failure = (reason: string) =>
  reason.includes('Daily limit reached')
    ? 'You have reached your daily limit for AI moderation checks. Try again tomorrow.'
    : `Error: ${reason || 'Unknown error'}`

/** Lets the AI say whom a scenario suits, and why. */
export function RatingCheck({ shortId }: { shortId: string }) {
  const { data, refetch } = useQuery(GET_USAGE)
  const usage = data?.getAiModerationUsageOfUser
  const { verdict, moderate, isModerating } = useAiModeration(shortId, {
    query: GET_RATING,
    mutation: CHECK_RATING,
    failure,
    // The link reports a failure, and the old count stays.
    onAnswered: () => void refetch().catch(() => {}),
  })
  const [isSaving, setIsSaving] = useState(false)

  /** The AI reads what the service has. */
  async function check() {
    setIsSaving(true)
    const isUpToDate = await finishEditing({ __typename: 'Scenario', shortId })
    setIsSaving(false)
    if (isUpToDate) await moderate()
  }

  return (
    <Column gap="$2">
      {usage && (
        <Text color="$coreA8">{`AI rating checks remaining today: ${usage.remaining} of ${usage.limit}`}</Text>
      )}
      <BusyButton label="Check Rating" theme="coreA1" isBusy={isSaving || isModerating} onPress={check} />
      <WebviewNewTabLink href={`${config.HELP_CENTRE_URL}/faq/ai-content-ratings-and-moderation`}>
        <Text color="$coreA8">
          {'Learn more about how our AI Content rating system works on\u00a0'}
          <Text color="$primary">our guidebook</Text>
        </Text>
      </WebviewNewTabLink>
      {verdict && (
        <Column gap="$3" padding="$2" borderRadius="$1" backgroundColor="$coreA1">
          <Field label="Rating">
            <Text large textTransform="capitalize">
              {verdict.rating}
            </Text>
          </Field>
          <Field label="Explanation">
            <ExplanationText text={verdict.explanation ?? ''} />
          </Field>
          <Text color="$coreA8" pointerEvents="auto" {...asLink} onPress={writeToSupport}>
            {'Have feedback?\u00a0'}
            <Text color="$primary">{config.SUPPORT_EMAIL}</Text>
          </Text>
        </Column>
      )}
    </Column>
  )
}

/** Android doesn't tell beforehand whether it can. */
function writeToSupport() {
  const address = `mailto:${config.SUPPORT_EMAIL}`
  Linking.openURL(address).catch(() => console.error("Can't open URL:", address))
}

/** The beginning of a long text, which opens as a whole. */
function ExplanationText({ text }: { text: string }) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <>
      <Button
        theme="coreA1"
        height={78}
        justifyContent="flex-start"
        aria-label="Moderation Explanation"
        onPress={() => setIsOpen(true)}
      >
        <Text numberOfLines={3} flex={1}>
          {text}
        </Text>
      </Button>
      <TitledModal
        title="Explanation Details"
        accessibilityLabel="Full explanation text"
        maxWidth="$tablet"
        open={isOpen}
        setOpen={setIsOpen}
      >
        <ScrollView maxHeight={400}>
          <Modal.Content>
            <Text {...canBeSelected}>{text}</Text>
          </Modal.Content>
        </ScrollView>
        <Modal.Footer>
          <Button flex={1} onPress={() => setIsOpen(false)}>
            <Button.Text>Close</Button.Text>
          </Button>
        </Modal.Footer>
      </TitledModal>
    </>
  )
}
