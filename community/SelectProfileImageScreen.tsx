import { gql } from '@apollo/client'
import { useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import type { Operation } from '../foundation/graphql/operations'
import { useLeavePage } from '../foundation/paths/useLeavePage'
import { Box, Row } from '../kit'
import { FormBar } from './profile/FormBar'
import { ProfileImages } from './profile/ProfileImages'
import type { Avatar } from './profile/useAvatars'
import { useUpdateAvatar } from './profile/useUpdateAvatar'

const UPDATE_AVATAR: Operation<'SelectProfileImageScreenUpdateAvatar'> = gql`
  mutation SelectProfileImageScreenUpdateAvatar($shortId: String, $thumbImageUrl: String) {
    updateAvatar(shortId: $shortId, thumbImageUrl: $thumbImageUrl) {
      success
      message
      profile {
        id
        thumbImageUrl
      }
    }
  }
`

/** Offers the avatars on a page of their own, for phones. */
export function SelectProfileImageScreen() {
  const { top, bottom } = useSafeAreaInsets()
  const leave = useLeavePage()
  const [image, setImage] = useState('')
  const [avatar, setAvatar] = useState<Avatar>()
  const updateAvatar = useUpdateAvatar(UPDATE_AVATAR)

  function select() {
    if (avatar) updateAvatar(avatar)
    leave()
  }

  return (
    <Box flex={1} paddingTop={top}>
      <Row height="$barHeightMobile" paddingHorizontal="$1">
        <FormBar
          title="Select image"
          cancel={leave}
          action={{ label: 'Select', disabled: !avatar, onPress: select }}
        />
      </Row>
      <Box flex={1} width="100%" maxWidth="$tablet" alignSelf="center">
        <ProfileImages
          imageState={[image, setImage]}
          setSelectedAvatar={setAvatar}
          style={{ paddingBottom: bottom + 16 }}
        />
      </Box>
    </Box>
  )
}
