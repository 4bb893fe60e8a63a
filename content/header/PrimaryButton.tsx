import { useRouter } from 'expo-router'

import { navigateToGameplay } from '../../foundation/paths/navigateToGameplay'
import { navigateToRead } from '../../foundation/paths/navigateToRead'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Button, type GetProps } from '../../kit'
import type { PageContent } from '../page/pageContent'
import { primaryAction } from './primaryAction'

interface PrimaryButtonProps extends Omit<GetProps<typeof Button>, 'content'> {
  content: PageContent
  /** The cover that the page shows. */
  imageUrl: string
}

/** Plays, continues or reads the story. */
export function PrimaryButton({ content, imageUrl, ...button }: PrimaryButtonProps) {
  const router = useRouter()
  const { sendUserEvent } = useEvents()
  const { label, icon, eventName } = primaryAction(content)
  const { contentType, shortId, title, image } = content

  function open() {
    if (!eventName) {
      router.push(
        navigateToRead({
          contentType: 'adventure',
          shortId,
          title: title || 'Untitled',
          imageUrl: image ?? '',
        }),
      )
      return
    }
    sendUserEvent({ eventName, eventVariation: contentType })
    router.push(navigateToGameplay({ contentType, shortId, title: title ?? undefined, imageUrl }))
  }

  return (
    <Button theme="primary" aria-label={label} onPress={open} {...button}>
      <Button.Icon name={icon} large />
      <Button.Text fontSize="$3">{label}</Button.Text>
    </Button>
  )
}
