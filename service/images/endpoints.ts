/*
 * Serves pictures, avatars and static images, drawn on demand. The routes differ only in how they
 * build the id, and a shared function keeps each rendering in memory by id and variant.
 */
import type { Endpoint } from '../endpoints'
import { pictureOf } from './pictures'
import { render, variants } from './render'

const drawn = new Map<string, ReturnType<typeof render>>()

async function answer(id: string, variant: string) {
  // hasOwn keeps inherited names such as toString from passing as variants.
  if (!id || !Object.hasOwn(variants, variant)) return new Response('No such picture', { status: 404 })
  const key = `${id}/${variant}`
  // Stored before it is awaited, so simultaneous requests share one rendering.
  if (!drawn.has(key)) drawn.set(key, render(pictureOf(id), variants[variant]))
  const { type, data } = await drawn.get(key)!
  return new Response(new Uint8Array(data), {
    headers: { 'content-type': type, 'cache-control': 'public, max-age=86400' },
  })
}

/** /images/<id>/<variant> */
export const images: Endpoint = (_, [id, variant = 'public']) => answer(id, variant)

/** /avatars/<id>/<variant> */
export const avatars: Endpoint = (_, [id, variant = 'public']) => answer(`avatar-${id}`, variant)

/** /static/<folder>/<file name>, such as the avatars of old */
export const staticImages: Endpoint = (_, [folder, name = '']) => answer(`${folder}-${name}`, 'public')
