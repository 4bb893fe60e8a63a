import { gql } from '@apollo/client'
import { useRef } from 'react'

import type { Operation } from '../foundation/graphql/operations'
import { useLeavePage } from '../foundation/paths/useLeavePage'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { Column } from '../kit'
import { coverAddress } from './coverAddress'
import { useUpdateImage } from './cover/useUpdateImage'
import { useUpdateUpload } from './cover/useUpdateUpload'
import { PhoneCoverPicker } from './picker/PhoneCoverPicker'
import { UploadTab } from './picker/UploadTab'
import { useCoverChoice } from './picker/useCoverChoice'
import { useUploadAllowance } from './picker/useUploadAllowance'

const COVERS: Operation<'SelectImageScreenCovers'> = gql`
  query SelectImageScreenCovers($search: String!) {
    covers(search: $search) {
      cloudflareUuid
      genre
    }
  }
`

const UPLOAD_ALLOWANCE: Operation<'SelectImageScreenUploadAllowance'> = gql`
  query SelectImageScreenUploadAllowance {
    uploadAllowance {
      dailyUploadCount
      directUploadUrl
      fileUploadCooldown
      fileId
    }
  }
`

/** How often the page asks by itself for a place to send pictures to. */
const MOST_TRIES = 3

/** Chooses the cover of a story on a page of its own, on phones. */
export function SelectImageScreen() {
  const { contentType, shortId } = useRouteParams<'contentType' | 'shortId'>()
  const leave = useLeavePage()
  const choice = useCoverChoice(COVERS)
  const tries = useRef(1)
  const upload = useUploadAllowance(UPLOAD_ALLOWANCE, (reload) => {
    if (tries.current++ < MOST_TRIES) reload()
  })
  const image = choice.selected && coverAddress(choice.selected)
  const updateImage = useUpdateImage({ shortId, contentType, image })
  const updateUpload = useUpdateUpload({ shortId, contentType, uploadId: upload.allowance?.fileId ?? '' })

  function select() {
    if (!image) return
    void updateImage()
    leave()
  }

  async function attachUpload() {
    const isAttached = await updateUpload()
    void upload.reload()
    if (isAttached && choice.isAtUpload()) leave()
  }

  return (
    <Column flex={1} theme="core1" backgroundColor="$background">
      <PhoneCoverPicker
        choice={choice}
        cancel={leave}
        select={select}
        upload={<UploadTab upload={upload} onImageSelected={attachUpload} />}
      />
    </Column>
  )
}
