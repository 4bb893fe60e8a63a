import { gql } from '@apollo/client'

import type { ReadImageActionFragment } from '../../foundation/graphql/operations'
import { Box, Image, useMedia } from '../../kit'

/** A picture that was made for the story, framed. */
export function ReadImage({ action: { imageUrl, imageText } }: { action: ReadImageActionFragment }) {
  const { isMobile, tablet } = useMedia()
  if (!imageUrl) return null

  const alt = imageText ?? ''
  return (
    <Box
      height={320}
      width="100%"
      marginVertical={16}
      borderRadius="$2"
      borderWidth={1}
      borderColor="$coreA1"
      boxShadow="0 8px 24px rgba(0,0,0,0.6)"
      overflow="hidden"
    >
      {tablet && (
        <Image
          key={`behind ${imageUrl}`}
          src={imageUrl.replace('/public', '/blur100')}
          alt={alt}
          opacity={0.1}
          {...fill}
        />
      )}
      <Image key={imageUrl} src={imageUrl} alt={alt} contentFit={isMobile ? 'cover' : 'contain'} {...fill} />
    </Box>
  )
}

const fill = { position: 'absolute', inset: 0 } as const

ReadImage.fragments = {
  action: gql`
    fragment ReadImageAction on Action {
      id
      imageUrl
      imageText
    }
  `,
}
