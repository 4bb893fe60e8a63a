/*
 * Offers the player a choice of opening situations, written by the AI from the world's background,
 * a few random places and the outcome of the last adventure. The answer is read strictly, and its
 * usable pitches are followed by the fixed random start. A failed request or an unreadable answer
 * leaves that fixed start alone, so callers need not handle either.
 */
import { answerText, user, type RunAITask } from '../ai/aiTask'
import { parseStrictJson, readName, readRecord, readRecords, readText, readTexts } from '../ai/answers'
import { getRandomElements } from '../picks'
import type { GameState } from '../records/gameState'
import type { StoryStart } from '../records/story'
import type { WorldState } from '../world/worldState'
import { randomStart, storyStartInstructions } from './legacyInstructions'

/** Situations that the next character may begin in. The last one leaves it to chance, and is always there. */
export async function generateStoryStarts(
  { legacyState, gameSettings }: GameState,
  { worldConfig }: WorldState,
  runAITask: RunAITask,
): Promise<StoryStart[]> {
  const places = getRandomElements(Object.values(worldConfig.locations), 7)
  const placeTexts = places.map(({ name, basicInfo }) => `${name}: ${basicInfo}`)
  try {
    // Without an earlier adventure the two messages about it end after their headings. The closing
    // message is the tag that the instructions want the answer to begin with.
    const answer = await runAITask({
      task: 'generateStoryStarts',
      instructions: storyStartInstructions,
      messages: [
        user(`World Background:\n${worldConfig.storySettings.worldBackground}`),
        user(`World Locations: ${placeTexts.join(', ')}`),
        user(`Last Adventure Summary: ${legacyState?.legacySummary ?? ''}`),
        user(`Last Adventure Consequences: ${legacyState?.consequences.join('\n') ?? ''}`),
        user('<story-starts>'),
      ],
      devMode: gameSettings.devModels,
    })
    return [...readStoryStarts(answerText(answer)), randomStart]
  } catch (error) {
    console.error('Error generating story starts:', error)
    return [randomStart]
  }
}

function readStoryStarts(text: string): StoryStart[] {
  const { storyStarts } = readRecord(parseStrictJson(text))
  // A missing list is an error that the caller catches. An empty list is fine and adds no pitches.
  if (!Array.isArray(storyStarts)) throw new Error('The answer has no story starts')
  return readRecords(storyStarts)
    .map((start) => {
      const storyStart = readText(start.storyStart)
      const firstQuest = readText(start.firstQuest)
      // The pitch serves as description too. Entries lacking a name or a pitch are filtered out
      // below.
      return {
        name: readName(start.name),
        description: storyStart,
        storyStart,
        locations: readTexts(start.locations),
        ...(firstQuest && { firstQuest }),
      }
    })
    .filter(({ name, storyStart }) => name && storyStart)
}
