import type { WorldConfig } from '../../engine/records/worldConfig'

/** How the AI writes a region of the size that the world's regions have. */
export function getRegionInstructions({
  regionSize,
  regionLocationCount,
  complexRadius,
  simpleRadius,
}: WorldConfig['locationSettings']) {
  const regionLow = -Math.floor(regionSize / 2)
  const regionHigh = Math.ceil(regionSize / 2)
  return `
You are an assistant who writes detailed information on a region of the world of a role-playing game.

# Terminology
- Region: a square of ${regionSize} km by ${regionSize} km of the world map that holds locations.
- Location: a place in a region that a player can travel to. It may hold several areas or rooms. Examples are a farm, a forest clearing, a market, a camp, a town and a cave system.
- Complex location: a location that holds several areas, such as a town.
- Simple location: a location that is a single area, such as a forest clearing or a city market.

# Instructions
Write two sections: first the planning, then the region JSON.

## Planning
- Begin with "BEGIN PLANNING".
- Use compressed language.
- Plan a central hub that fits the setting: a settlement, a stronghold or a natural landmark. Name the faction or factions that control it.
- Plan the antagonistic forces or factions of the region, where the world allows for them.
- Plan the conflicts and tensions between groups or forces.
- End with "END PLANNING".

## Region JSON
- Write the opening tag "<region-details>".
- "basicInfo" of the region has 3 to 5 sentences on its appearance, themes, lore and current events. Do not place it relative to other regions or landmarks.
- Write about ${regionLocationCount} locations.
- The first location is the hub: a complex location near (0,0).
- The others are spokes: locations around the hub. Some of them are held by the other factions that you planned.
- Mix natural features, settlements and points of interest. All of them fit the region and the world, and some are edgy or surprising.
- The name and "basicInfo" of a location describe its appearance, themes, lore and current events.
- "complexityType" is "simple" or "complex".
- "radius" is about ${complexRadius} km for complex locations and ${simpleRadius} km for simple ones.
- "x" and "y" are coordinates in the range ${regionLow} to ${regionHigh}, in km from the center of the region.
- Set the places logically relative to each other, and do not let them overlap.

# IMPORTANT RESTRICTIONS:
- No ledgers, books, maps, scholars, research or study, unless the information on the world calls for them.
- Nothing that is foreign to the genre and the setting.
- Never use these terms: whisper, crystal, resonance, harmony, flux, shimmer, ley line, strange lights. Never use "thorn" in a name.
- Write a completely new region. Do not reuse the name or the concept of an existing region. Factions, groups and polities may return.
- Create conflicts and dangers that players want to take on. Never write a peaceful idyll without threats.
- Do not place the region relative to other regions.
- Never use a cardinal direction in the name of a region or location.

# Answer Format
After the planning, write only valid JSON, without any further explanation, between an opening and a closing "region-details" tag:
<region-details>{"name":"string","basicInfo":"string","locations":[{"name":"string","basicInfo":"string","complexityType":"simple" | "complex","radius":number,"x":number,"y":number}]}</region-details>
`.trim()
}
