const SIDE = 24
const answers = new Map<string, Promise<string>>()

export function readDominantColor(address: string) {
  const known = answers.get(address)
  if (known) return known
  const answer = read(address).catch((error) => {
    answers.delete(address)
    throw error
  })
  answers.set(address, answer)
  return answer
}

/** The browser decodes and shrinks the picture beside the page, which only has the few pixels left to count. */
async function read(address: string) {
  await idleMoment()
  const response = await fetch(address)
  const size = { resizeWidth: SIDE, resizeHeight: SIDE }
  const picture = await createImageBitmap(await response.blob(), size)

  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = SIDE
  const surface = canvas.getContext('2d', { willReadFrequently: true })
  if (!surface) throw new Error('No drawing surface to read a colour from')
  surface.drawImage(picture, 0, 0)
  picture.close()
  return dominant(surface.getImageData(0, 0, SIDE, SIDE).data)
}

const idleMoment = () =>
  new Promise((resolve) => {
    if ('requestIdleCallback' in window) requestIdleCallback(resolve)
    else setTimeout(resolve, 100)
  })

/** Sorts the pixels into 512 shades and gives the average of the shade that has most of them. */
function dominant(pixels: Uint8ClampedArray) {
  const shades = new Map<number, { count: number; red: number; green: number; blue: number }>()
  let most = { count: 0, red: 0, green: 0, blue: 0 }
  for (let at = 0; at < pixels.length; at += 4) {
    const [red, green, blue] = pixels.subarray(at, at + 3)
    const key = ((red >> 5) << 6) | ((green >> 5) << 3) | (blue >> 5)
    const shade = shades.get(key) ?? { count: 0, red: 0, green: 0, blue: 0 }
    shade.count += 1
    shade.red += red
    shade.green += green
    shade.blue += blue
    shades.set(key, shade)
    if (shade.count > most.count) most = shade
  }
  const hex = [most.red, most.green, most.blue].map((sum) =>
    Math.round(sum / most.count)
      .toString(16)
      .padStart(2, '0'),
  )
  return `#${hex.join('')}`
}
