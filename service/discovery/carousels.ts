/*
 * Describes the rows of stories on the discovery page as data: what each one searches for and how
 * it is shown. No search runs here; the resolver returns these records, and the stories come from
 * separate queries. Several entries say the same thing twice, once in details for the row and once
 * in searchParams for the page behind its heading, so a change to one usually needs the other
 * changed too.
 */
import { Table } from '../table'
import type { SearchInput } from './search'

/**
 * Search and looks are kept apart, so that details can stay close to the input of search().
 */
interface Carousel {
  id: string
  /** What it searches for: fields of the search's input, but for these two. */
  details: Omit<SearchInput, 'timeRange'> & { daysAgo?: number; maxPerUser?: number }
  /**
   * How the row looks, where it stands and how long its stories may be kept.
   */
  display: {
    title: string
    icon?: string
    /**
     * Says where the heading leads, next to the query below.
     */
    path?: string
    /** The query of the page that the heading leads to. */
    searchParams?: string
    /**
     * Text for the end of the row. It can stand without bookendIcon, as "Are you sure?" does, but
     * no entry has the icon without the text.
     */
    bookendMessage?: string
    bookendIcon?: string
    /**
     * The four values match the four search queries of the resolvers. The row of followed people
     * uses noCache, and its stories depend on whom the asking person follows.
     */
    cachingBehavior: 'noCache' | 'oneMinute' | 'oneHour' | 'oneDay'
    /**
     * Lower comes first, and 0 is a real place ("good-reads" has it), so test for undefined and
     * not for truth. "warm-and-slow" has no place in either order.
     */
    displayOrder?: number
    /** Its place for new people, who see no carousel without this field. */
    displayOrderNew?: number | null
  }
}

/**
 * The order of the entries carries no meaning. By displayOrder the first are good-reads 0,
 * talk-of-the-month 10 and people-you-follow 15; by displayOrderNew they are first-steps 5,
 * staff-picks 10 and laughing-on-the-train 20. The gaps leave room to put a row between two
 * others.
 */
export const carousels = new Table<Carousel>('carousels', () => [
  {
    id: 'talk-of-the-month',
    details: { sortOrder: 'popular', daysAgo: 30, limit: 20, maxPerUser: 2 },
    display: {
      title: 'Talk of the month',
      icon: 'compass',
      searchParams: 'sort=popular&timeRange=30',
      cachingBehavior: 'oneHour',
      displayOrder: 10,
      displayOrderNew: 30,
    },
  },
  {
    id: 'staff-picks',
    details: { sortOrder: 'popular', curationTags: ['staff-pick'], limit: 24, maxPerUser: 1 },
    display: {
      title: 'We can’t stop playing these',
      icon: 'heart',
      searchParams: 'sort=popular&curationTags=staff-pick',
      bookendMessage: 'All that our curators love',
      bookendIcon: 'heart',
      cachingBehavior: 'oneDay',
      displayOrder: 20,
      displayOrderNew: 10,
    },
  },
  {
    id: 'people-you-follow',
    details: { sortOrder: 'new', following: true, limit: 15 },
    display: {
      title: 'New from people you follow',
      icon: 'user_follow',
      searchParams: 'sort=new&following=true',
      cachingBehavior: 'noCache',
      displayOrder: 15,
    },
  },
  {
    id: 'warm-and-slow',
    details: { sortOrder: 'popular', tags: ['cozy'], notTags: ['horror'], limit: 16 },
    display: {
      title: 'Warm, slow and smelling of soup',
      icon: 'home',
      searchParams: 'tags=cozy',
      cachingBehavior: 'oneDay',
    },
  },
  {
    id: 'good-reads',
    details: { contentType: 'adventure', sortOrder: 'popular', minTotalVotes: 20, limit: 18, maxPerUser: 2 },
    display: {
      title: 'Curl up and read',
      icon: 'open_book',
      searchParams: 'contentType=adventure&sort=popular',
      bookendMessage: 'More adventures to read',
      bookendIcon: 'open_book',
      cachingBehavior: 'oneHour',
      displayOrder: 0,
      displayOrderNew: 40,
    },
  },
  {
    id: 'ink-still-wet',
    details: { sortOrder: 'new', daysAgo: 7, limit: 20, maxPerUser: 1 },
    display: {
      title: 'The ink is still wet',
      icon: 'pencil',
      searchParams: 'sort=new&timeRange=7',
      cachingBehavior: 'oneMinute',
      displayOrder: 30,
    },
  },
  {
    id: 'hidden-gems',
    details: { curationTags: ['hidden-gem'], sortOrder: 'popular', limit: 15 },
    display: {
      title: 'Hardly anybody knows these',
      icon: 'gem',
      searchParams: 'curationTags=hidden-gem',
      cachingBehavior: 'oneDay',
      displayOrder: 40,
      displayOrderNew: null,
    },
  },
  {
    id: 'first-steps',
    details: { tags: ['guide'], sortOrder: 'popular', limit: 10 },
    display: {
      title: 'Start here',
      icon: 'circle_question',
      searchParams: 'tags=guide',
      bookendMessage: 'More guides',
      cachingBehavior: 'oneDay',
      displayOrder: 90,
      displayOrderNew: 5,
    },
  },
  {
    id: 'lights-out',
    details: { tags: ['horror'], minTotalPlays: 50, sortOrder: 'trending', limit: 18, maxPerUser: 3 },
    display: {
      title: 'Not before bed',
      icon: 'triangle_warn',
      searchParams: 'tags=horror&sort=trending',
      bookendMessage: 'Are you sure?',
      cachingBehavior: 'oneHour',
      displayOrder: 60,
    },
  },
  {
    id: 'laughing-on-the-train',
    details: { tags: ['comedy'], minTotalComments: 1, sortOrder: 'trending', limit: 20, maxPerUser: 2 },
    display: {
      title: 'Made us laugh on the train',
      icon: 'ticket',
      searchParams: 'tags=comedy',
      cachingBehavior: 'oneHour',
      displayOrder: 55,
      displayOrderNew: 20,
    },
  },
  {
    id: 'clever-machinery',
    details: { usesScripts: true, sortOrder: 'popular', limit: 12 },
    display: { title: 'Clever machinery', icon: 'gear', cachingBehavior: 'oneDay', displayOrder: 70 },
  },
])
