import { avatarCatalogue } from './catalogue'

/** The address, without a variant, of the avatar with this file name; nothing when there is none. */
export function getProfileImage(name?: string | null) {
  const avatar = avatarCatalogue.find(({ profileImage }) => profileImage === name)
  return avatar && avatar.cloudflareUrlBase + avatar.cloudflareUuid
}
