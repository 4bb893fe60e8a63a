/*
 * Creates the people the service knows and matches a request's token to one of them. The table
 * starts with hand-written people, then authors and readers derived from their lists, and acquaint
 * links them up before the table gets them. All are built by person, which supplies the defaults.
 * personOf then finds a record by its Firebase uid or adds a new one, and completes it once a
 * token brings an email. Usernames and emails can change later, so links between people go by id.
 */
import { ago, now } from '../clock'
import { config } from '../config'
import { accounts } from '../identity/accounts'
import type { Identity } from '../identity/idToken'
import { seededRandom } from '../random'
import { Table } from '../table'
import { acquaint } from './acquaintances'
import { authors } from './authors'
import { readers } from './readers'

export interface Profile {
  id: string
  shortId: string
  title: string
  description?: string
  thumbImageUrl?: string
}

export interface Person {
  id: string
  firebaseUid: string
  email?: string
  /** Since when, in seconds, if it was changed. An older token still names the one before. */
  emailSince?: number
  username?: string
  createdAt: string
  /** When the account was deleted. */
  leftAt?: string
  profile?: Profile
  accessibleFeatures: string[]
  /** Ids of other people. */
  followingIds: string[]
  /** Whom they asked for friendship; friends are those who asked each other. */
  friendedIds: string[]
  blockedIds: string[]
  /**
   * Holds only what the person saved, starting empty; the defaults are not copied in.
   */
  settings: Record<string, unknown>
  credits: number
  scales: number
  /** Id of the adventure last played. */
  continueAdventureId?: string
  isNewUser: boolean
  isFirstAdventure: boolean
  isDeveloper: boolean
  isCurator: boolean
  isInternal: boolean
  isAlpha: boolean
  hasValorn: boolean
  isEligibleForRewards: boolean
  shouldPromptReview: boolean
  shouldPromptTribute: boolean
  promptedToReviewAt?: string
  reviewedAt?: string
}

export const defaultSettings = {
  safeModeSetting: 'moderate',
  safeSearch: true,
  contentRatingPreference: 'Teen',
  contentRatingFilters: ['Everyone', 'Teen'],
  accessibleTextSize: 'default',
  improveTheAi: false,
  longTermMemory: true,
  storySummarization: true,
}

/** A person with an account; `details` names what is special about this one. */
export function person(details: Partial<Person> & Pick<Person, 'id' | 'firebaseUid'>): Person {
  // Details come last and so win over the defaults, even a key given as undefined. The lists and
  // settings are made anew in each call; shared ones would mix people up, since acquaint pushes
  // into followingIds and friendedIds.
  return {
    createdAt: ago({ days: 200 }),
    accessibleFeatures: [],
    followingIds: [],
    friendedIds: [],
    blockedIds: [],
    settings: {},
    credits: 0,
    scales: 0,
    isNewUser: false,
    isFirstAdventure: false,
    isDeveloper: false,
    isCurator: false,
    isInternal: false,
    isAlpha: false,
    hasValorn: true,
    isEligibleForRewards: false,
    shouldPromptReview: false,
    shouldPromptTribute: false,
    ...details,
  }
}

/** Profiles go by the person's username. */
export function profile(id: string, username: string, description?: string, avatar = id): Profile {
  return {
    id: `profile-${id}`,
    shortId: id,
    title: username,
    description,
    thumbImageUrl: `${config.avatarImageUrl}${avatar}/thumb`,
  }
}

/** Some still have an avatar from before the image-delivery service, one of which is lost. */
const oldAvatars = ['avatar12.jpg', 'avatar78_wailing_dead.jpeg', 'avatar111.jpg', 'avatar0.jpg']

/**
 * Turns 'LoudLarry' into loudlarry and 'half_a_moon' into halfamoon, the forms that blockedIds and
 * the friendships use. Names that differ only in case, spaces or signs would get one and the same
 * id, so the lists must not hold such a pair.
 */
const idOf = (username: string) => username.toLowerCase().replace(/[^a-z0-9]/g, '')

const authorPeople = () =>
  authors.map(([username, avatar, description], index) => {
    const id = idOf(username)
    // Seeded by the author's own id. Days are drawn before scales, so swapping those two
    // properties below changes both numbers.
    const random = seededRandom(id)
    const page = profile(id, username, description, `${avatar}-${id}`)
    // Gives a whole index, 0 to 3, only for the authors at 4, 13, 22 and 31. For others it is
    // negative, a fraction or past the end, and reading that from the array gives undefined, so
    // they keep the usual picture: index 5 gives 1/9.
    const oldAvatar = oldAvatars[(index - 4) / 9]
    if (oldAvatar) page.thumbImageUrl = `${config.staticImageHost}/avatars/${oldAvatar}`
    return person({
      id,
      firebaseUid: `firebase-${id}`,
      username,
      profile: page,
      createdAt: ago({ days: random.whole(60, 1400) }),
      scales: random.whole(0, 9000),
    })
  })

const readerPeople = () =>
  readers.map(([username, avatar, description]) => {
    const id = idOf(username)
    const page = profile(id, username, description, `${avatar}-${id}`)
    // Without an avatar the template above has put the word undefined into the picture's path, so
    // the whole address is dropped.
    if (!avatar) page.thumbImageUrl = undefined
    return person({ id, firebaseUid: `firebase-${id}`, username, profile: page, scales: 40 })
  })

/**
 * acquaint tells these apart from the authors and readers by their email and, for quillmere, by
 * id; another entry here with a username but no email would be given random acquaintances.
 */
