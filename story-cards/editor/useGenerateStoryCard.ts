import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useEffect, useRef, useState } from 'react'

import { isLost, timeLimits } from '../../foundation/graphql/lostRequests'
import { once } from '../../foundation/graphql/once'
import type { Operation } from '../../foundation/graphql/operations'
import { platform } from '../../foundation/platform/platform'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { sendErrorEvent } from '../../foundation/telemetry/sendErrorEvent'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { noMessage, useAfterCorrection } from '../../kit'
import { StoryCardFragment } from '../../play-host/gameplay/StoryCardFragment'
import type { ContentStateDetails } from '../../story-record/editFields'
import { cardInput, ownerInput } from '../record/storyCard'
import type { CardOwner } from '../record/storyCard'
import type { CardEditor } from './useCardEditor'

const GENERATE_STORY_CARD: Operation<'GenerateStoryCard'> = gql`
  mutation GenerateStoryCard($input: GenerateStoryCardInput!) {
    generateStoryCard(input: $input) {
      code
      success
      message
      storyCard {
        ...StoryCard
      }
    }
  }
  ${StoryCardFragment}
`

/** What the story says to whoever writes its cards. */
export type GeneratorTexts = Pick<ContentStateDetails, 'storyCardInstructions' | 'storyCardStoryInformation'>

/** Lets the AI write the card in the editor. `generations` counts what it has written. */
export function useGenerateStoryCard(editor: CardEditor, content: CardOwner, texts?: GeneratorTexts) {
  const client = useApolloClient()
  const { settings } = useSettings()
  const { sendUserEvent } = useEvents()
  const [generating, setGenerating] = useState(false)
  const [generations, setGenerations] = useState(0)

  // What is in the editor by the time the answer comes; nothing once it has closed.
  const latest = useRef<CardEditor | null>(editor)
  useEffect(() => {
    latest.current = editor
    return () => {
      latest.current = null
    }
  }, [editor])

  const handleGenerate = useAfterCorrection(async (asksForName: boolean) => {
    const { card: asked, setMessage } = editor
    if (!asked.id || generating) return
    setGenerating(true)
    setMessage(noMessage)
    const input = {
      id: asked.id,
      ...ownerInput(content),
      ...cardInput(asked),
      ...(asksForName && { title: '' }),
      instructions: texts?.storyCardInstructions ?? '',
      storyInformation: texts?.storyCardStoryInformation ?? '',
      temperature: 1,
      includeStorySummary: settings?.storyCardsIncludeStorySummary === true,
    }
    try {
      // The answer is a suggestion: in the cache it would change the card behind the editor's back.
      const request = {
        mutation: GENERATE_STORY_CARD,
        variables: once({ input }),
        fetchPolicy: 'no-cache' as const,
        context: { isProposal: true, timeLimit: timeLimits.work },
      }
      const answer = await client.mutate(request).then(
        ({ data }) => data?.generateStoryCard,
        (error: Error) => {
          const reason = isLost(error) ? 'No answer came from Quillmere' : error.message
          latest.current?.setMessage([`Failed to generate story card: ${reason}`, 'error'])
        },
      )
      const now = latest.current
      if (!answer || !now || now.card.id !== asked.id) return
      if (answer.success && answer.storyCard) {
        now.setStoryCardFields(newTexts(answer.storyCard, asked, now.card))
        setGenerations((count) => count + 1)
        sendUserEvent({ eventName: 'story_card_generated', eventVariation: 'beta' })
      } else now.setMessage([answer.message || 'Failed to generate story card', 'warning'])
    } catch (error) {
      void sendErrorEvent({
        message: 'Story Card Generation Error',
        extensions: { error },
        path: ['EditStoryCardContent', 'handleGenerate', platform],
      })
      console.error('Error generating story card:', error)
      latest.current?.setMessage(['Failed to generate story card', 'error'])
    } finally {
      setGenerating(false)
    }
  })

  return { handleGenerate, generating, generations }
}

type Texts = ReturnType<typeof cardInput>

/** What the AI wrote anew, but for the fields that the person has changed since it was asked. */
function newTexts(written: Partial<Texts> | object, asked: object, current: object) {
  const [answer, before, now] = [written, asked, current].map(cardInput)
  const fields = (Object.keys(answer) as (keyof Texts)[]).filter(
    (field) => now[field] === before[field] && now[field] !== answer[field],
  )
  return Object.fromEntries(fields.map((field) => [field, answer[field]])) as Partial<Texts>
}
