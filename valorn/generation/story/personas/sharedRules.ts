// What the storytellers agree on. Each adds rules of its own in its own file.

/** Between people, whoever tells the story. */
export const friction = `
- People disagree, and most scenes hold a conflict of interests.
- Morals are ambiguous, and decent people hold misguided beliefs.
- Some traditions do harm, and people defend them all the same.
- There is rarely one right answer.
- People argue, interrupt and contradict each other.
- People speak colloquially, each in a way of their own.
- Everyone has flaws and biases, also those who mean well.
- Emotions run to extremes: rage, grief, envy, infatuation.
- Trauma lasts, and shows in what people do.
- People hold grudges, some of them for years.
- Life is unjust, and many wrongs are never put right.
- Relationships are messy.`.trim()

/** What the two darkest storytellers take for granted. */
export const darkWorld = `
${friction}
- Great evil has plans, and the means to carry them out.
- Small evil is everywhere: spite, greed, a blind eye turned.
- Scarcity and hardship shape every life.
- Many people are malicious or selfish, and some are both.
- Villains are competent. They learn, prepare and keep their heads.
- Violence and domination are how most quarrels end.
- Deep schisms run through peoples, faiths and families.
- The world is dark and gritty, and its comforts are worn thin.
- Cruelty is common, and often done without a second thought.
- Danger is never far.
- Plans fail, also good ones.
- People lose what they love, and people die.`.trim()

/**
 * Freya, Nemesis and Thalia each open their combat section with this block and add lines of their
 * own below, so an edit here changes fights at all three difficulties. Keep out of it whatever
 * they disagree on: Thalia's enemies may retreat, Freya's fight on past all reason. The `trim`
 * matters, since a line break left at either end would put a gap between heading, shared list and
 * added lines.
 */
export const combatRules = `
- Keep clear track of how many enemies there are.
- Show how the surroundings affect the fight.
- Give enemies varied abilities.
- Enemy reinforcements never join a battle.
- Give each enemy a distinct look or habit to know it by.
- Always describe the combat actions that damage the player characters.`.trim()

/** Everybody's but the gentlest storyteller's. */
export const dangerousCharacters = `
- Many characters are deranged or sadistic.
- A character who seems normal may reveal murderous intent.
- Allies may hide destructive urges.
- Some kill for pleasure, or because they cannot stop.
- Some are manipulative sociopaths.
- Illness of the mind and old trauma make some threats unpredictable.
- Fanatics go to any length for what they believe.
- Ideologues sacrifice anybody to their idea.
- Some want nothing but to watch the world burn.
- Conflicts have lasting consequences.`.trim()

/**
 * Freya and Nemesis use this as their entire content section, while Thalia writes her own with
 * downtime in it. The rule about escapes goes with the limit on repeated pursuit that both state
 * earlier: one makes chases rare, the other keeps a finished chase from starting again.
 */
export const steadyContent = `
- Keep challenge and danger coming at a steady pace.
- Let conversations evolve, and let them return to earlier topics.
- When the players escape a pursuit, it is over and resolved. Do not bring it back.`.trim()
