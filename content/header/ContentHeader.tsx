import { gql } from '@apollo/client'
import { useWindowDimensions } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'

import { useBookmark } from '../../discovery/actions/useBookmark'
import { useVisibility } from '../../discovery/actions/useVisibility'
import { CardFragments } from '../../discovery/card/CardSearchable'
import { CardMenu } from '../../discovery/menu/CardMenu'
import { Box, Button, Column, Heading, Image, LinearGradient, Row, useMedia } from '../../kit'
import { MobileCoverImage } from '../cover/MobileCoverImage'
import type { PageContent } from '../page/pageContent'
import { useVote } from '../vote/useVote'
import { ContentActions } from './ContentActions'
import { PrimaryButton } from './PrimaryButton'

interface ContentHeaderProps {
  content: PageContent
  /** The cover that the page shows. */
  imageUrl: string
  scrollProgress: SharedValue<number>
}

/** A story's title and cover, and what can be done with it. */
export function ContentHeader(props: ContentHeaderProps) {
  const { isMobile } = useMedia()
  return isMobile ? <PhoneHeader {...props} /> : <WideHeader {...props} />
}

const shownTitle = ({ title }: PageContent) => (title === '' ? 'Untitled' : title)

/** The page's cover shows through its upper part. */
function PhoneHeader({ content, imageUrl, scrollProgress }: ContentHeaderProps) {
  const { height } = useWindowDimensions()
  return (
    <Column width="100%">
      <Column height={320} justifyContent="flex-end" paddingHorizontal="$1" paddingBottom="$3">
        <Heading large numberOfLines={2}>
          {shownTitle(content)}
        </Heading>
      </Column>
      <Column gap="$1" padding="$1" borderRadius="$2" overflow="hidden" backgroundColor="$core0">
        <MobileCoverImage url={imageUrl} scrollProgress={scrollProgress} top={-height / 1.75} left={-8} />
        <PrimaryButton content={content} imageUrl={imageUrl} height="$7" />
        <Row gap="$1">
          <ContentActions content={content} />
        </Row>
      </Column>
    </Column>
  )
}

function WideHeader({ content, imageUrl }: ContentHeaderProps) {
  const { changeVisibility } = useVisibility({ content })
  return (
    <Column width="100%" borderRadius="$2" overflow="hidden">
      <Box height={416} justifyContent="flex-end" overflow="hidden">
        <Image
          src={`${imageUrl}/public`}
          alt="cover image"
          position="absolute"
          width="100%"
          height="120%"
          priority
        />
        <LinearGradient position="absolute" inset={0} colors={['rgba(0,0,0,0.1)', 'rgba(0,0,0,0.8)']} />
        {/* On the heading itself, the room would show the top of a third line. */}
        <Box width="66.7%" padding="$4">
          <Heading extraLarge numberOfLines={2}>
            {shownTitle(content)}
          </Heading>
        </Box>
      </Box>
      <Row gap="$1" padding="$2" backgroundColor="$coreA1" justifyContent="space-between">
        <Row gap="$1" flex={2}>
          <ContentActions content={content} />
          <CardMenu
            content={content}
            context="view"
            autoClose
            changeVisibility={changeVisibility}
            trigger={
              <Button theme="coreA1" flex={1}>
                <Button.Text>More</Button.Text>
                <Button.Icon name="chevron_down" />
              </Button>
            }
          />
        </Row>
        <PrimaryButton content={content} imageUrl={imageUrl} flex={1} />
      </Row>
    </Column>
  )
}

ContentHeader.fragments = {
  searchable: gql`
    fragment ContentHeaderSearchable on Searchable {
      id
      shortId
      title
      isOwner
      image
      contentType
      ... on Adventure {
        userJoined
      }
      ... on Votable {
        ...UseVoteVotable
      }
      ... on Savable {
        ...UseBookmarkSavable
      }
      ...UseVisibilitySearchable
      ...CardSearchable
    }
    ${useVote.fragments.votable}
    ${useBookmark.fragments.savable}
    ${useVisibility.fragments.searchable}
    ${CardFragments.searchable}
  `,
}
