import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'

import { getProfileImage } from '../../foundation/avatars/getProfileImage'
import { config } from '../../foundation/config/config'
import type { GetAvatarsQuery, Operation } from '../../foundation/graphql/operations'

const GET_AVATARS: Operation<'GetAvatars'> = gql`
  query GetAvatars {
    avatars {
      id
      shortId
      thumbImageUrl
      coverImageUrl
    }
  }
`

export type Avatar = NonNullable<GetAvatarsQuery['avatars']>[number]

const legacyFolder = `${config.STATIC_IMAGE_HOST}/avatars/`

/** What names a picture in the grid: an old avatar's file name, else its address. */
export const entryOf = ({ coverImageUrl }: Avatar) => coverImageUrl?.split(legacyFolder).at(-1)

/** Where a grid's picture lies. */
export function pictureOf(entry: string) {
  const base = entry.endsWith('/thumb') ? entry.split('/thumb')[0] : getProfileImage(entry)
  return `${base ?? ''}/thumb`
}

/** The pictures that the service offers for one's profile. */
export function useAvatars() {
  const { data, loading, error, refetch } = useQuery(GET_AVATARS)
  const avatars = data?.avatars ?? []
  return {
    avatars,
    avatarImages: avatars.flatMap((avatar) => entryOf(avatar) || []),
    loading,
    error,
    refetch,
  }
}
