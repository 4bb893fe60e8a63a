import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useRef, useState } from 'react'
import type { TextInput } from 'react-native'

import type { Operation, UpdateProfileMutation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { GET_USER } from '../../foundation/user/useCurrentUser'
import { useUser } from '../../foundation/user/useUser'
import { useEvent } from '../../kit'

const UPDATE_PROFILE: Operation<'UpdateProfile'> = gql`
  mutation UpdateProfile($input: ProfileInput) {
    updateProfile(input: $input) {
      profile {
        id
        shortId
        title
        description
      }
      code
      success
      message
    }
  }
`

type Answer = UpdateProfileMutation['updateProfile']

/** What somebody has typed and not saved. The rest follows their record. */
interface Typed {
  username?: string
  bio?: string
}

/** The user's name and bio while they are being edited, and how they are saved. */
export function useUpdateProfile() {
  const client = useApolloClient()
  const { user, refetch } = useUser()
  const { sendUserEvent } = useEvents()
  const [save, isSaving] = useServiceChange(UPDATE_PROFILE, user?.id)
  const [typed, setTyped] = useState<Typed>({})
  const usernameInput = useRef<TextInput>(null)
  const bioInput = useRef<TextInput>(null)

  const saved = { username: user?.username ?? '', bio: user?.profile?.description ?? '' }
  const { username, bio } = { ...saved, ...typed }
  const hasNewName = username !== saved.username
  const hasNewBio = bio !== saved.bio

  /** Name and bio are sent together: the one that stays is the service's, which another device may have changed. */
  async function latestInput() {
    const { data } = await client.query({ query: GET_USER, fetchPolicy: 'network-only' })
    const latest = data?.user ?? user
    return {
      input: {
        bio: hasNewBio ? bio : (latest?.profile?.description ?? ''),
        username: hasNewName ? username : (latest?.username ?? ''),
      },
    }
  }

  const isAllSent = useEvent((sent: Typed) => sent === typed)

  /** Answers what the service did; nothing when there was nothing to save, or no answer. */
  const updateProfile = useEvent(
    async (onAnswered?: (answer: Answer | undefined, isAllSaved: boolean) => void) => {
      if ((!hasNewName && !hasNewBio) || isSaving) return undefined
      const asIs = (reason: string) => reason
      const { outcome, answer } = await save(latestInput, {
        failure: asIs,
        concerns: user ? [user] : [],
        queue: 'profile',
      })
      if (outcome === 'underway') return undefined
      // What was typed while it was being saved is still to be saved.
      const isAllSaved = outcome === 'accepted' && isAllSent(typed)
      onAnswered?.(answer, isAllSaved)
      await refetch().catch(() => {})
      if (isAllSaved) setTyped((latest) => (latest === typed ? {} : latest))
      sendUserEvent({
        eventName: 'profile_updated',
        eventVariation: `${hasNewName ? 'username' : ''}_${hasNewBio ? 'bio' : ''}`,
      })
      return answer
    },
  )

  return {
    updateProfile,
    hasChanges: hasNewName || hasNewBio,
    isSaving,
    username,
    bio,
    onChangeUsername: (text: string) => setTyped((held) => ({ ...held, username: text })),
    onChangeBio: (text: string) => setTyped((held) => ({ ...held, bio: text })),
    usernameInput,
    bioInput,
  }
}
