import { gql } from '@apollo/client'
import { useFragment } from '@apollo/client/react'
import { setStringAsync } from 'expo-clipboard'

import { useVisibility } from '../discovery/actions/useVisibility'
import type { Visibility as VisibilityValue } from '../discovery/actions/useVisibility'
import { config } from '../foundation/config/config'
import type { VisibilitySearchableFragment } from '../foundation/graphql/operations'
import { pathSegment } from '../foundation/paths/pathSegment'
import { slugify } from '../foundation/paths/slugify'
import { Button, Column, Icon, Input, Row, Select, Text, useToastController } from '../kit'

const VisibilityFragments = {
  searchable: gql`
    fragment VisibilitySearchable on Searchable {
      unlisted
      isOwner
      ...UseVisibilitySearchable
    }
    ${useVisibility.fragments.searchable}
  `,
}

const choices: { value: VisibilityValue; label: string }[] = [
  { value: 'private', label: 'Private' },
  { value: 'unlisted', label: 'Unlisted' },
  { value: 'public', label: 'Published' },
]

/** Who can find a story, which its owner decides, and the link that leads to it. */
export function Visibility({ content }: { content: VisibilitySearchableFragment }) {
  // Who opened this handed over the record as it was then; the cache has it as it is.
  const { data, complete } = useFragment({
    fragment: VisibilityFragments.searchable,
    fragmentName: 'VisibilitySearchable',
    from: content,
  })
  const story = complete ? (data as VisibilitySearchableFragment) : content
  const { changeVisibility } = useVisibility({ content: story })

  const kind = story.__typename.toLowerCase()
  const visibility = story.published ? 'public' : story.unlisted ? 'unlisted' : 'private'

  return (
    <Column gap="$2">
      {story.isOwner && (
        <Select
          items={choices}
          value={visibility}
          onValueChange={(value) => changeVisibility(value as VisibilityValue)}
          accessibilityLabel="Visibility"
          accessibilityHint="Choose the visibility of this content"
        />
      )}
      {visibility === 'private' && <Note>{`Only you can access this ${kind}`}</Note>}
      {visibility === 'unlisted' && (
        <Note>{`This ${kind} is unlisted.\nOnly those with this link can find it.`}</Note>
      )}
      {visibility !== 'private' && <ShareLink content={story} />}
    </Column>
  )
}

function Note({ children }: { children: string }) {
  return (
    <Row gap="$2" padding="$2" alignItems="center" borderRadius="$1" backgroundColor="$coreA1">
      <Icon name="lock" />
      <Text flexShrink={1}>{children}</Text>
    </Row>
  )
}

function ShareLink({ content }: { content: VisibilitySearchableFragment }) {
  const toast = useToastController()
  const place = [content.contentType ?? '', content.shortId ?? '', slugify(content.title)]
  const link = `${config.QUILLMERE_APP_URL}/${place.map(pathSegment).join('/')}`

  async function copy() {
    await setStringAsync(link)
    toast.show('Copied to clipboard')
  }

  return (
    <Row gap="$1">
      <Input flex={1} value={link} readOnly aria-label="Share link" />
      <Button circular theme="primary" aria-label="Copy link" onPress={copy}>
        <Button.Icon name="copy" />
      </Button>
    </Row>
  )
}
