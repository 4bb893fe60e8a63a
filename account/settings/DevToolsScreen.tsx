import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useState } from 'react'

import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { BusyButton, Field, Input, useToastController } from '../../kit'
import { SettingsCard } from './SettingsCard'
import { SettingsPageWrapper } from './SettingsPageWrapper'

const INVALIDATE_CACHE: Operation<'InvalidateCache'> = gql`
  mutation InvalidateCache($type: String, $schemaCoordinate: String) {
    invalidateCache(type: $type, schemaCoordinate: $schemaCoordinate) {
      success
      message
    }
  }
`

export function DevToolsScreen() {
  const client = useApolloClient()
  const toast = useToastController()
  const [invalidate, isBusy] = useServiceChange(INVALIDATE_CACHE)
  const [type, setType] = useState('')

  async function submit() {
    if (!type) return
    const asIs = (reason: string) => reason
    const { answer, message } = await invalidate(
      { type, schemaCoordinate: null },
      { failure: asIs, refusal: null },
    )
    if (!answer) return
    // Nobody waits for the answers.
    client.resetStore().catch((error) => console.warn('Asking everything anew failed:', error))
    toast.show(message)
  }

  return (
    <SettingsPageWrapper title="Developer Tools" back>
      <SettingsCard>
        <Field label="Cache Management">
          <Input
            aria-label="Cache type"
            placeholder="Enter cache type"
            autoCapitalize="none"
            autoCorrect={false}
            value={type}
            onChangeText={setType}
            returnKeyType="go"
            onSubmitEditing={submit}
          />
        </Field>
        <BusyButton
          theme="primary"
          label="Invalidate Cache"
          disabled={!type}
          isBusy={isBusy}
          onPress={submit}
        />
      </SettingsCard>
    </SettingsPageWrapper>
  )
}
