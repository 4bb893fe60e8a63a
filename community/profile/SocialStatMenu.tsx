import { gql } from '@apollo/client'
import { useRouter } from 'expo-router'
import { useRef } from 'react'
import type { ReactElement } from 'react'
import { ScrollView, useWindowDimensions } from 'react-native'

import type { Fragment, SocialStatMenuUserFragment } from '../../foundation/graphql/operations'
import { Center, Menu, Text, useMedia } from '../../kit'
import type { MenuHandle } from '../../kit'
import { UserListItem } from './UserListItem'
import { usernameOf } from './usernameOf'

export type SocialState = 'followers' | 'following' | 'friends'

/** What stands in place of an empty list. */
export const nobody: Record<SocialState, string> = {
  followers: 'No followers found',
  following: 'Not following anyone',
  friends: 'No friends found',
}

interface SocialStatMenuProps {
  state: SocialState
  trigger: ReactElement<{ onPress?: () => void }>
  user?: SocialStatMenuUserFragment | null
}

/** The first of somebody's followers or friends, or of those they follow. */
export function SocialStatMenu({ state, trigger, user }: SocialStatMenuProps) {
  const menu = useRef<MenuHandle>(null)
  const router = useRouter()
  const { isMobile } = useMedia()
  const { height } = useWindowDimensions()
  if (!user) return null
  const people = user[state] ?? []
  const username = usernameOf(user)

  function seeAll() {
    menu.current?.forceClose()
    router.push({ pathname: '/profile/[username]/social', params: { username, state } })
  }

  return (
    <Menu ref={menu} trigger={trigger} autoClose={false} accessibilityLabel={state}>
      <Menu.Group width={isMobile ? '100%' : 256}>
        <ScrollView style={{ flexGrow: 0, maxHeight: isMobile ? height * 0.7 : 320 }}>
          {people.map(({ id, title, thumbImageUrl }) => (
            <UserListItem key={id} src={thumbImageUrl ?? ''} username={title ?? ''} />
          ))}
          {people.length === 0 && (
            <Center height={80} backgroundColor="$core2">
              <Text>{nobody[state]}</Text>
            </Center>
          )}
        </ScrollView>
        <Menu.Item preventClose onPress={seeAll}>
          See all
        </Menu.Item>
      </Menu.Group>
    </Menu>
  )
}

const user: Fragment<'SocialStatMenuUser'> = gql`
  fragment SocialStatMenuUser on User {
    id
    username
    profile {
      id
      title
    }
    friends {
      id
      shortId
      title
      thumbImageUrl
    }
    followers {
      id
      shortId
      title
      thumbImageUrl
    }
    following {
      id
      shortId
      title
      thumbImageUrl
    }
  }
`
SocialStatMenu.fragments = { user }
