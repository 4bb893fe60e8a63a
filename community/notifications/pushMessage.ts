export interface PushMessage {
  id: string
  title: string | null
  /** "screen" names a page of the app, "key" the message where it has no title. */
  data: Record<string, unknown>
}
