/*
 * Fills a table with the promotional banners, which the discovery resolvers hand out as they
 * stand. The rows come from a function, so picture addresses and the link to the inn are worked
 * out when it is called. That link takes both its parts from INN, which keeps the short id and the
 * full id in step.
 */
import { INN } from '../content/nights'
import { cover, shortIdOf } from '../content/records'
import { Table } from '../table'

/**
 * Texts and looks travel with the banner, so a new one needs nothing but another row here.
 */
interface Banner {
  id: string
  bannerName: string
  eyebrow: string
  title: string
  description: string
  callToAction: string
  iconName: string
  /**
   * May be left out, as the banner for the haunted houses does; iconName may not.
   */
  buttonIconName?: string
  /**
   * A path from the root, such as /valorn, when the type is internal, and a full address with its
   * scheme when it is external. The two fields have to be changed together.
   */
  buttonUrl: string
  buttonUrlType: 'internal' | 'external'
  buttonTheme: string
  /**
   * Made by cover() from a slug of words, not written out as an address.
   */
  imageUrl: string
  /**
   * The rows are not listed in this order: they carry 1, 2, 5, 3, 6, 4. The resolver does not sort
   * them either, so the number has to travel with the banner.
   */
  priority: number
  accentColor: string
}

export const banners = new Table<Banner>('banners', () => [
  {
    id: 'banner-valorn',
    bannerName: 'valorn_open',
    eyebrow: 'New mode',
    title: 'Valorn opens its\u00a0gates',
    description: 'Dice, scars and consequences: a role-playing game that remembers what you did last winter.',
    callToAction: 'Enter Valorn',
    iconName: 'sword',
    buttonIconName: 'sword',
    buttonUrl: '/valorn',
    buttonUrlType: 'internal',
    buttonTheme: 'primary',
    imageUrl: cover('fantasy-castle-valorn-gates'),
    priority: 1,
    accentColor: '#f8ae2c',
  },
  {
    id: 'banner-inn',
    bannerName: 'inn_thousand_nights',
    eyebrow: 'From the community',
    title: 'A thousand nights at the inn',
    description:
      'The most-played fire on Quillmere has had its thousandth guest. Your room is the one with the blue door.',
    callToAction: 'Check in',
    iconName: 'home',
    buttonIconName: 'play',
    buttonUrl: `/scenario/${shortIdOf(INN)}/${INN}`,
    buttonUrlType: 'internal',
    buttonTheme: 'primary',
    imageUrl: cover('fantasy-inn-thousand-nights'),
    priority: 2,
    accentColor: '#e98b4a',
  },
  {
    id: 'banner-short-ones',
    bannerName: 'short_story_month',
    eyebrow: 'This month',
    title: 'Say it in a sentence',
    description: 'Thirty days of tiny scenarios. The shortest so far has four words and a moose.',
    callToAction: 'See the newest',
    iconName: 'pencil',
    buttonIconName: 'compass',
    buttonUrl: '/discover?sort=new&timeRange=30',
    buttonUrlType: 'internal',
    buttonTheme: 'primary',
    imageUrl: cover('western-desert-short-ones'),
    priority: 5,
    accentColor: '#d9694f',
  },
  {
    id: 'banner-spooky',
    bannerName: 'lights_out',
    eyebrow: 'After dark',
    title: 'Leave the hall light\u00a0on',
    description:
      'Our curators have picked nine houses that you can enter. They make no promise about the other direction.',
    callToAction: 'Go in',
    iconName: 'home',
    buttonUrl: '/discover?tags=horror&sort=popular',
    buttonUrlType: 'internal',
    buttonTheme: 'primary',
    imageUrl: cover('horror-hauntedHouse-hall-light'),
    priority: 3,
    accentColor: '#a33a3a',
  },
  {
    id: 'banner-help',
    bannerName: 'whats_new',
    eyebrow: 'Release notes',
    title: 'Undo now goes back further',
    description: 'A hundred steps, in fact. We have also fixed the goat.',
    callToAction: "What's new",
    iconName: 'circle_info',
    buttonIconName: 'outbound',
    buttonUrl: 'https://help.quillmere.test/whats-new',
    buttonUrlType: 'external',
    buttonTheme: 'primary',
    imageUrl: cover('space-rocket-release-notes'),
    priority: 6,
    accentColor: '#5fb0c9',
  },
  {
    id: 'banner-together',
    bannerName: 'play_together',
    eyebrow: 'Multiplayer',
    title: 'Bring somebody you almost trust',
    description: 'One story, up to five players, eight letters to let them in.',
    callToAction: 'Find a story',
    iconName: 'group',
    buttonIconName: 'group',
    buttonUrl: '/discover?contentType=adventure&multiplayer=true',
    buttonUrlType: 'internal',
    buttonTheme: 'primary',
    imageUrl: cover('pirate-sea-together'),
    priority: 4,
    accentColor: '#7fc0a0',
  },
])
