import type { ProfileHeaderUserFragment } from '../../foundation/graphql/operations'
import { Button, Text } from '../../kit'
import type { GetProps } from '../../kit'
import { SocialStatMenu } from './SocialStatMenu'

interface SocialCountsProps extends Omit<GetProps<typeof Button>, 'children'> {
  user: ProfileHeaderUserFragment
}

/** How many follow somebody, are followed and are friends, each with the list behind it. */
export function SocialCounts({ user, ...button }: SocialCountsProps) {
  const counts = [
    ['followers', user.followersCount],
    ['following', user.followingCount],
    ['friends', user.friendCount],
  ] as const
  return counts.map(([state, count]) => (
    <SocialStatMenu
      key={state}
      state={state}
      user={user}
      trigger={
        <Button theme="coreA0" paddingHorizontal="$1" {...button}>
          <Text small numberOfLines={1}>
            {count ?? 0} {state}
          </Text>
        </Button>
      }
    />
  ))
}
