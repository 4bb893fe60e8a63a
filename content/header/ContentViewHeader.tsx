import { gql } from '@apollo/client'
import { useRouter } from 'expo-router'
import { useWindowDimensions } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'

import { usePath } from '../../foundation/paths/usePath'
import { useUser } from '../../foundation/user/useUser'
import { Box, Button, Column, Skeleton, useMedia } from '../../kit'
import { CommentBlockedModal } from '../comments/CommentBlockedModal'
import { CommentInput, type BlockedComment } from '../comments/CommentInput'
import { MobileCoverImage } from '../cover/MobileCoverImage'
import { ContentSwitch, type ContentCategory } from '../page/ContentSwitch'
import type { PageContent } from '../page/pageContent'
import { ContentDescription } from './ContentDescription'
import { ContentHeader } from './ContentHeader'
import { ContentStats } from './ContentStats'
import { HideyPrompt } from './HideyPrompt'

type StatePair<Value> = readonly [value: Value, set: (value: Value) => void]

interface ContentViewHeaderProps {
  content: PageContent
  contentCategoryState: StatePair<ContentCategory>
  CommentBlockedModalState: StatePair<boolean>
  blockedComment?: BlockedComment
  /** The cover that the page shows. */
  imageUrl: string
  scrollProgress: SharedValue<number>
  /** False leaves the details out, for a page that is just opening. */
  hasDetails?: boolean
}

/** What stands above each of the page's lists: the story, and the head of the chosen tab. */
export function ContentViewHeader({
  content,
  contentCategoryState: [category, setCategory],
  CommentBlockedModalState: [isBlockedModalOpen, setBlockedModalOpen],
  blockedComment,
  imageUrl,
  scrollProgress,
  hasDetails = true,
}: ContentViewHeaderProps) {
  const { isMobile, tablet } = useMedia()
  const { user } = useUser()
  const cover = { imageUrl, scrollProgress }

  return (
    <Column gap="$1" paddingBottom="$1" $tablet={{ gap: '$3', paddingBottom: '$3' }}>
      {(!isMobile || category === 'details') && <ContentHeader content={content} {...cover} />}
      {content.published && tablet && (
        <ContentSwitch content={content} value={category} setValue={setCategory} />
      )}
      {category === 'details' && hasDetails && <Details content={content} {...cover} />}
      {category === 'comments' && (
        <>
          <CommentBlockedModal open={isBlockedModalOpen} setOpen={setBlockedModalOpen} />
          {user?.username ? <CommentInput content={content} blocked={blockedComment} /> : <SignInToComment />}
        </>
      )}
    </Column>
  )
}

type DetailsProps = Pick<ContentViewHeaderProps, 'content' | 'imageUrl' | 'scrollProgress'>

function Details({ content, imageUrl, scrollProgress }: DetailsProps) {
  const { isMobile } = useMedia()
  const { height } = useWindowDimensions()
  const { published, tags, description } = content

  return (
    <Column gap="$1" $tablet={{ flexDirection: 'row', gap: '$5' }}>
      <Column
        $isMobile={{ overflow: 'hidden', backgroundColor: '$core0', borderRadius: '$2' }}
        $tablet={{ flex: 2, gap: '$3' }}
      >
        {isMobile && <MobileCoverImage url={imageUrl} scrollProgress={scrollProgress} top={-height / 1.4} />}
        <ContentDescription content={content} published={published} tags={tags ?? []}>
          {description || 'No description provided.'}
        </ContentDescription>
        {content.__typename === 'Scenario' &&
          (content.prompt === undefined ? (
            <Box height={208} margin="$2" borderRadius="$1" overflow="hidden">
              <Skeleton />
            </Box>
          ) : (
            <HideyPrompt published={published}>{content.prompt || 'No prompt provided.'}</HideyPrompt>
          ))}
      </Column>
      <Box $isMobile={{ paddingHorizontal: 24 }} $tablet={{ flex: 1 }}>
        <ContentStats content={content} />
      </Box>
    </Column>
  )
}

function SignInToComment() {
  const router = useRouter()
  const redirect = usePath().join('/')
  return (
    <Button
      theme="coreA0"
      height="$12"
      borderRadius="$2"
      borderColor="$coreA2"
      onPress={() => router.push({ pathname: '/signin', params: { redirect } })}
    >
      <Button.Text textTransform="none">Sign in to comment</Button.Text>
    </Button>
  )
}

ContentViewHeader.fragments = {
  searchable: gql`
    fragment ContentViewHeaderSearchable on Searchable {
      id
      published
      description
      tags
      createdAt
      editedAt
      storyCardCount
      contentRating
      ... on Adventure {
        actionCount
        scenario {
          id
          title
          shortId
        }
      }
      ... on Scenario {
        adventuresPlayed
        prompt
      }
      ...ContentHeaderSearchable
      ...ContentSwitchSearchable
      ...ContentDescriptionSearchable
    }
    ${ContentHeader.fragments.searchable}
    ${ContentSwitch.fragments.searchable}
    ${ContentDescription.fragments.searchable}
  `,
}
