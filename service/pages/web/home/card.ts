/*
 * Draws a story in its two sizes: a small card for lists and shelves, and a large hero with a
 * button that leads into play. Both take a `Listed` story and share the cover and the fallback
 * title. Nothing is fetched here.
 */
import { icon, make } from '../dom'
import { link, storyPath } from '../navigate'
import type { Listed } from './stories'

const compact = new Intl.NumberFormat('en', { notation: 'compact' })

/**
 * The plural follows the exact count, not the shortened one: 1 gives "1 play", 0 "0 plays" and
 * 1200 "1.2K plays".
 */
const counted = (count: number, thing: string) => `${compact.format(count)} ${thing}${count === 1 ? '' : 's'}`

/**
 * Comparing with undefined keeps a count of zero visible; facts that weren't delivered leave no
 * stray separator.
 */
const factsOf = ({ adventuresPlayed, actionCount, user }: Listed) =>
  [
    adventuresPlayed !== undefined && counted(adventuresPlayed, 'play'),
    actionCount !== undefined && counted(actionCount, 'step'),
    user?.profile?.title,
  ]
    .filter(Boolean)
    .join(' · ')

const coverOf = ({ image }: Listed, variant: 'thumb' | 'public') =>
  image
    ? make('img', { src: `${image}/${variant}`, alt: '', loading: 'lazy', decoding: 'async' })
    : make('div', { class: 'noCover' })

/** A story in a list; it leads to the story's page. */
export const card = (story: Listed) =>
  link(
    storyPath(story.contentType, story),
    'card',
    coverOf(story, 'thumb'),
    make('strong', {}, story.title || 'Untitled'),
    make('small', {}, factsOf(story)),
  )

/** A titled row that scrolls sideways. */
export const shelf = (title: string, stories: Listed[]) =>
  make(
    'section',
    { class: 'shelf' },
    make('h2', {}, title),
    make('div', { class: 'row' }, ...stories.map(card)),
  )

/**
 * An adventure can be continued just by its owner or somebody who joined. For others the hero
 * shows a book and "Read", though its link is the same.
 */
const isPlayable = ({ contentType, isOwner, userJoined }: Listed) =>
  contentType === 'scenario' || isOwner || Boolean(userJoined)

const playLabel = (story: Listed) =>
  story.contentType === 'scenario' ? 'Play' : isPlayable(story) ? 'Continue' : 'Read'

/** One story, as large as the wish to play it. */
export const hero = (story: Listed, ...above: (string | Node)[]) =>
  make(
    'section',
    { class: 'hero' },
    coverOf(story, 'public'),
    make(
      'div',
      {},
      make('small', {}, ...above),
      make('h1', {}, story.title || 'Untitled'),
      make('p', {}, story.description ?? ''),
      link(
        `${storyPath(story.contentType, story)}/play`,
        'primary',
        icon(isPlayable(story) ? 'play' : 'open_book'),
        playLabel(story),
      ),
    ),
  )
