import type { PickedPicture } from './readPicture'

interface Reply {
  result?: { variants?: string[] } | null
  /** Why the picture wasn't taken. */
  errors?: { message?: string }[]
}

let sent = 0

/** Sends a picture to the one-time address of an allowance. Gives the address at which it can be seen. */
export async function sendPicture(picture: PickedPicture, uploadUrl: string, signal: AbortSignal) {
  sent += 1
  const form = new FormData()
  form.append('file', picture.asPart(`cover-${Date.now()}-${sent}`) as Blob)
  // The content type stands in the form: only it knows where its parts end.
  const response = await fetch(uploadUrl, {
    method: 'POST',
    headers: { accept: 'application/json' },
    body: form,
    signal,
  })
  const reply = (await response.json().catch(() => null)) as Reply | null
  if (!response.ok) {
    throw new Error(reply?.errors?.[0]?.message ?? `The upload was answered with status ${response.status}`)
  }
  const [address] = reply?.result?.variants ?? []
  if (!address) throw new Error('Invalid image URL received')
  return address
}
