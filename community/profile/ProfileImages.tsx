import { FlatList, useWindowDimensions } from 'react-native'

import { Box, CheckMark, chosen, Image, LoadingFlame, PageTrouble, pressByKey, useMedia } from '../../kit'
import { entryOf, pictureOf, useAvatars } from './useAvatars'
import type { Avatar } from './useAvatars'

interface ProfileImagesProps {
  /** The chosen entry, empty for none, and its setter. */
  imageState: readonly [string, (entry: string) => void]
  setSelectedAvatar: (avatar: Avatar) => void
  style?: { paddingTop?: number; paddingBottom?: number; paddingHorizontal?: number }
}

/** The pictures to choose from, of which one is chosen. */
export function ProfileImages({
  imageState: [image, setImage],
  setSelectedAvatar,
  style,
}: ProfileImagesProps) {
  const { isMobile } = useMedia()
  const { width } = useWindowDimensions()
  const { avatars, avatarImages, loading, error, refetch } = useAvatars()
  if (loading) return <LoadingFlame mih={320} />
  if (error) {
    return (
      <PageTrouble title="The pictures couldn't be loaded" retry={() => void refetch().catch(() => {})} />
    )
  }

  function choose(entry: string) {
    setImage(entry)
    const avatar = avatars.find((one) => entryOf(one) === entry)
    if (avatar) setSelectedAvatar(avatar)
  }

  const columns = isMobile ? 2 : 3
  return (
    // It grows with the dialog around it, which a recycling list measures before it has opened.
    <FlatList
      key={columns}
      data={avatarImages}
      numColumns={columns}
      extraData={image}
      keyExtractor={(entry, index) => `${entry} ${index}`}
      contentContainerStyle={style}
      removeClippedSubviews
      renderItem={({ item }) => (
        <Cell
          entry={item}
          alt={isMobile ? item : 'profile image option'}
          columns={columns}
          height={isMobile ? width / 2 - 8 : 160}
          isChosen={item === image}
          choose={() => choose(item)}
        />
      )}
    />
  )
}

interface CellProps {
  entry: string
  alt: string
  columns: number
  height: number
  isChosen: boolean
  choose: () => void
}

function Cell({ entry, alt, columns, height, isChosen, choose }: CellProps) {
  return (
    <Box width={`${100 / columns}%`} height={height} padding={2}>
      <Box
        flex={1}
        role="button"
        aria-label={alt}
        {...chosen(isChosen)}
        tabIndex={0}
        cursor="pointer"
        borderRadius="$1"
        borderWidth={2}
        borderColor={isChosen ? '$primary' : 'transparent'}
        overflow="hidden"
        onPress={choose}
        onKeyDown={pressByKey}
      >
        <Image src={pictureOf(entry)} alt="" width="100%" height="100%" pointerEvents="none" />
        {isChosen && <CheckMark position="absolute" right={8} bottom={8} />}
      </Box>
    </Box>
  )
}
