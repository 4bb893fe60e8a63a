/*
 * Runs a timer that lets the first authors follow people who have the client open, or comment on
 * their stories. Each round asks peopleAround for those people and acts through follow and
 * createComment, so the checks and notifications there apply here too.
 */
import { createComment } from '../content/comments'
import { owns } from '../content/rights'
import { allStories } from '../content/stories'
import { firstAuthors } from '../foundation/people'
import { seededRandom } from '../random'
import { peopleAround } from './notifications'
import { follow, isBlocked } from './relations'

const PAUSE = 100_000
const remarks = [
  'I read this twice and then once more on the bus.',
  'The ending? THE ENDING??',
  'Stole an hour of my sleep. Worth it.',
  'My cat walked over the keyboard and it still went well.',
]

/** Lets somebody follow or comment now and then, for whoever has the client open. */
export function startLife() {
  const random = seededRandom('what happens today')

  function happen() {
    for (const person of peopleAround()) {
      const strangers = firstAuthors().filter((other) => !isBlocked(person, other))
      const newFollower = strangers.find(({ followingIds }) => !followingIds.includes(person.id))
      const stories = allStories().filter((story) => story.published && owns(person, story))
      // A comment needs a published story of the person's. When a newFollower is at hand as well,
      // chance decides between the two; with neither, nothing happens to this person in this
      // round.
      if (stories.length > 0 && (random.chance(0.5) || !newFollower)) {
        const { publicId } = random.pick(stories)
        createComment({ publicId, commentText: random.pick(remarks) }, random.pick(strangers))
      } else if (newFollower) follow(newFollower, person)
    }
  }
  // Without unref the timer would keep the process running by itself.
  setInterval(happen, PAUSE).unref()
}
