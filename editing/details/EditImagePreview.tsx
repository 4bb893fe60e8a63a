import { getImage } from '../../foundation/paths/getImage'
import { Box, Center, Icon, Image, LinearGradient, pressByKey } from '../../kit'

interface EditImagePreviewProps {
  /** The cover's address, without a variant. */
  image?: string | null
  onPress: () => void
}

/** A story's cover at the head of its details, to press for another one. */
export function EditImagePreview({ image, onPress }: EditImagePreviewProps) {
  return (
    <Box
      accessible
      role="button"
      aria-label="Change cover"
      tabIndex={0}
      cursor="pointer"
      width="100%"
      height="$24"
      overflow="hidden"
      borderBottomWidth={1}
      borderColor="$blackA5"
      onPress={onPress}
      onKeyDown={pressByKey}
    >
      <Image
        src={image ? `${image}/public` : getImage('default-cover', 'public')}
        alt="Content Image"
        position="absolute"
        inset={0}
      />
      <LinearGradient colors={['$blackA0', '$blackA3']} position="absolute" inset={0} pointerEvents="none" />
      <Center position="absolute" inset={0} pointerEvents="none">
        <Center width="$6" height="$6" borderRadius="$10" backgroundColor="$blackA6">
          <Icon name="pencil" />
        </Center>
      </Center>
    </Box>
  )
}
