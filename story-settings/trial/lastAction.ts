const section = (type: string, text: string, usedTokenCount: number, totalTokenCount = usedTokenCount) => ({
  type,
  text,
  usedTokenCount,
  totalTokenCount,
})

/** What the play page keeps of the AI's context after an action. */
export const lastAction = {
  contextSections: [
    section('instructions', 'You tell a story to one listener, who plays its hero.', 212),
    section('plotEssentials', 'You keep the light on Harrow Rock, alone since the autumn.', 64),
    section('storySummary', 'A boat came in without a crew. Its log ends on a date next week.', 118, 160),
    {
      ...section('storyCard', 'The Meridian: a mail boat, lost with all hands in 1911.', 48),
      title: 'The Meridian',
      key: 'Meridian, mail boat',
    },
    section('memory', 'The lamp went out by itself on the third night.', 36),
    section('backHistory', 'You climb the last turn of the stair. The lamp room is warm.', 640, 2280),
    section('authorsNote', 'Quiet dread. Nobody raises their voice.', 22),
    section('frontHistory', 'Somebody has trimmed the wick.', 31),
  ],
  versionInfo: { maxContextTokens: 2000, engineTitle: 'Old Barnaby' },
  percentageUsed: 38,
  historyActionIds: ['101', '102', '103'],
  historyOnly: false,
  logId: 'log-4711',
  memories: [
    {
      actionIds: ['88'],
      relevance: 0.91,
      included: true,
      spaceBefore: 2,
      text: 'The lamp went out by itself.',
    },
    { actionIds: ['92'], relevance: 0.4, included: false, spaceBefore: 1, text: 'You wrote to your sister.' },
  ],
  numMemoriesStored: 12,
  memoryLimit: 50,
  approximateAdventureTokens: 5200,
}
