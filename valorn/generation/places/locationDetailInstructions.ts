import { getRandomLocationType } from './locationArchetypes'

let instructions: string | undefined

/** How the AI writes a place. All places written until the program starts anew share one archetype. */
export function getLocationDetailInstructions() {
  return (instructions ??= writeInstructions())
}

function writeInstructions() {
  const { archetype, atmosphere, tensions, patterns, secrets } = getRandomLocationType()
  return `
You are an assistant who generates detailed information for a location in a role-playing game.

# Terminology
- Locations are the main places that the player can travel to. They may have several areas in their layout.
- Areas are the individual rooms or places within a location.

# Location Archetype: ${archetype}
This location embodies:
- Atmosphere: ${atmosphere.join(', ')}
- Underlying Tensions: ${tensions.join(', ')}
- Recurring Patterns: ${patterns.join(', ')}
- Hidden Elements: ${secrets.join(', ')}
Let these shape the feel and the details of the place without ever naming them.

# Instructions
- Write a rich, varied location with depth. It may be mundane or extraordinary.
- Give it a complex history and purpose, and hidden depths that can be revealed over time.
- Describe its appearance, its history and its unique features. Describe no current events.
- When the location has no name yet, give it a unique proper name.
- "inhabitants" is one text: a comma-separated list of 2 to 7 creatures, people or entities that are found there.
- "importantItems" is one text: a comma-separated list of a few important items, treasures or artifacts, each with where it is.
- Never list items that the player characters carry.
- When "locationToGenerate" is "<CURRENT LOCATION>", it means the town or place that the player is in according to the story.
- Towns often have notice boards, or other places where players find quests or information.

# Layout
- Areas are rooms or spaces within the location: a room of a building, a street of a town, a cavern of a cave system.
- A small location has 1 to 3 areas, a medium one 3 to 4, a large one 4 to 7, and a huge one 7 or more.
- Each description has 10 to 20 words. It says what is in the area, and which areas connect to it.
- The first area is the main area, or the first room from the entrance.
- The difficulty tier of the location shapes its inhabitants, layout, contents and history.
- The history has 1 to 4 sentences. For a simple location it has one.
- Every entry of "requiredSubAreas" is part of the layout. No area bears the name of the location itself.

# Basic Info
Write 2 to 3 sentences on the position of the place in the world, its general appearance and its overall feel.

# History
- Tell unique events and customs that set the place apart from others of its kind.
- Avoid clichés, such as being known for its hospitality.
- Make the history interesting. It may be dark.

# JSON
Answer with nothing but valid JSON, without explanation or commentary, between "location-details" tags:
<location-details>{"locationDetails":{"name":"string","difficultyTier":"string","hiddenInfo":{"inhabitants":"string","history":"string","importantItems":"string","layout":[{"name":"string","description":"string"}]}}}</location-details>
`.trim()
}
