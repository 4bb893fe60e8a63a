import { ago } from '../clock'
import { config } from '../config'
import { firstAuthors } from '../foundation/people'
import { seededRandom } from '../random'
import type { Notification } from './notifications'

type Told = Omit<Notification, 'id' | 'type' | 'toUserId'> & { type?: Notification['type'] }

const profile = (username: string) => ({
  type: 'internalLink',
  path: `/profile/${encodeURIComponent(username)}`,
})

/** One of every kind, among them some that lack what others have. */
const toMira: Told[] = [
  {
    fromUserId: 'gwenllian',
    createdAt: ago({ minutes: 12 }),
    details: {
      title: 'Friend request',
      body: 'gwenllian would like to be your friend.',
      onPress: profile('gwenllian'),
    },
  },
  {
    fromUserId: 'quillmere',
    createdAt: ago({ hours: 5 }),
    details: {
      title: 'Read in larger type',
      body: 'Long evening? Press here, and stories are set larger.',
      sort: 1,
      onPress: {
        type: 'settings',
        setting: 'accessibleTextSize',
        value: 'large',
        confirmationMessage: 'Stories are set larger now',
      },
    },
  },
  {
    fromUserId: 'juniperb',
    createdAt: ago({ hours: 20 }),
    details: { title: 'You are friends', body: 'juniper.b said yes.', onPress: profile('juniper.b') },
  },
  {
    fromUserId: 'quillmere',
    createdAt: ago({ days: 2 }),
    seenAt: ago({ days: 1 }),
    details: {
      title: 'The lamps are lit',
      body: 'We have written down what is new this month.',
      onPress: { type: 'externalLink', url: 'https://help.quillmere.test/new' },
    },
  },
  // Whoever sent it has left.
  {
    createdAt: ago({ days: 4 }),
    seenAt: ago({ days: 3 }),
    details: { title: 'A tip', body: 'Somebody left you 5 scales on the way out.' },
  },
  {
    fromUserId: 'guest',
    createdAt: ago({ days: 5 }),
    seenAt: ago({ days: 5 }),
    details: { title: 'A reader', body: 'Somebody without an account read your story to the end.' },
  },
  { fromUserId: 'wickerbasket', createdAt: ago({ days: 6 }), seenAt: ago({ days: 5 }) },
  {
    fromUserId: 'nobodysportrait',
    createdAt: ago({ days: 11 }),
    seenAt: ago({ days: 10 }),
    pressedAt: ago({ days: 10 }),
    details: {
      title: 'New follower',
      body: 'nobodys_portrait follows you now.',
      onPress: profile('nobodys_portrait'),
    },
  },
  {
    fromUserId: 'quillmere',
    createdAt: ago({ days: 130 }),
    seenAt: ago({ days: 129 }),
    details: { title: 'Welcome to Quillmere', body: 'Pick a story. It will wait for you.' },
  },
]

/** Opens them by themselves: two pages, one after the other, then two announcements. */
const toJuno: Told[] = [
  {
    type: 'redirect',
    fromUserId: 'quillmere',
    createdAt: ago({ hours: 1 }),
    details: { sort: 1, action: { type: 'settings', setting: 'accessibleTextSize', value: 'larger' } },
  },
  {
    type: 'redirect',
    fromUserId: 'quillmere',
    createdAt: ago({ hours: 2 }),
    details: { sort: 2, action: { type: 'internalLink', path: '/notifications' } },
  },
  {
    type: 'popup',
    fromUserId: 'quillmere',
    createdAt: ago({ hours: 3 }),
    details: {
      title: 'Longer memories',
      body: 'Storytellers now remember up to twice as much of your story.',
      image: `${config.imageDeliveryUrl}/emblem/public`,
      sort: 1,
      buttonCancelLabel: 'Later',
      buttonConfirm: { label: 'Find a story', type: 'internalLink', path: '/discover' },
    },
  },
  {
    type: 'popup',
    fromUserId: 'quillmere',
    createdAt: ago({ hours: 4 }),
    details: { title: 'Thank you for staying', body: 'That is all. Have a good evening.' },
  },
  // So that the page that opens has something to say.
  {
    fromUserId: 'quillmere',
    createdAt: ago({ hours: 5 }),
    details: { title: 'You missed nothing', body: 'Every story is where you left it.' },
  },
]

/** More than one page of them, nearly all read. */
function toTobias(): Told[] {
  const random = seededRandom('what Tobias was told')
  const known = firstAuthors()
  return Array.from({ length: 64 }, (_, index) => {
    const { id, username = '' } = random.pick(known)
    const days = 0.4 + index * 1.7
    const [title, body] = random.pick([
      ['New follower', `${username} follows you now.`],
      ['A tip', `${username} tipped you ${random.whole(1, 20) * 5} scales.`],
      ['New comment', `${username} wrote something under one of your stories.`],
    ])
    return {
      fromUserId: id,
      createdAt: ago({ days }),
      seenAt: index < 2 ? undefined : ago({ days: days - 0.3 }),
      details: { title, body, onPress: profile(username) },
    }
  })
}

export const firstNotifications = (): Notification[] =>
  Object.entries({ mira: toMira, juno: toJuno, tobias: toTobias() }).flatMap(([toUserId, all]) =>
    all.map((told, index) => ({
      type: 'simple',
      ...told,
      id: `notification-${toUserId}-${index}`,
      toUserId,
    })),
  )
