import { now } from '../clock'
import { adventure, player } from '../content/records'
import { adventures } from '../content/stories'
import type { Adventure, Scenario } from '../content/records'
import type { Person } from '../foundation/people'
import { publish } from '../graphql/live'
import { newId } from '../table'
import { actionsOf, addActions } from './storylines'

/** Remembers what somebody plays, so that "continue" leads back to it. */
export function playing(person: Person, { id, players }: Adventure) {
  person.continueAdventureId = id
  person.isFirstAdventure = false
  const player = players.find(({ userId }) => userId === person.id)
  if (player) player.playedAt = now()
}

interface Beginning {
  /** What the player made of the scenario's prompt. */
  opening?: string
  /** The option that they chose. It brings a plot and cards of its own. */
  plot?: Scenario
}

/** A new adventure of this person. */
export function startAdventure(
  scenario: Scenario,
  person: Person,
  { opening = scenario.prompt, plot = scenario }: Beginning = {},
) {
  const id = newId('new-adventure')
  const story = adventures.add(
    adventure({
      id,
      title: scenario.title,
      description: scenario.description,
      genre: plot.genre,
      image: scenario.image,
      tags: scenario.tags,
      contentRating: scenario.contentRating,
      thirdPerson: plot.thirdPerson,
      memory: plot.memory,
      authorsNote: plot.authorsNote,
      details: structuredClone(plot.details),
      storyCards: plot.storyCards.map((card) => ({ ...card, id: `${card.id}-in-${id}` })),
      userId: person.id,
      scenarioId: scenario.id,
      createdAt: now(),
      editedAt: now(),
      players: [player(id, person.id, undefined, now())],
    }),
  )
  if (opening) addActions(story, [{ type: 'story', text: opening }])
  scenario.adventuresPlayed++
  playing(person, story)
  return story
}

/**
 * The person may play on from now; whoever left comes back as who they were. It counts as an edit, since clients list
 * by the last one what somebody played.
 */
export function join(story: Adventure, person: Person) {
  // The times of a story that nobody has opened yet are counted back from its last edit.
  actionsOf(story)
  story.editedAt = now()
  const known = story.players.find(({ userId }) => userId === person.id)
  if (known) known.deletedAt = undefined
  else story.players.push(player(story.id, person.id, undefined, now()))
  playing(person, story)
  publish('players', story.id, story.players)
}

export function leave(story: Adventure, person: Person) {
  const known = story.players.find(({ userId }) => userId === person.id)
  if (known) known.deletedAt = now()
  if (person.continueAdventureId === story.id) person.continueAdventureId = undefined
  publish('players', story.id, story.players)
}
