// Bundles wordmark and mark with the client, which shows them without a connection, too.
import { fileURLToPath } from 'node:url'
import sharp from 'sharp'
import { mark, wordmark } from '../../service/images/objects/brand'

/** The widths are those of the densest screens. */
const pictures = [
  { name: 'wordmark', drawing: wordmark(), width: 448 },
  { name: 'mark', drawing: mark(), width: 208 },
]

for (const { name, drawing, width } of pictures) {
  const file = `assets/${name}.png`
  const { size } = await sharp(Buffer.from(drawing.toString()), { density: 144 })
    .resize(width)
    .png({ palette: true, effort: 10 })
    .toFile(fileURLToPath(new URL(`../../${file}`, import.meta.url)))
  console.log(file, `${Math.round(size / 1024)} KB`)
}
