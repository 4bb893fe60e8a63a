import { config } from '../config/config'
import { getProfileImage } from './getProfileImage'

const legacyFolder = `${config.STATIC_IMAGE_HOST}/avatars/`

/**
 * The address of a profile's avatar; old profiles name a file that now lies on the image-delivery service. Empty when
 * it isn't there.
 */
export function profileAvatar(thumbImageUrl: string | null | undefined, variant: string) {
  const fileName = thumbImageUrl?.split(legacyFolder)[1]
  if (!fileName) return thumbImageUrl
  const image = getProfileImage(fileName)
  return image ? `${image}/${variant}` : ''
}
