import type { TypedDocumentNode } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useEffect, useEffectEvent } from 'react'

import { useToastController } from '../../kit'

interface Allowance {
  directUploadUrl: string | null
  fileId: string | null
}

export type AllowanceQuery = TypedDocumentNode<{ uploadAllowance: Allowance | null }, Record<string, never>>

/** Where a picture can be sent. Each address takes one, so every picker asks for its own. */
export function useUploadAllowance(query: AllowanceQuery, onFailure: (reload: () => void) => void) {
  const toast = useToastController()
  const { data, error, loading, refetch } = useQuery(query, {
    fetchPolicy: 'no-cache',
    notifyOnNetworkStatusChange: true,
  })

  /** What fails here is told like the first time. */
  const reload = () => refetch().then(ignore, ignore)

  const tell = useEffectEvent((message: string) => {
    toast.show(message)
    onFailure(reload)
  })
  useEffect(() => {
    if (error) tell(error.message)
  }, [error])

  return {
    allowance: loading ? undefined : data?.uploadAllowance,
    hasFailed: error !== undefined && !loading,
    reload,
  }
}

const ignore = () => {}
