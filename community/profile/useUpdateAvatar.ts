import type { TypedDocumentNode } from '@apollo/client'

import type {
  ProfileImageSelectorUpdateAvatarMutation,
  ProfileImageSelectorUpdateAvatarMutationVariables,
} from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useUser } from '../../foundation/user/useUser'
import { useToastController } from '../../kit'
import type { Avatar } from './useAvatars'

/** Both places that offer avatars send one and the same change, each under a name of its own. */
type UpdateAvatar = TypedDocumentNode<
  ProfileImageSelectorUpdateAvatarMutation,
  ProfileImageSelectorUpdateAvatarMutationVariables
>

/** Takes one of the service's pictures for the user's profile. It shows everywhere at once. */
export function useUpdateAvatar(mutation: UpdateAvatar) {
  const toast = useToastController()
  const { user } = useUser()
  const [update] = useServiceChange(mutation, user?.id)

  return function updateAvatar({ shortId, coverImageUrl }: Avatar) {
    if (!user) return
    void update(
      { shortId, thumbImageUrl: coverImageUrl },
      {
        queue: 'avatar',
        expected: {
          updateAvatar: {
            __typename: 'UpdateAvatarResponse',
            success: true,
            message: '',
            profile: {
              __typename: 'Profile',
              id: user.profile?.id ?? '',
              thumbImageUrl: coverImageUrl ?? '',
            },
          },
        },
        refusal: (reason) => reason,
        failure: 'Error updating avatar',
        tell: (text) => toast.show(text, { customData: { type: 'error' } }),
      },
    )
  }
}
