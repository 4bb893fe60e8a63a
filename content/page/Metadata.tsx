/** What web pages tell search engines and previews about a story. The app has no use for it. */
export const Metadata = (_: Record<string, unknown>) => null
