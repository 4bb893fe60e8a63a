/** People who play and read, each there for a case of their own: name, avatar (none for some) and what they say. */
export const readers: [username: string, avatar: string | undefined, description: string | undefined][] = [
  ['50% off', 'pumpkin', 'Half price, all year. Ask me about the other half.'],
  ['nobodys_portrait', undefined, 'I blinked.'],
  ['LoudLarry', 'skull', 'FIRST!!! also second'],
  ['ferry terminal 9', 'hood', undefined],
  ['wickerbasket', 'cat', 'Here for the comments.'],
  ['onion/dome', 'owl', 'Mostly layers.'],
  ['half_a_moon', 'raven', 'Reading by what is left.'],
]
