import { gql } from '@apollo/client'
import { useApolloClient, useFragment } from '@apollo/client/react'
import { setStringAsync } from 'expo-clipboard'
import type { ReactNode } from 'react'

import { useVisibility } from '../../discovery/actions/useVisibility'
import type { Visibility as VisibilityValue } from '../../discovery/actions/useVisibility'
import { config } from '../../foundation/config/config'
import type { Fragment, VisibilitySearchableFragment } from '../../foundation/graphql/operations'
import { pathSegment } from '../../foundation/paths/pathSegment'
import { slugify } from '../../foundation/paths/slugify'
import { useNotePlace } from '../../foundation/paths/useNotePlace'
import { Button, Column, Icon, Input, Row, Select, Text, useToastController } from '../../kit'
import { finishEditing } from '../../story-record/savers'
import { PublishReady } from './PublishReady'

const VISIBILITY: Fragment<'VisibilitySearchable'> = gql`
  fragment VisibilitySearchable on Searchable {
    unlisted
    isOwner
    ...UseVisibilitySearchable
  }
  ${useVisibility.fragments.searchable}
`

const storyFragment = { fragment: VISIBILITY, fragmentName: 'VisibilitySearchable' }

const choices: { value: VisibilityValue; label: string }[] = [
  { value: 'private', label: 'Private' },
  { value: 'unlisted', label: 'Unlisted' },
  { value: 'public', label: 'Published' },
]

interface VisibilityProps {
  content: VisibilitySearchableFragment
  /** An estimate of what a scenario's plot tells the AI; shown while the scenario is private. */
  plotTokensCount?: number
  /** False for an option of another scenario, which is as visible as that one. */
  standardScenario?: boolean
  hideDetails?: boolean
}

/** Who can find a story, which its owner decides, and the link that leads to it. */
export function Visibility({
  content,
  plotTokensCount,
  standardScenario = true,
  hideDetails = false,
}: VisibilityProps) {
  // Who opened this handed over the record as it was then; the cache has it as it is.
  const { data, complete } = useFragment({ ...storyFragment, from: content })
  const story = complete ? (data as VisibilitySearchableFragment) : content

  const kind = story.__typename.toLowerCase()
  const visibility = story.published ? 'public' : story.unlisted ? 'unlisted' : 'private'
  const isMeasured = kind === 'scenario' && !hideDetails && plotTokensCount !== undefined

  return (
    <Column gap="$2">
      {story.isOwner && standardScenario && <VisibilitySwitch content={story} value={visibility} />}
      {visibility === 'private' && (standardScenario || isMeasured) && (
        <Column borderRadius="$1" backgroundColor="$coreA1">
          {standardScenario && <Note>{`Only you can access this ${kind}`}</Note>}
          {isMeasured && <PublishReady tokens={plotTokensCount} overrideTopBorder={!standardScenario} />}
        </Column>
      )}
      {visibility === 'unlisted' && (
        <Column borderRadius="$1" backgroundColor="$coreA1">
          <Note>{`This ${kind} is unlisted.\nOnly those with this link can find it.`}</Note>
        </Column>
      )}
      {visibility !== 'private' && <ShareLink content={story} />}
    </Column>
  )
}

interface VisibilitySwitchProps {
  content: VisibilitySearchableFragment
  value: VisibilityValue
}

function VisibilitySwitch({ content, value }: VisibilitySwitchProps) {
  const { changeVisibility, isChanging } = useVisibility({ content })
  const { cache } = useApolloClient()
  const notePlace = useNotePlace()

  async function choose(visibility: VisibilityValue) {
    if (visibility !== 'public') return changeVisibility(visibility)
    const isStillThere = notePlace()
    if (!(await finishEditing(content)) || !isStillThere()) return
    // It may have got the title that it needs only now.
    const saved = cache.readFragment({ ...storyFragment, from: content })
    changeVisibility(visibility, saved ?? content)
  }

  return (
    <Select
      items={choices}
      value={value}
      disabled={isChanging}
      onValueChange={(value) => choose(value as VisibilityValue)}
      accessibilityLabel="Visibility"
      accessibilityHint="Choose the visibility of this content"
    />
  )
}

function Note({ children }: { children: ReactNode }) {
  return (
    <Row gap="$2" padding="$2" alignItems="center">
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
    <Row>
      <Input
        flex={1}
        value={link}
        readOnly
        aria-label="Share link"
        borderTopRightRadius={0}
        borderBottomRightRadius={0}
      />
      <Button
        theme="primary"
        aria-label="Copy link"
        borderTopLeftRadius={0}
        borderBottomLeftRadius={0}
        onPress={copy}
      >
        <Button.Icon name="copy" />
      </Button>
    </Row>
  )
}
