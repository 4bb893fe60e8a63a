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
  /** Leads to the covers in place of the dialog. */
  openCovers?: () => void
}

/** The cover, and a dialog with others to choose from. */
export function Cover({
  content,
  image,
  setImage,
  openCovers,
}: CoverProps<{ contentType: string; shortId: string }>) {
  const [request, setRequest] = useState<CoverRequest>(null)
  return (
    <>
      <EditImagePreview image={image} onPress={openCovers ?? (() => setRequest({ setImage }))} />
      <ImageSelectorModal
        state={request}
        setState={setRequest}
        contentType={content.contentType}
        shortId={content.shortId}
      />
    </>
  )
}

/** Phones choose a scenario's cover on a page of its own, which saves it. A dialog outlasts the turning of its tablet. */
export function ScenarioCover(props: Omit<CoverProps<Scenario>, 'openCovers'>) {
  const router = useRouter()
  const { isMobile } = useMedia()
  const openPage = () => router.push(`${editPath(props.content)}/select-image`)
  return <Cover {...props} openCovers={isMobile ? openPage : undefined} />
}
