import { randomUUID } from 'node:crypto'
import sharp from 'sharp'
import { config } from '../config'
import type { Endpoint } from '../endpoints'
import type { Person } from '../foundation/people'
import { variants } from '../images/render'
import { Table } from '../table'

interface Upload {
  id: string
  personId: string
  /** Names the address that takes the picture, and is known only to whom it was given. */
  key: string
  picture?: Buffer
}

const uploads = new Table<Upload>('uploads', () => [])

const LARGEST = 10 * 1024 * 1024

export function allowUpload({ id: personId }: Person) {
  const dailyUploadCount = uploads.all().filter((one) => one.personId === personId && one.picture).length
  const { id, key } = uploads.add({ id: randomUUID(), personId, key: randomUUID() })
  return {
    dailyUploadCount,
    fileUploadCooldown: 0,
    fileId: id,
    directUploadUrl: `${config.uploadUrl}/${key}`,
  }
}

/** The cover's address, once the person has sent the picture. */
export function uploadedCover(uploadId: string, person: Person) {
  const upload = uploads.get(uploadId)
  return upload?.picture && upload.personId === person.id ? `${config.uploadUrl}/${upload.id}` : undefined
}

export const uploadIdOf = (image?: string | null) =>
  image?.startsWith(`${config.uploadUrl}/`) ? image.slice(config.uploadUrl.length + 1) : null

const failed = (message: string) => Response.json({ success: false, errors: [{ message }] }, { status: 400 })

async function take(request: Request, key: string) {
  const upload = uploads.find((one) => one.key === key)
  if (!upload || upload.picture) return failed('This address takes no picture any more')
  // React Native's types of a form, which hold here too, know no reading.
  const form = (await request.formData()) as unknown as Map<string, File | string>
  const file = form.get('file')
  if (!file || typeof file === 'string') return failed('There is no file')
  if (file.size > LARGEST) return failed('The picture is larger than 10 MB')
  try {
    // Turned as the camera held it; whatever else a photo tells stays out of it.
    upload.picture = await sharp(Buffer.from(await file.arrayBuffer()))
      .rotate()
      .resize({ width: 1536, withoutEnlargement: true })
      .jpeg({ quality: 88 })
      .toBuffer()
  } catch {
    return failed('This is no picture')
  }
  const address = `${config.uploadUrl}/${upload.id}`
  const result = { id: upload.id, variants: [`${address}/public`, `${address}/thumb`] }
  return Response.json({ success: true, errors: [], result })
}

async function show(id: string, variant: string) {
  const picture = uploads.get(id)?.picture
  if (!picture || !Object.hasOwn(variants, variant)) return new Response('No such picture', { status: 404 })
  const { width, coverWidth = width, blur } = variants[variant]
  const image = sharp(picture).resize({ width: coverWidth, withoutEnlargement: true })
  if (blur) image.blur(blur)
  return new Response(new Uint8Array(await image.toBuffer()), {
    headers: { 'content-type': 'image/jpeg', 'cache-control': 'public, max-age=86400' },
  })
}

/** POST /uploads/<key> takes a picture, GET /uploads/<id>/<variant> shows it. */
export const pictureUploads: Endpoint = (request, [name, variant = 'public']) =>
  request.method === 'POST' ? take(request, name) : show(name, variant)
