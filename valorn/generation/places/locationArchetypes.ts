/*
 * Holds a fixed table of themes for places and hands out one at random. Each entry describes a
 * theme from four sides, from the mood a visitor senses down to what is kept hidden, and the sides
 * are meant to be used together. The entries speak of moods, habits and conflicts more than of a
 * kind of building, so one theme can suit quite different settings. The table is private to the
 * module, and getRandomLocationType is the way to reach it.
 */
import { pickRandom } from '../../engine/picks'

/** What a place is about, beneath what it looks like. */
interface LocationArchetype {
  /**
   * A label for the theme, not for a type of building: "Living History" could be a castle as well
   * as a village. No code here looks an entry up by it.
   */
  archetype: string
  /**
   * What can be felt on arrival, before anything is explained. "Web of Corruption" has "calculated
   * normalcy" here and keeps its "compromised figures" for the secrets.
   */
  atmosphere: string[]
  /**
   * Pairs of opposites in the form "one vs other", such as "profit vs principle". Keeping the form
   * in new entries keeps both sides of a conflict in view.
   */
  tensions: string[]
  /**
   * Habits and arrangements that can be observed, such as "worn paths" or "status displays". They
   * give the theme visible signs without giving away the secrets.
   */
  patterns: string[]
  /**
   * Kinds of secret and not finished ones: "concealed exits" leaves open where they are and who
   * knows of them.
   */
  secrets: string[]
}

/**
 * The order has no meaning, and a new entry takes part in the draw without further changes.
 * Phrases may recur between entries: "selective access" is a pattern in one and an atmosphere in
 * another, so a phrase does not identify its archetype.
 */
const locationArchetypes: LocationArchetype[] = [
  {
    archetype: 'Web of Corruption',
    atmosphere: ['subtle unease', 'calculated normalcy', 'veiled exchanges'],
    tensions: ['appearance vs reality', 'profit vs principle', 'loyalty vs gain'],
    patterns: ['private conversations', 'unexplained prosperity', 'selective access'],
    secrets: ['hidden connections', 'unofficial arrangements', 'compromised figures'],
  },
  {
    archetype: 'Power Struggle',
    atmosphere: ['underlying tension', 'careful politeness', 'measured words'],
    tensions: ['established vs emerging', 'stability vs change', 'influence vs resistance'],
    patterns: ['group territories', 'social signals', 'status displays'],
    secrets: ['quiet agreements', 'shifting loyalties', 'pressure points'],
  },
  {
    archetype: 'True Believers',
    atmosphere: ['earnest conviction', 'shared customs', 'group identity'],
    tensions: ['tradition vs practicality', 'belief vs doubt', 'unity vs individuality'],
    patterns: ['regular rituals', 'shared spaces', 'ranked positions'],
    secrets: ['private doubts', 'adapted practices', 'hidden costs'],
  },
  {
    archetype: 'Living History',
    atmosphere: ['layered time', 'preserved memories', 'continued use'],
    tensions: ['old ways vs new needs', 'memory vs progress', 'preservation vs adaptation'],
    patterns: ['repurposed spaces', 'maintained traditions', 'generational knowledge'],
    secrets: ['forgotten purposes', 'abandoned sections', 'old stories'],
  },
  {
    archetype: 'Exchange Hub',
    atmosphere: ['bustling activity', 'mixed influences', 'practical energy'],
    tensions: ['competition vs cooperation', 'local vs foreign', 'tradition vs opportunity'],
    patterns: ['meeting points', 'specialized spaces', 'social mixing'],
    secrets: ['insider arrangements', 'unofficial trades', 'valuable information'],
  },
  {
    archetype: 'Knowledge Cache',
    atmosphere: ['accumulated wisdom', 'selective access', 'preserved learning'],
    tensions: ['sharing vs hoarding', 'theory vs practice', 'old knowledge vs new'],
    patterns: ['organized collections', 'study spaces', 'information flow'],
    secrets: ['restricted materials', 'lost techniques', 'hidden archives'],
  },
  {
    archetype: 'Sanctuary',
    atmosphere: ['guarded peace', 'maintained boundaries', 'careful welcome'],
    tensions: ['protection vs isolation', 'safety vs growth', 'trust vs caution'],
    patterns: ['defensive arrangements', 'communal spaces', 'escape routes'],
    secrets: ['emergency provisions', 'hidden defenders', 'concealed exits'],
  },
  {
    archetype: 'Crossroads',
    atmosphere: ['constant movement', 'cultural blending', 'temporary bonds'],
    tensions: ['transient vs permanent', 'exchange vs security', 'opportunity vs risk'],
    patterns: ['marked pathways', 'temporary shelters', 'information exchange'],
    secrets: ['smuggled goods', 'underground networks', "traveler's lore"],
  },
  {
    archetype: 'Time Anchor',
    atmosphere: ['stubborn permanence', 'daily rhythms', 'reliable presence'],
    tensions: ['routine vs change', 'efficiency vs tradition', 'service vs survival'],
    patterns: ['repeated activities', 'worn paths', 'familiar faces'],
    secrets: ['small adaptations', 'quiet innovations', 'personal stories'],
  },
  {
    archetype: 'Gathering Thread',
    atmosphere: ['casual comfort', 'shared moments', 'informal bonds'],
    tensions: ['privacy vs community', 'personal vs shared', 'old ties vs new'],
    patterns: ['natural meeting points', 'exchanged news', 'overlapping lives'],
    secrets: ['unspoken understandings', 'community arrangements', 'mutual support'],
  },
  {
    archetype: 'Quiet Craft',
    atmosphere: ['focused dedication', 'practiced skill', 'absorbed attention'],
    tensions: ['mastery vs practicality', 'quality vs demand', 'technique vs innovation'],
    patterns: ['specialized tools', 'work rhythms', 'material storage'],
    secrets: ['trade secrets', 'personal techniques', 'material sources'],
  },
]

export function getRandomLocationType() {
  // Each call draws anew and nothing is remembered here. A caller that wants several places to
  // share a theme has to keep the result.
  const archetype = pickRandom(locationArchetypes)
  // Emptying the table would lead here, where a clear error replaces a later failure on a missing
  // field. The check also spares callers from handling undefined.
  if (!archetype) throw new Error('No location archetypes defined')
  return archetype
}
