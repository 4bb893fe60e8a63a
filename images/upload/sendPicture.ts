import { lastValueFrom } from 'rxjs'
import { fromFetch } from 'rxjs/fetch'

import { giveUpAfter } from '../../foundation/graphql/keepTimeLimit'
import { timeLimits } from '../../foundation/graphql/lostRequests'
import type { PickedPicture } from './readPicture'

interface Reply {
  result?: { variants?: string[] } | null
  /** Why the picture wasn't taken. */
  errors?: { message?: string }[]
}

let sent = 0

/** Sends a picture to the one-time address of an allowance. Gives the address at which it can be seen. */
export function sendPicture(picture: PickedPicture, uploadUrl: string, signal: AbortSignal) {
  sent += 1
  const form = new FormData()
  form.append('file', picture.asPart(`cover-${Date.now()}-${sent}`) as Blob)
  const upload = fromFetch(uploadUrl, {
    method: 'POST',
    // The content type stands in the form: only it knows where its parts end.
    headers: { accept: 'application/json' },
    body: form,
    signal,
    selector: addressIn,
  })
  return lastValueFrom(upload.pipe(giveUpAfter(timeLimits.work, 'No answer came from Quillmere')))
}

async function addressIn(response: Response) {
  const reply = (await response.json().catch(() => null)) as Reply | null
  if (!response.ok) {
    throw new Error(reply?.errors?.[0]?.message ?? `The upload was answered with status ${response.status}`)
  }
  const [address] = reply?.result?.variants ?? []
  if (!address) throw new Error('Invalid image URL received')
  return address
}
