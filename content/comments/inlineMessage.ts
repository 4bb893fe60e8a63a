/** What a composer or a comment says about its last request. An empty text shows nothing. */
export type InlineMessage = readonly [text: string, kind: 'error' | 'warning']

export const noMessage: InlineMessage = ['', 'error']
