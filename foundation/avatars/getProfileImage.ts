/** The address, without a variant, of the avatar with this file name; nothing when there is none. */
export function getProfileImage(_name?: string | null): string | undefined {
  return undefined
}
