/** How a story gets another cover: after those that were chosen before, and with a word when it doesn't. */
export const coverChange = (contentType: 'adventure' | 'scenario', shortId: string) => ({
  queue: `cover of ${shortId}`,
  refusal: (reason: string) => reason || `Failed to save ${contentType}`,
  failure: 'Failed to save',
})
