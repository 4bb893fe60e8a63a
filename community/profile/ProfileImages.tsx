import { useWindowDimensions } from 'react-native'

import {
  Box,
  Center,
  chosen,
  FastList,
  Icon,
  Image,
  LoadingFlame,
  PageTrouble,
  pressByKey,
  useMedia,
} from '../../kit'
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
    <FastList
      // The list doesn't forget the sizes of another layout.
      key={columns}
      data={avatarImages}
      numColumns={columns}
      extraData={image}
      keyExtractor={(entry, index) => `${entry} ${index}`}
      style={style}
      renderItem={({ item }) => (
        <Cell
          entry={item}
          alt={isMobile ? item : 'profile image option'}
          size={isMobile ? width / 2 - 8 : 160}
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
  size: number
  isChosen: boolean
  choose: () => void
}

function Cell({ entry, alt, size, isChosen, choose }: CellProps) {
  return (
    <Box
      height={size}
      margin={2}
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
      {isChosen && (
        <Center
          position="absolute"
          right={8}
          bottom={8}
          width={24}
          height={24}
          borderRadius={12}
          backgroundColor="$primary"
          pointerEvents="none"
        >
          <Icon name="checkmark" extraSmall color="$core0" />
        </Center>
      )}
    </Box>
  )
}
