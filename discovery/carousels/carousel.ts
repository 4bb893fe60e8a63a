/** What a carousel searches for. */
export interface CarouselDetails {
  sortOrder?: string
  /** 0 is all time. */
  daysAgo?: number
  tags?: string[]
  notTags?: string[]
  curationTags?: string[]
  notCurationTags?: string[]
  contentType?: string
  creators?: string
  following?: boolean
  minTotalPlays?: number
  minTotalComments?: number
  minTotalSaves?: number
  minTotalVotes?: number
  usesScripts?: boolean
  limit?: number
  /** The most stories that it shows of one author. */
  maxPerUser?: number
}

/** How a carousel looks, where it stands and where its heading leads. */
export interface CarouselDisplay {
  title?: string
  icon?: string
  path?: string
  /** The query of that path, as "name=value" pairs joined by "&". */
  searchParams?: string
  bookendMessage?: string
  bookendIcon?: string
  /** How old its stories may be: "noCache", "oneMinute", "oneHour" or "oneDay". */
  cachingBehavior?: string
  displayOrder?: number | null
  /** Its place for new people, who see no carousel without this field. */
  displayOrderNew?: number | null
}

/** A row of the home screen, as the service defines it. */
export interface Carousel {
  id: string
  details?: CarouselDetails | null
  display?: CarouselDisplay | null
}
