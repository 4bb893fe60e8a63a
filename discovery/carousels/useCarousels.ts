import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useState } from 'react'

import type { GetCarouselsQuery, Operation } from '../../foundation/graphql/operations'
import { platform } from '../../foundation/platform/platform'
import { useUser } from '../../foundation/user/useUser'
import type { Carousel } from './carousel'
import { sortCarousels } from './sortCarousels'

export const GET_CAROUSELS: Operation<'GetCarousels'> = gql`
  query GetCarousels($platform: String!) {
    carousels(platform: $platform) {
      id
      details
      display
    }
  }
`

interface HeldCarousels {
  /** What the service said. */
  answer?: GetCarouselsQuery['carousels']
  carousels: Carousel[]
}

/** The carousels of the home screen, in this person's order. */
export function useCarousels() {
  const { user } = useUser()
  const { data, loading } = useQuery(GET_CAROUSELS, { variables: { platform } })
  const [held, hold] = useState<HeldCarousels>({ carousels: [] })

  // Sorted once for each answer: whoever stops being new keeps the order until the next one.
  if (data?.carousels && data.carousels !== held.answer) {
    const carousels = sortCarousels({ carousels: data.carousels, newUser: Boolean(user?.isNewUser) })
    hold({ answer: data.carousels, carousels })
  }
  return { carousels: held.carousels, loading }
}
