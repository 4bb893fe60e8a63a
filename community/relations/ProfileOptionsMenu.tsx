import { gql } from '@apollo/client'
import { useState } from 'react'

import type { Fragment, ProfileOptionsMenuUserFragment } from '../../foundation/graphql/operations'
import { useModalState } from '../../foundation/modals/useModalState'
import { useUser } from '../../foundation/user/useUser'
import { Button, Icon, Menu } from '../../kit'
import { usernameOf } from '../profile/usernameOf'
import { BlockUserModal } from './BlockUserModal'
import { useLeaveIfShown } from './useLeaveIfShown'
import { useVerifyEmailOverride } from './useVerifyEmailOverride'

/** What one can do about somebody else, from their profile. */
export function ProfileOptionsMenu({ user }: { user: ProfileOptionsMenuUserFragment }) {
  const { user: currentUser } = useUser()
  const { setTipScalesModalState, setReportUserModalState } = useModalState()
  const [isBlockOpen, setBlockOpen] = useState(false)
  const verifyEmail = useVerifyEmailOverride(user)
  const leaveProfile = useLeaveIfShown()
  const { id } = user

  return (
    <>
      <Menu
        accessibilityLabel="Profile actions menu"
        accessibilityHint="Actions available for the user profile."
        trigger={
          <Button circular theme="coreA1" aria-label="Profile actions menu">
            <Button.Icon name="more" />
          </Button>
        }
      >
        <Menu.Group>
          {currentUser?.id !== id && (
            <Menu.Item icon={<Icon name="circle_x" />} onPress={() => setBlockOpen(true)}>
              Block
            </Menu.Item>
          )}
          <Menu.Item
            icon={<Icon name="triangle_warn" />}
            onPress={() => setReportUserModalState({ id, title: usernameOf(user), leaveProfile })}
          >
            Report
          </Menu.Item>
          <Menu.Item
            icon={<Icon name="scales" />}
            onPress={() => setTipScalesModalState({ toUserId: id, reason: 'User', reasonId: id })}
          >
            Tip Scales
          </Menu.Item>
          {currentUser?.isDeveloper && (
            <Menu.Item icon={<Icon name="checkmark" />} onPress={() => void verifyEmail()}>
              Verify Email
            </Menu.Item>
          )}
        </Menu.Group>
      </Menu>
      <BlockUserModal open={isBlockOpen} setOpen={setBlockOpen} user={user} />
    </>
  )
}

const user: Fragment<'ProfileOptionsMenuUser'> = gql`
  fragment ProfileOptionsMenuUser on User {
    id
    ...BlockUserModalUser
  }
  ${BlockUserModal.fragments.user}
`
ProfileOptionsMenu.fragments = { user }
