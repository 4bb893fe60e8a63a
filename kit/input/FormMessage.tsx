import { useAnnouncement } from '../accessibility/useAnnouncement'
import { Box } from '../layout/Box'
import { ErrorMessage } from './ErrorMessage'

/** What a form says of its last try, and in which look. */
export type Message = readonly [text: string, kind: 'error' | 'warning']

export const noMessage: Message = ['', 'error']

/** A form's message in its place. An empty one shows nothing. Its dark ground keeps it readable over pictures. */
export function FormMessage({ message: [text, kind] }: { message: Message }) {
  useAnnouncement(text)
  if (text === '') return null
  return (
    <Box borderRadius="$1.5" backgroundColor="$core0">
      <ErrorMessage type={kind}>{text}</ErrorMessage>
    </Box>
  )
}