const firstPeople = (): Person[] => [
  person({
    id: 'mira',
    firebaseUid: accounts.player.uid,
    email: accounts.player.email,
    username: 'MiraOakes',
    profile: profile('mira', 'MiraOakes', 'I collect endings. Mostly unhappy ones, sorry.', 'fox-mira'),
    followingIds: ['wrenfield', 'secondbreakfast', 'juniperb', 'gwenllian'],
    blockedIds: ['loudlarry'],
    credits: 1450,
    scales: 320,
  }),
  person({
    id: 'tobias',
    firebaseUid: accounts.storyteller.uid,
    email: accounts.storyteller.email,
    username: 'tobias.renn',
    profile: profile('tobias', 'tobias.renn', 'Lighthouses, ledgers and ghosts.', 'hood-tobias'),
    createdAt: ago({ days: 640 }),
    followingIds: ['starlingops', 'sablequill', 'idalund', 'nightbusdriver', 'mira'],
    credits: 86,
    scales: 12_750,
    continueAdventureId: 'lighthouse',
    shouldPromptReview: true,
  }),
  person({
    id: 'ines',
    firebaseUid: accounts.developer.uid,
    email: accounts.developer.email,
    username: 'ines',
    profile: profile('ines', 'ines', 'I keep the lamps lit around here.', 'astronaut-ines'),
    createdAt: ago({ days: 1100 }),
    accessibleFeatures: ['dev'],
    credits: 99_000,
    scales: 5_000,
    continueAdventureId: 'salt-road',
    isDeveloper: true,
    isCurator: true,
    isInternal: true,
    isAlpha: true,
  }),
  person({
    id: 'pip',
    firebaseUid: accounts.newcomer.uid,
    email: accounts.newcomer.email,
    username: 'pip',
    profile: profile('pip', 'pip', '', 'owl-pip'),
    createdAt: ago({ hours: 1 }),
    credits: 10,
    isNewUser: true,
    isFirstAdventure: true,
  }),
  person({
    id: 'odile',
    firebaseUid: accounts.compensated.uid,
    email: accounts.compensated.email,
    username: 'odile',
    profile: profile('odile', 'odile', 'I was in the middle of a duel.', 'knight-odile'),
    isEligibleForRewards: true,
  }),
  person({
    id: 'bram',
    firebaseUid: accounts.patron.uid,
    email: accounts.patron.email,
    username: 'bram.velde',
    profile: profile('bram', 'bram.velde', 'Nine hundred nights at the inn.', 'robot-bram'),
    shouldPromptTribute: true,
  }),
  person({
    id: 'juno',
    firebaseUid: accounts.addressee.uid,
    email: accounts.addressee.email,
    username: 'juno',
    profile: profile('juno', 'juno', 'Did I miss anything?', 'cat-juno'),
  }),
  person({
    id: 'quillmere',
    firebaseUid: 'firebase-quillmere',
    username: 'Quillmere',
    profile: profile('quillmere', 'Quillmere', 'News from those who keep the lamps lit.', 'owl-quillmere'),
  }),
  // Plays without an account, and so has no name to show.
  person({ id: 'guest', firebaseUid: 'firebase-guest' }),
  ...authorPeople(),
  ...readerPeople(),
]

/**
 * acquaint looks up the first person of each fixed friendship by id and takes it that they exist,
 * so removing or renaming one of them, such as juniperb, breaks the building of the table.
 */
export const people = new Table<Person>('people', () => acquaint(firstPeople()))

/** By the names they began with: somebody may have changed theirs before the first story is asked for. */
export const firstIds = new Map(firstPeople().map(({ username = '', id }) => [username, id]))

/**
 * Made by the same function as the authors' own ids, so the two match even after an author changes
 * the username.
 */
const authorIds = new Set(authors.map(([username]) => idOf(username)))

/** Those who wrote and played before the service started, whoever has come since. */
export const firstAuthors = () => people.all().filter(({ id }) => authorIds.has(id))

/** At `/profile/edit` people edit their own profile. */
export const reservedNames = ['edit']

function freeUsername(email: string) {
  const name = email.split('@')[0].replace(/[^\w.-]/g, '') || 'reader'
  // Compared in lower case, so Pip counts as taken by pip, though the new name itself keeps its
  // case. With pip taken the loop tries pip2, then pip3; edit becomes edit2.
  const taken = new Set([...reservedNames, ...people.all().map(({ username }) => username?.toLowerCase())])
  let number = 1
  let username = name
  while (taken.has(username.toLowerCase())) username = `${name}${++number}`
  return username
}

/** The record of whoever the token names, made at the first request; registering gives it name and profile. */
export function personOf({ uid, email, issuedAt }: Identity) {
  const known = people.find(({ firebaseUid }) => firebaseUid === uid)
  const found =
    known ??
    people.add(
      person({
        id: `user-${uid}`,
        firebaseUid: uid,
        createdAt: now(),
        isNewUser: true,
        isFirstAdventure: true,
      }),
    )
  // Ends here for a deleted account, as the lines below could give it an email, a username and a
  // profile again.
  if (found.leftAt) return found
  if (email) {
    // With emailSince at 1000, tokens issued at 900 or 1000 leave the email alone and one from
    // 1001 sets it. Without emailSince the bar is zero.
    if (issuedAt > (found.emailSince ?? 0)) found.email = email
    // Comes before the profile, whose title is this username. Both are filled only when missing,
    // so a changed name survives later requests.
    found.username ??= freeUsername(email)
    found.profile ??= profile(found.id, found.username, '')
  }
  return found
}
