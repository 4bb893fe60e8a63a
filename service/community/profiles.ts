/*
 * Offers the pictures to choose from and changes a person's picture, username and bio. Both
 * changes write straight to the person's own records, and only after their checks have passed, so
 * a refusal leaves everything as it was. Both need a profile, which somebody without an account
 * lacks.
 */
import { config } from '../config'
import { people, reservedNames } from '../foundation/people'
import type { Person } from '../foundation/people'
import { refused } from '../graphql/answers'

/** Some lie where avatars used to lie, and one of those is lost. */
const oldAvatars = ['avatar3.jpg', 'avatar27.jpeg', 'avatar76_vampire_man.jpeg', 'skull.jpg', 'avatar0.jpg']

/**
 * A word may come twice, since its place in the list tells the entries apart: fox gives choice0
 * and choice14. A word put in anywhere but at the end shifts the ids and addresses of those after
 * it.
 */
const kinds =
  'fox wolf cat owl raven hood knight astronaut witch robot plague skull pumpkin reader fox owl raven cat robot'

export const avatars = [
  ...kinds.split(' ').map((kind, index) => {
    // No slash is added after the setting, so its value has to end with one.
    const address = `${config.avatarImageUrl}${kind}-choice-${index}/thumb`
    return {
      id: `avatar-${index}`,
      shortId: `choice${index}`,
      thumbImageUrl: address,
      coverImageUrl: address,
    }
  }),
  ...oldAvatars.map((fileName) => {
    const address = `${config.staticImageHost}/avatars/${fileName}`
    return { id: `avatar-${fileName}`, shortId: fileName, thumbImageUrl: address, coverImageUrl: address }
  }),
  { id: 'avatar-unfinished', shortId: 'unfinished', thumbImageUrl: null, coverImageUrl: null },
]

export function changeAvatar(shortId: string | undefined, { profile }: Person) {
  const avatar = avatars.find((one) => one.shortId === shortId)
  if (!profile) return refused('Create an account to choose a picture')
  // Refuses an unknown shortId as well as the unfinished entry, which is listed but has no image.
  if (!avatar?.coverImageUrl) return refused('There is no such picture')
  // The profile keeps the address, not the choice, so an entry can leave the list without changing
  // the profiles that use it.
  profile.thumbImageUrl = avatar.coverImageUrl
  return { success: true, message: 'Picture changed', profile }
}

/** Names that would pass for somebody else's, or whose address another page has. */
const isTaken = (name: string, person: Person) =>
  reservedNames.includes(name.toLowerCase()) ||
  people.all().some((other) => other !== person && other.username?.toLowerCase() === name.toLowerCase())

export function changeProfile(
  { username = '', bio = '' }: { username?: string; bio?: string },
  person: Person,
) {
  // The length limits and the search for the same name see the trimmed name, which is also the one
  // stored.
  const name = username.trim()
  if (!person.profile) return { code: '401', ...refused('Create an account first') }
  if (name.length < 3) return { code: '400', ...refused('A username takes at least 3 characters') }
  if (name.length > 30) return { code: '400', ...refused('That username is too long') }
  // The person's own name doesn't count as taken, so they may change its capitals or save the bio
  // alone.
  if (isTaken(name, person)) return { code: '409', ...refused('That username is taken') }
  if (bio.length > 160) return { code: '400', ...refused('That bio is too long') }
  person.username = name
  // The title repeats the username, so the two have to change together. An omitted bio doesn't
  // keep the old description.
  Object.assign(person.profile, { title: name, description: bio })
  return { code: '200', success: true, message: 'Profile updated', profile: person.profile }
}
