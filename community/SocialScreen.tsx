import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useEffect, useRef, useState } from 'react'
import type Animated from 'react-native-reanimated'

import type { Operation } from '../foundation/graphql/operations'
import { PageWrapper } from '../foundation/navigation/PageWrapper'
import { useLeavePage } from '../foundation/paths/useLeavePage'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { useUser } from '../foundation/user/useUser'
import {
  Box,
  Button,
  Center,
  Column,
  formatNumber,
  PageTrouble,
  PillSwitch,
  Row,
  Text,
  useMedia,
} from '../kit'
import { ProfileLoadingSkeleton } from './profile/ProfileLoadingSkeleton'
import { nobody, type SocialState } from './profile/SocialStatMenu'
import { UserListItem } from './profile/UserListItem'
import { ProfileBlockedModal } from './relations/ProfileBlockedModal'

const GET_USER: Operation<'SocialScreenGetUser'> = gql`
  query SocialScreenGetUser($username: String, $limit: Int, $offset: Int) {
    user(username: $username) {
      id
      username
      isCurrentUser
      isBlockedByCurrentUser
      friendCount
      followingCount
      followersCount
      profile {
        id
        title
        thumbImageUrl
      }
      friends(limit: $limit, offset: $offset) {
        id
        shortId
        title
        thumbImageUrl
      }
      followers(limit: $limit, offset: $offset) {
        id
        shortId
        title
        thumbImageUrl
      }
      following(limit: $limit, offset: $offset) {
        id
        shortId
        title
        thumbImageUrl
      }
    }
  }
`

const notLoaded = "These people couldn't be loaded"

/** How many people the service puts on a page. */
const PAGE_SIZE = 20

const lists = {
  followers: { title: 'Followers', count: 'followersCount' },
  following: { title: 'Following', count: 'followingCount' },
  friends: { title: 'Friends', count: 'friendCount' },
} as const
const states = Object.keys(lists) as SocialState[]

/** Everybody who follows somebody, whom they follow, or who is their friend. Phones have the way back in their bar. */
export function SocialScreen() {
  const params = useRouteParams<'username' | 'state'>()
  const { user: viewer, refetch: refetchViewer } = useUser()
  const leave = useLeavePage()
  const { isMobile } = useMedia()
  const [state, setState] = useState(() => states.find((known) => known === params.state) ?? 'followers')
  const [offset, setOffset] = useState(0)
  const username = params.username || viewer?.username
  const { data, previousData, loading, error, refetch } = useQuery(GET_USER, {
    variables: offset ? { username, offset } : { username },
    fetchPolicy: 'cache-and-network',
    nextFetchPolicy: 'cache-first',
  })
  const user = (data ?? previousData)?.user
  const people = user?.[state] ?? []
  const isLast = people.length < PAGE_SIZE
  const hasFailed = error !== undefined && !data

  // A new page is read from its top, also by whoever pressed "Next" at the end of the last one.
  const scrollView = useRef<Animated.ScrollView>(null)
  const shownPage = useRef(offset)
  const isShown = data !== undefined || error !== undefined
  useEffect(() => {
    if (!isShown || shownPage.current === offset) return
    shownPage.current = offset
    scrollView.current?.scrollTo({ y: 0, animated: false })
  }, [isShown, offset])

  const [isUnblockOpen, setUnblockOpen] = useState(true)
  const retry = () => void refetch().catch(() => {})

  if (!user && !loading) {
    return (
      <PageTrouble
        title={error ? notLoaded : `Nobody here is called ${username}`}
        reason={error ? undefined : 'They may have changed their name, or left.'}
        retry={retry}
        leave={leave}
      />
    )
  }
  if (!user || user.isBlockedByCurrentUser) {
    return (
      <>
        <ProfileLoadingSkeleton />
        {user && (
          <ProfileBlockedModal
            open={isUnblockOpen}
            setOpen={setUnblockOpen}
            user={user}
            refetch={refetchViewer}
          />
        )}
      </>
    )
  }

  function show(next: SocialState) {
    setState(next)
    setOffset(0)
  }

  return (
    <PageWrapper title={lists[state].title} size="$tablet" scrollView={scrollView}>
      <Column gap="$3" paddingBottom="$8">
        {!isMobile && (
          <Row>
            <Button theme="coreA1" aria-label="back" onPress={leave}>
              <Button.Icon name="arrow_left" />
              <Button.Text>Back</Button.Text>
            </Button>
          </Row>
        )}
        <PillSwitch>
          {states.map((known) => (
            <PillSwitch.Pill
              key={known}
              label={lists[known].title}
              value={formatNumber(user[lists[known].count])}
              isActive={known === state}
              onPress={() => show(known)}
            />
          ))}
        </PillSwitch>
        {hasFailed ? (
          <PageTrouble title={notLoaded} retry={retry} />
        ) : (
          <Column gap={1} borderRadius="$2" overflow="hidden">
            {people.map(({ id, title, thumbImageUrl }) => (
              <UserListItem key={id} large src={thumbImageUrl ?? ''} username={title ?? ''} />
            ))}
            {people.length === 0 && offset === 0 && (
              <Center height={80} backgroundColor="$core2">
                <Text>{nobody[state]}</Text>
              </Center>
            )}
          </Column>
        )}
        <Row justifyContent="space-between">
          {offset > 0 ? (
            <Button theme="coreA1" aria-label="Previous" onPress={() => setOffset(offset - PAGE_SIZE)}>
              <Button.Icon name="arrow_left" />
              <Button.Text>Previous</Button.Text>
            </Button>
          ) : (
            <Box />
          )}
          {!isLast && !hasFailed && (
            <Button theme="coreA1" disabled={!data} onPress={() => setOffset(offset + PAGE_SIZE)}>
              <Button.Text>Next</Button.Text>
              <Button.Icon name="arrow_right" />
            </Button>
          )}
        </Row>
      </Column>
    </PageWrapper>
  )
}
