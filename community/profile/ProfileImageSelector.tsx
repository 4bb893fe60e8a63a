import { gql } from '@apollo/client'
import { useState } from 'react'

import type { Operation } from '../../foundation/graphql/operations'
import { Box, Button, LinearGradient, Row, TitledModal } from '../../kit'
import { ProfileImages } from './ProfileImages'
import type { Avatar } from './useAvatars'
import { useUpdateAvatar } from './useUpdateAvatar'

const UPDATE_AVATAR: Operation<'ProfileImageSelectorUpdateAvatar'> = gql`
  mutation ProfileImageSelectorUpdateAvatar($shortId: String, $thumbImageUrl: String) {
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

/** Offers the avatars in a dialog, where the window is wide enough for one. */
export function ProfileImageSelector({ close }: { close: () => void }) {
  const [image, setImage] = useState('')
  const [avatar, setAvatar] = useState<Avatar>()
  const updateAvatar = useUpdateAvatar(UPDATE_AVATAR)

  function select() {
    if (avatar) updateAvatar(avatar)
    close()
  }

  return (
    <TitledModal title="Select Image" open setOpen={close}>
      <Box
        width={512}
        height={512}
        backgroundColor="#000"
        overflow="hidden"
        borderBottomLeftRadius="$2"
        borderBottomRightRadius="$2"
      >
        <ProfileImages
          imageState={[image, setImage]}
          setSelectedAvatar={setAvatar}
          style={{ paddingTop: 16, paddingHorizontal: 16, paddingBottom: 72 }}
        />
        <Box position="absolute" bottom={0} width="100%" pointerEvents="box-none">
          <LinearGradient
            position="absolute"
            inset={0}
            colors={['rgba(0,0,0,0)', '#000']}
            pointerEvents="none"
          />
          <Row justifyContent="center" gap="$2" padding="$2" pointerEvents="box-none">
            <Button theme="core2" onPress={close}>
              <Button.Text>cancel</Button.Text>
            </Button>
            <Button theme="primary" onPress={select}>
              <Button.Text>select</Button.Text>
            </Button>
          </Row>
        </Box>
      </Box>
    </TitledModal>
  )
}
