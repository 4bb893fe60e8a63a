/** What a major event of each kind asks of the story. */
export const consequencePatterns: Record<string, string> = {
  crime: 'This violation of law demands justice from authorities or victims.',
  treachery: 'This betrayal demands a response from those whose trust was broken.',
  sacrilege: 'This offense against sacred values demands atonement or retribution.',
  loseFace: 'This loss of honor demands efforts to restore reputation.',
  causeLossFace: 'This insult to status demands recognition or redress.',
  exposure: 'These revelations demand acknowledgment of uncomfortable truths.',
  corruption: 'This moral compromise demands a choice between principles and power.',
  revolution: 'This challenge to authority demands defense or transformation of the old order.',
  alliance: 'These new loyalties demand proof and test old ones.',
  vendetta: 'This blood debt demands satisfaction through honor or vengeance.',
}

/** The major events that have consequences. */
export const consequenceTypes = Object.keys(consequencePatterns)
