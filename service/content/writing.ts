/*
 * Creates and changes stories from what an editor sends. Updates look the story up and check its
 * owner, then all three entry points check the rating and type before write changes the record in
 * place, so a refused input leaves nothing behind. Creating adds a blank scenario first and fills
 * it by the same write.
 */
import { now } from '../clock'
import type { Person } from '../foundation/people'
import { refused } from '../graphql/answers'
import { publish } from '../graphql/live'
import { genres } from '../images/landscape/moods'
import { newId } from '../table'
import { cover, ratings, scenario, scenarioTypes } from './records'
import type { Adventure, Details, Scenario, Story } from './records'
import { owns } from './rights'
import { adventureAt, scenarioAt, scenarios } from './stories'

/** What an editor sends. A field that is left out stays as it is, null empties it. */
export interface Writing extends Partial<
  Pick<Adventure, 'title' | 'description' | 'tags' | 'contentRating' | 'allowComments'> &
    Pick<Adventure, 'image' | 'thirdPerson' | 'memory' | 'authorsNote'> &
    Pick<Scenario, 'prompt' | 'type'>
> {
  shortId?: string
  details?: Partial<Details>
}

/**
 * Also the list of fields that null can empty: type, thirdPerson and allowComments aren't in it,
 * so null leaves their old value.
 */
const empty: Writing = {
  title: '',
  description: '',
  prompt: '',
  memory: '',
  authorsNote: '',
  tags: [],
  contentRating: 'Unrated',
  image: undefined,
}

function problemOf({ contentRating, type }: Writing) {
  if (contentRating && !ratings.includes(contentRating)) return `There is no rating "${contentRating}"`
  if (type && !scenarioTypes.includes(type)) return `There is no scenario of the type "${type}"`
}

function write(story: Story, { shortId, details, ...fields }: Writing) {
  for (const [name, value] of Object.entries(fields)) {
    // An editor sends the whole story: a locked rating must not keep the rest from being saved.
    if (name === 'contentRating' && story.contentRatingLockedAt) continue
    if (value !== null) Object.assign(story, { [name]: value })
    else if (name in empty) Object.assign(story, { [name]: empty[name as keyof Writing] })
  }
  // Merged one level deep: new instructions replace the old ones whole, while a storySummary that
  // isn't sent stays.
  story.details = { ...story.details, ...details }
  story.editedAt = now()
}

export function updateAdventure(input: Writing, person: Person) {
  const adventure = adventureAt(input.shortId)
  if (!adventure || !owns(person, adventure)) return refused("This adventure isn't yours")
  const problem = problemOf(input)
  if (problem) return refused(problem)
  write(adventure, input)
  // Comes after write, so that what is published is the adventure as saved.
  publish('memory', adventure.id, adventure)
  return { success: true, message: 'Adventure saved', adventure }
}

export function updateScenario(input: Writing, person: Person) {
  const story = scenarioAt(input.shortId)
  if (!story || !owns(person, story)) return refused("This scenario isn't yours")
  const problem = problemOf(input)
  if (problem) return refused(problem)
  write(story, input)
  return { success: true, message: 'Scenario saved', scenario: story }
}

/** What a story shows until its author chooses: a picture of the genre that its title names, if any. */
function firstCover({ id, title }: Story) {
  const words = title.toLowerCase().match(/[a-z]{4,}/g) ?? []
  // The genre's name must contain a whole word of the title: "Zombie" fits zombies, while "The
  // Fog" has no word of four letters and gets magic-openbook. With several matches the order of
  // genres decides.
  const genre = Object.keys(genres).find((name) => words.some((word) => name.includes(word)))
  return cover(genre ? `${genre}-${id}` : 'magic-openbook')
}

export function createScenario(input: Writing, person: Person) {
  const problem = problemOf(input)
  if (problem) return refused(problem)
  const id = newId('scenario')
  const story = scenarios.add(
    scenario({
      id,
      title: '',
      userId: person.id,
      contentRating: 'Unrated',
      published: false,
      publishedAt: undefined,
      createdAt: now(),
    }),
  )
  write(story, input)
  // Has to follow write, which sets the title that the cover goes by and turns an image of null
  // into undefined.
  story.image ??= firstCover(story)
  return { success: true, message: 'Scenario created', scenario: story }
}
