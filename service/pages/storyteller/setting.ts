/**
 * Finds the places and objects that a text mentions by matching it against fixed word lists.
 * `settingIn` runs the same text through `named` once for each list, and `named` joins that list
 * with the shared descriptions into one pattern. `isPlace` uses the place list again to judge a
 * single phrase. No state is kept between calls.
 */
const places =
  'inn|tavern|house|landing|cellar|attic|kitchen|village|town|city|street|crossroads|bridge|forest|wood|valley|mountain|pass|tower|castle|palace|throne room|temple|chapel|church|crypt|tomb|tunnel|mine|shaft|cave|shore|beach|harbour|island|lake|river|desert|farm|field|barn|garden|park|school|classroom|corridor|gym|library|museum|theatre|cinema|shop|market|supermarket|mall|bakery|café|bar|hotel|hospital|ward|office|lab|bank|prison|court|station|platform|train|carriage|ship|deck|boat|bus|lift|roof|rooftop|basement|bunker|vault|camp|trench|fort|wall|observatory|lighthouse|studio|workshop|greenhouse|bathroom|bedroom|tank|hive|nest|pond|den|saloon|ranch|canyon|academy|arena|parliament'

const things =
  'door|window|key|knife|sword|lantern|lamp|candle|bell|clock|watch|map|letter|book|notebook|ledger|photograph|picture|portrait|mirror|box|crate|chest|trunk|suitcase|jar|bottle|cup|bowl|kettle|ring|coin|crown|axe|gun|rifle|revolver|radio|phone|telephone|screen|machine|engine|boiler|helmet|mask|coat|hat|glove|boots|shoe|chair|table|bed|well|gate|sign|statue|stone|rope|bucket|basket|cake|bread|soup|tea|mule|horse|dog|cat|crow|gull|goat|tree|rose|seed|drum|fiddle|piano|camera|tape|badge|ticket|stamp|umbrella|ladder|lever|console|robot|egg|bone|tooth|feather'

const descriptions =
  'red|blue|green|white|black|yellow|grey|silver|golden|brass|iron|wooden|stone|glass|old|small|little|empty|locked|second|third|seventh|ninth|last|crooked|broken|warm|cold'

/** The nouns of the list that the text names, the most frequent first. */
function named(text: string, nouns: string) {
  const counts = new Map<string, number>()
  // An article, at most one description and a whole listed word must follow each other, so "a
  // small green door" isn't found. The lookahead turns down "the door's".
  const found = new RegExp(
    `\\b(?:the|a|an|your|this|that) ((?:(?:${descriptions}) )?(?:${nouns}))\\b(?!['’-])`,
    'gi',
  )
  for (const [, noun] of text.matchAll(found)) {
    // Case and article don't matter to the count, but "door" and "green door" are counted apart.
    counts.set(noun.toLowerCase(), (counts.get(noun.toLowerCase()) ?? 0) + 1)
  }
  // Equal counts stay in the order of first mention, as the map keeps that order and the sort is
  // stable.
  return [...counts].sort(([, one], [, other]) => other - one).map(([noun]) => `the ${noun}`)
}

/** Where a scenario's texts take place, and the things they speak of. */
export const settingIn = (text: string) => ({ places: named(text, places), things: named(text, things) })

/** "the whole room" can be gone to, but not picked up. */
export const isPlace = (thing: string) =>
  new RegExp(` (?:${places}|room|place|area|surroundings|way|path|road|outside|world)$`, 'i').test(thing)
