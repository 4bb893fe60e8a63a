import { gql } from '@apollo/client'
import { useRouter } from 'expo-router'

import { profileAvatar } from '../../foundation/avatars/profileAvatar'
import { navigateToProfile } from '../../foundation/paths/navigateToProfile'
import { Avatar, Button, canBeSelected, Column, Heading, hint, Icon, Paragraph, Row, Text } from '../../kit'
import type { PageContent } from '../page/pageContent'

interface ContentDescriptionProps {
  content: PageContent
  published: boolean
  tags: readonly string[]
  /** The description. */
  children: string
}

/** Who wrote a story, what it is about and where else to find its like. */
export function ContentDescription({ content, published, tags, children }: ContentDescriptionProps) {
  const router = useRouter()
  return (
    <Column gap="$2.5" padding="$2" $tablet={{ paddingHorizontal: 0 }} alignItems="flex-start">
      {published ? <Author user={content.user} /> : <VisibilityBadge isUnlisted={content.unlisted} />}
      <Paragraph large {...canBeSelected} maxWidth="100%">
        {children}
      </Paragraph>
      {tags.length > 0 && (
        <Row flexWrap="wrap" gap="$1" maxWidth="100%">
          {tags.map((tag) => (
            <Button
              key={tag}
              theme="coreA1"
              height="$4"
              maxWidth="100%"
              borderRadius="$64"
              onPress={() => router.push({ pathname: '/search', params: { tags: tag } })}
            >
              <Button.Text textTransform="none" flexShrink={1} numberOfLines={1}>
                #{tag}
              </Button.Text>
            </Button>
          ))}
        </Row>
      )}
    </Column>
  )
}

function Author({ user }: Pick<PageContent, 'user'>) {
  const router = useRouter()
  const { title, thumbImageUrl } = user?.profile ?? {}
  return (
    <Button
      theme="coreA0"
      height="$6"
      maxWidth="100%"
      borderRadius="$64"
      borderColor="$coreA2"
      paddingLeft="$0.5"
      gap="$1.5"
      aria-label={`Author: ${title ?? 'Unknown'}`}
      {...hint("Tap to go to the Author's profile")}
      onPress={() => router.push(navigateToProfile({ username: title }))}
    >
      <Avatar src={profileAvatar(thumbImageUrl, 'public') ?? ''} />
      <Heading extraSmall inRow flexShrink={1} numberOfLines={1}>
        {title}
      </Heading>
      <Button.Icon name="chevron_right" color="$coreA8" />
    </Button>
  )
}

function VisibilityBadge({ isUnlisted }: { isUnlisted: boolean }) {
  return (
    <Row
      gap="$1"
      alignItems="center"
      paddingHorizontal="$1.5"
      height="$4"
      borderRadius="$64"
      backgroundColor="$coreA1"
    >
      <Icon name="lock" color="$coreA8" />
      <Text label margin={0}>
        {isUnlisted ? 'unlisted' : 'private'}
      </Text>
    </Row>
  )
}

ContentDescription.fragments = {
  searchable: gql`
    fragment ContentDescriptionSearchable on Searchable {
      id
      published
      unlisted
      user {
        id
        profile {
          id
          title
          thumbImageUrl
        }
      }
    }
  `,
}
