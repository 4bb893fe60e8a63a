import { gql } from '@apollo/client'

import type { Operation } from '../../foundation/graphql/operations'
import { useLastShown } from '../../foundation/modals/useLastShown'
import { useNoteOpening, useOpening } from '../../foundation/modals/useOpening'
import { Modal, usePhoneForm, useWindowDimensions } from '../../kit'
import { coverAddress } from '../coverAddress'
import { useUpdateImage } from '../cover/useUpdateImage'
import { useUpdateUpload } from '../cover/useUpdateUpload'
import { PhoneCoverPicker } from './PhoneCoverPicker'
import { TabletCoverPicker } from './TabletCoverPicker'
import { UploadTab } from './UploadTab'
import { useCoverChoice } from './useCoverChoice'
import { useUploadAllowance } from './useUploadAllowance'

const COVERS: Operation<'ImageSelectorModalCovers'> = gql`
  query ImageSelectorModalCovers($search: String!) {
    covers(search: $search) {
      cloudflareUuid
      genre
    }
  }
`

const UPLOAD_ALLOWANCE: Operation<'ImageSelectorModalUploadAllowance'> = gql`
  query ImageSelectorModalUploadAllowance {
    uploadAllowance {
      dailyUploadCount
      directUploadUrl
      fileUploadCooldown
      fileId
    }
  }
`

/** Who asks for a cover; nothing while nobody does. */
export type CoverRequest = { setImage: (image: string) => void } | null | undefined

interface ImageSelectorModalProps {
  state: CoverRequest
  setState: (state: null) => void
  /** "adventure" or "scenario". */
  contentType: string
  shortId: string
}

/** Chooses the cover of a story. Every opening starts afresh. */
export function ImageSelectorModal({ state, setState, ...story }: ImageSelectorModalProps) {
  const isPhone = usePhoneForm(Boolean(state))
  const { height } = useWindowDimensions()
  const opening = useOpening(state)
  const noteOpening = useNoteOpening(state)
  // It keeps what it shows while it closes.
  const shown = useLastShown(state ?? null)
  const close = () => setState(null)
  return (
    <Modal
      fullScreen
      disableDrag
      open={Boolean(state)}
      setOpen={close}
      accessibilityLabel="Select Image"
      {...(isPhone ? { marginBottom: 0, height } : { width: 720, maxWidth: '100%' })}
    >
      {shown && (
        <ImageSelectorModalContent
          key={opening}
          setImage={shown.setImage}
          {...{ isPhone, close, noteOpening }}
          {...story}
        />
      )}
    </Modal>
  )
}

interface ContentProps {
  isPhone?: boolean
  setImage: (image: string) => void
  close: () => void
  noteOpening: ReturnType<typeof useNoteOpening>
  contentType: string
  shortId: string
}

function ImageSelectorModalContent({ isPhone, setImage, close, noteOpening, ...story }: ContentProps) {
  const choice = useCoverChoice(COVERS)
  const upload = useUploadAllowance(UPLOAD_ALLOWANCE, () => {
    if (choice.selectedCategory === 'upload') choice.setSelectedCategory('all')
  })
  const image = choice.selected && coverAddress(choice.selected)
  const updateImage = useUpdateImage({ ...story, image })
  const updateUpload = useUpdateUpload({ ...story, uploadId: upload.allowance?.fileId ?? '' })

  function select() {
    if (!image) return
    // On phones the editor saves it with its other fields.
    if (isPhone) setImage(image)
    else void updateImage()
    close()
  }

  async function attachUpload() {
    const isSameOpening = noteOpening()
    const isAttached = await updateUpload()
    void upload.reload()
    if (isAttached && isSameOpening() && choice.isAtUpload()) close()
  }

  const Picker = isPhone ? PhoneCoverPicker : TabletCoverPicker
  return (
    <Picker
      choice={choice}
      cancel={close}
      select={select}
      upload={<UploadTab upload={upload} onImageSelected={attachUpload} />}
    />
  )
}
