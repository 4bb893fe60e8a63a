export type SafeMode = 'safe' | 'moderate' | 'mature'

/** What each safety mode does to the stories that the AI writes, from the strictest on. */
export const safeModeOptions: { mode: SafeMode; description: string }[] = [
  { mode: 'safe', description: 'Prevents sexual, hateful, violent, or triggering content' },
  { mode: 'moderate', description: 'Limits explicit sexual content, hate, or self-harm' },
  { mode: 'mature', description: 'Mature, violent, or triggering content is not limited.' },
]
