/*
 * Turns typed words into cover pictures without storing any: the words pick genres from a fixed
 * table, and picture ids are then computed for those genres. searchCovers matches the words
 * against the shelves, has picturesOf make the ids, and moves forward the pictures whose scene a
 * word names. An id depends on the genre, its place in genres and an index, so a repeated search
 * gives the same pictures.
 */
import { createHash } from 'node:crypto'
import type { CoverCategory } from '../../images/coverImageCategories'
import { sceneOf, sceneShownBy } from '../images/landscape/landscape'
import { genres } from '../images/landscape/moods'

interface Shelf {
  category: CoverCategory
  /** What people call such pictures. */
  words: string
}

/** Where the picker files the pictures of a genre, and what finds them. */
const shelves: Record<string, Shelf> = {
  animals: { category: 'misc', words: 'animal cat dog fox wolf bird forest tree nature' },
  capes: { category: 'actionAdventure', words: 'hero superhero cape rooftop city night' },
  comedy: { category: 'misc', words: 'comedy funny humor village' },
  crime: { category: 'drama', words: 'crime noir detective city street rain murder' },
  crypts: { category: 'actionAdventure', words: 'crypt dungeon tomb grave graveyard' },
  cyberpunk: { category: 'scifi', words: 'cyberpunk neon city future hacker' },
  fantasy: { category: 'fantasy', words: 'fantasy dragon castle forest mountain quest elf' },
  highschool: { category: 'drama', words: 'school student teen class' },
  historical: { category: 'worlds', words: 'history historical old temple ship sea train' },
  horror: { category: 'horror', words: 'horror haunted house dark blood night ghost' },
  information: { category: 'misc', words: 'library book books guide knowledge' },
  kingdom: { category: 'fantasy', words: 'kingdom king queen castle dragon crown knight medieval' },
  magic: { category: 'fantasy', words: 'magic wizard witch portal spell library tree' },
  multiverse: { category: 'worlds', words: 'multiverse portal world worlds dimension' },
  mystery: { category: 'drama', words: 'mystery detective lighthouse fog train house' },
  mythology: { category: 'fantasy', words: 'myth mythology god temple greek norse sea' },
  ninja: { category: 'actionAdventure', words: 'ninja samurai pagoda japan sword' },
  paranormal: { category: 'horror', words: 'paranormal ghost haunted graveyard vampire' },
  political: { category: 'drama', words: 'politics political president capitol power' },
  postapocalyptic: { category: 'worlds', words: 'apocalypse postapocalyptic ruins wasteland survival' },
  robots: { category: 'scifi', words: 'robot robots mech android giant future' },
  romance: { category: 'drama', words: 'romance love sea village sunset' },
  space: { category: 'scifi', words: 'space planet ship star stars moon alien rocket' },
  war: { category: 'actionAdventure', words: 'war battle soldier ruins army' },
  western: { category: 'actionAdventure', words: 'western cowboy desert town train' },
  wholesome: { category: 'misc', words: 'wholesome cozy cosy village tree snow home' },
  zombies: { category: 'horror', words: 'zombie zombies undead ruins survival' },
}

const EACH = 12

/** Ids that show the genre: their first two digits name it (service/README.md, "Pictures"). */
function picturesOf(genre: string) {
  // The place is the genre's position among the keys of genres, so moving a genre there changes
  // its ids.
  const place = Object.keys(genres).indexOf(genre)
  return Array.from({ length: EACH }, (_, index) => {
    const digits = createHash('sha256').update(`${genre} ${index}`).digest('hex')
    // Steps of 27 keep the remainder by 27 equal to the place, as long as places stay below 27:
    // place 3 gives 3, 30, 57, written 03, 1e, 39. Index 8 starts again at 3, and from there the
    // hash alone tells the pictures apart.
    const first = (place + 27 * (index % 8)).toString(16).padStart(2, '0')
    // Cuts the first 32 digits into the shape of a version 4 UUID; the 13th and 17th give way to
    // the fixed 4 and a.
    return `${first}${digits}`.replace(/^(.{8})(.{4}).(.{3}).(.{3})(.{12}).*/, '$1-$2-4$3-a$4-$5')
  })
}

/** Those that all the words speak of; a word may be only begun. First come those that show what a word names. */
export function searchCovers(search: string) {
  const wanted = search.toLowerCase().split(/\W+/).filter(Boolean)
  // Without this, every() would hold for the empty list and each shelf would match.
  if (wanted.length === 0) return []
  const scenes = wanted.map(sceneOf)
  // A number, so that the sort can subtract. The sort is stable, so ties keep the order of the
  // shelves.
  const isNamed = ({ cloudflareUuid }: { cloudflareUuid: string }) =>
    Number(scenes.includes(sceneShownBy(cloudflareUuid)))
  return Object.entries(shelves)
    .filter(([genre, { words }]) => {
      const known = [genre, ...words.split(' ')]
      // "castle dra" finds fantasy and kingdom, since both know castle and dragon.
      return wanted.every((word) => known.some((one) => one.startsWith(word)))
    })
    .flatMap(([genre, { category }]) =>
      picturesOf(genre).map((cloudflareUuid) => ({ cloudflareUuid, genre: category })),
    )
    .sort((one, other) => isNamed(other) - isNamed(one))
}
