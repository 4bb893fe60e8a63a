/*
 * Keeps scenarios and adventures in a table each, filled at first from the seeds, and finds them
 * by their ids; what is removed moves to a third table that the lookups here don't search.
 */
import { Table } from '../table'
import type { Adventure, Scenario, Story } from './records'
import { firstAdventures, firstScenarios } from './seeds'

export const scenarios = new Table<Scenario>('scenarios', firstScenarios)
export const adventures = new Table<Adventure>('adventures', firstAdventures)

const tables = { adventure: adventures, scenario: scenarios }

export const allStories = (): Story[] => [...scenarios.all(), ...adventures.all()]

/** What its owner deleted for good, so that whoever missed the answer may ask again. */
export const destroyedStories = new Table<Story>('destroyed stories', () => [])

/**
 * contentType picks the table, so it must match the one that the story came from.
 */
export function removeStory(story: Story) {
  tables[story.contentType].remove(story.id)
  destroyedStories.add(story)
}

export const storyNamed = (publicId?: string | null) =>
  scenarios.find((story) => story.publicId === publicId) ??
  adventures.find((story) => story.publicId === publicId)

export const adventureAt = (shortId?: string | null) => adventures.find((story) => story.shortId === shortId)
export const scenarioAt = (shortId?: string | null) => scenarios.find((story) => story.shortId === shortId)
