import { spawn } from 'node:child_process'
import { join } from 'node:path'
import { buffer } from 'node:stream/consumers'
import type { Endpoint } from '../endpoints'
import { pieces } from './music/pieces'

/** What a program of this folder writes. It may take seconds, in which the service answers others. */
async function makeSound(program: string, args: string[], input = '') {
  const child = spawn(process.execPath, ['--import', 'tsx', join(__dirname, program), ...args], {
    stdio: ['pipe', 'pipe', 'inherit'],
  })
  child.stdin.end(input)
  const sound = await buffer(child.stdout)
  if (sound.length === 0) throw new Error(`${program} made no sound`)
  return sound
}

const played = new Map<string, Promise<Buffer>>()

/** /music/<track>.mp3, composed when first asked for */
export const music: Endpoint = async (_, [file = '']) => {
  const name = file.replace(/\.mp3$/, '')
  if (!Object.hasOwn(pieces, name)) return new Response('No such track', { status: 404 })
  if (!played.has(name)) played.set(name, makeSound('music/play.ts', [name]))
  return new Response(new Uint8Array(await played.get(name)!), {
    headers: { 'content-type': 'audio/mpeg', 'cache-control': 'public, max-age=86400' },
  })
}

/** An MP3 file in which somebody reads the text aloud. */
export const speak = (text: string) => makeSound('speech/speak.ts', [], text)
