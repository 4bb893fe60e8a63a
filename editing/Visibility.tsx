import { setStringAsync } from 'expo-clipboard'

import { config } from '../foundation/config/config'
import type { SharedContent } from '../foundation/modals/modalState'
import { pathSegment } from '../foundation/paths/pathSegment'
import { slugify } from '../foundation/paths/slugify'
import { Button, Column, Input, Row, Text, useToastController } from '../kit'

/** Who can find a story, and the link that leads to it. */
export function Visibility({ content }: { content: SharedContent }) {
  const toast = useToastController()
  const contentType = content.contentType ?? content.__typename?.toLowerCase() ?? ''

  if (!content.published && !content.unlisted)
    return <Text>{`Only you can access this ${contentType}.`}</Text>

  const place = [contentType, content.shortId ?? '', slugify(content.title)].map(pathSegment).join('/')
  const link = `${config.QUILLMERE_APP_URL}/${place}`

  async function copy() {
    await setStringAsync(link)
    toast.show('Copied to clipboard')
  }

  return (
    <Column gap="$2">
      {content.unlisted && (
        <Text>{`This ${contentType} is unlisted.\nOnly those with this link can find it.`}</Text>
      )}
      <Row gap="$1">
        <Input flex={1} value={link} readOnly aria-label="Share link" />
        <Button circular theme="primary" aria-label="Copy link" onPress={copy}>
          <Button.Icon name="copy" />
        </Button>
      </Row>
    </Column>
  )
}
