import { config } from '../config/config'

const numbered = (from: number, to: number, ending: string) =>
  Array.from({ length: to - from + 1 }, (_, index) => `avatar${from + index}.${ending}`)

/** Ends the id of the catalogue's nth picture, and the file names of generated portraits. */
const uuid = (group: string, n: number) => `${group}-0000-4000-8000-${String(n).padStart(12, '0')}`

const portraits = ['w', 's', 's', 'w', 'c', 'e', 'f', 'W', 'Y', 'c', 'S', 'S'].map(
  (letter, index) =>
    `inkwell_Headshot_of_an_illustrated_character_portrait_of_a_${letter}_${uuid('9047a175', index + 1)}.png`,
)

const months = [
  'january',
  'february',
  'march',
  'april',
  'may',
  'june',
  'july',
  'august',
  'september',
  'october',
  'november',
  'december',
]

/** Three for every month from January 2024 to March 2025. */
const rewards = [
  ...months.map((month) => `${month}-2024`),
  ...months.slice(0, 3).map((month) => `${month}-2025`),
].flatMap((month) => [1, 2, 3].map((n) => `${month}-avatar-${n}.png`))

/** An avatar's id comes from its place here: add new names at the end. */
const fileNames = [
  ...numbered(1, 24, 'jpg'),
  ...numbered(25, 25, 'jpeg'),
  ...numbered(27, 78, 'jpeg'),
  ...numbered(81, 104, 'jpeg'),
  ...numbered(105, 111, 'jpg'),
  ...numbered(112, 115, 'jpeg'),
  ...numbered(116, 133, 'png'),
  'avatar76_vampire_man.jpeg',
  'avatar77_vampire_woman.jpeg',
  'avatar78_wailing_dead.jpeg',
  'avatar79_zombie_man.jpeg',
  'avatar80_zombie_woman.jpeg',
  'aicompanion.png',
  'contrib1.jpg',
  'creepy-helmet.jpeg',
  'cyborg.jpg',
  'foxgirl.webp',
  'genius.jpg',
  'pumpkin.jpg',
  'pumpkinhead.jpg',
  'skull.jpg',
  'squibs.jpg',
  'witch.jpg',
  'rowan.jpg',
  ...portraits,
  ...rewards,
]

/** Where the image-delivery service keeps the avatars that profiles and rewards know by file name. */
export const avatarCatalogue = fileNames.map((profileImage, index) => ({
  profileImage,
  cloudflareUuid: uuid('a7a7a700', index + 1),
  cloudflareUrlBase: config.AVATAR_IMAGE_URL,
}))
