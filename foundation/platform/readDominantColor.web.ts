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

async function read(address: string) {
  const image = new Image()
  image.crossOrigin = 'anonymous'
  image.src = address
  await image.decode()

  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = SIDE
  const surface = canvas.getContext('2d', { willReadFrequently: true })
  if (!surface) throw new Error('No drawing surface to read a colour from')
  surface.drawImage(image, 0, 0, SIDE, SIDE)
  return dominant(surface.getImageData(0, 0, SIDE, SIDE).data)
}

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
