import { ErrorMessage } from './ErrorMessage'

/** What a form says of its last try, and in which look. */
export type Message = readonly [text: string, kind: 'error' | 'warning']

export const noMessage: Message = ['', 'error']

/** A form's message in its place. An empty one shows nothing. */
export function FormMessage({ message: [text, kind] }: { message: Message }) {
  return text !== '' && <ErrorMessage type={kind}>{text}</ErrorMessage>
}
