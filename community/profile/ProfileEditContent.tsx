/*
 * Shows the fields for editing a profile: the picture, the username and the bio. It keeps no text
 * itself, since values, refs and change handlers come from `useUpdateProfile` by way of its props,
 * and whoever renders it does the saving. Its one state is whether the image selector is open.
 */
import { useRouter } from 'expo-router'
import { useState } from 'react'

import { profileAvatar } from '../../foundation/avatars/profileAvatar'
import { useUser } from '../../foundation/user/useUser'
import { Avatar, Box, Button, Column, Field, hint, Input, TextArea, TextCounter, useMedia } from '../../kit'
import { ProfileImageSelector } from './ProfileImageSelector'
import type { useUpdateProfile } from './useUpdateProfile'

/**
 * Each limit goes to both the input and its counter, so what can be typed and what is counted
 * can't drift apart.
 */
const LONGEST_NAME = 30
const LONGEST_BIO = 160

type Edited = ReturnType<typeof useUpdateProfile>

/**
 * Picked from the hook's return type, so a change there shows up here as a type error.
 */
interface ProfileEditContentProps extends Pick<
  Edited,
  'username' | 'usernameInput' | 'onChangeUsername' | 'bio' | 'bioInput' | 'onChangeBio'
> {
  /** Closes the dialog around it. */
  setOpen?: (open: boolean) => void
}

/** One's own picture, name and words about oneself. */
export function ProfileEditContent({
  username,
  usernameInput,
  onChangeUsername,
  bio,
  bioInput,
  onChangeBio,
  setOpen,
}: ProfileEditContentProps) {
  const router = useRouter()
  const { isMobile } = useMedia()
  const { user } = useUser()
  const [isChoosing, setChoosing] = useState(false)

  // On wide screens the selector opens within this component. On mobile it is a page of its own,
  // so the surrounding dialog, if there is one, is told to close before the router moves on.
  function editImage() {
    if (!isMobile) return setChoosing(true)
    setOpen?.(false)
    router.push('/profile/edit/select-image')
  }

  // Return in the username field leads to the bio. The submit behaviour sends the event without
  // taking the focus away, so the keyboard needn't close in between.
  return (
    <Column gap="$3">
      <Box width={64} height={64} alignSelf="center">
        <Avatar size="$8" src={profileAvatar(user?.profile?.thumbImageUrl, 'avatarLarge') ?? ''} />
        <Button
          circular
          position="absolute"
          top={-8}
          right={-12}
          width="$4"
          height="$4"
          theme="core2"
          aria-label="Edit Profile Image"
          {...hint('Edit Profile Image')}
          hitSlop={8}
          onPress={editImage}
        >
          <Button.Icon name="pencil" small />
        </Button>
      </Box>
      <Field label="Username">
        <Input
          ref={usernameInput}
          aria-label="Username"
          value={username}
          onChangeText={onChangeUsername}
          maxLength={LONGEST_NAME}
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="username"
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => bioInput.current?.focus()}
        />
        <TextCounter value={username.length} maxValue={LONGEST_NAME} />
      </Field>
      <Field label="Bio">
        <TextArea
          ref={bioInput}
          aria-label="Bio"
          value={bio}
          onChangeText={onChangeBio}
          maxLength={LONGEST_BIO}
        />
        <TextCounter value={bio.length} maxValue={LONGEST_BIO} />
      </Field>
      {isChoosing && <ProfileImageSelector close={() => setChoosing(false)} />}
    </Column>
  )
}
