/** What people hear when a story doesn't get its new cover. */
export const saveFailure = (contentType: 'adventure' | 'scenario') => ({
  refusal: (reason: string) => reason || `Failed to save ${contentType}`,
  failure: 'Failed to save',
})
