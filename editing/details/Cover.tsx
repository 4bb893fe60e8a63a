import { useRouter } from 'expo-router'
import { useState } from 'react'

import { editPath } from '../../foundation/paths/storyPath'
import { ImageSelectorModal } from '../../images/picker/ImageSelectorModal'
import type { CoverRequest } from '../../images/picker/ImageSelectorModal'
import { useMedia } from '../../kit'
import type { Scenario } from '../../story-record/editFields'
import { EditImagePreview } from './EditImagePreview'

interface CoverProps<Content> {
  content: Content
  /** As edited. */
  image: string | null
  setImage: (image: string) => void
}

/** The cover, and a dialog with others to choose from. */
export function Cover({ content, image, setImage }: CoverProps<{ contentType: string; shortId: string }>) {
  const [request, setRequest] = useState<CoverRequest>(null)
  return (
    <>
      <EditImagePreview image={image} onPress={() => setRequest({ setImage })} />
      <ImageSelectorModal
        state={request}
        setState={setRequest}
        contentType={content.contentType}
        shortId={content.shortId}
      />
    </>
  )
}

/** Phones choose a scenario's cover on a page of its own, which saves it. */
export function ScenarioCover(props: CoverProps<Scenario>) {
  const router = useRouter()
  const { isMobile } = useMedia()
  const { content, image } = props
  if (!isMobile) return <Cover {...props} />
  return <EditImagePreview image={image} onPress={() => router.push(`${editPath(content)}/select-image`)} />
}
