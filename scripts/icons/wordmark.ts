// Bundles the wordmark with the client, which shows it without a connection, too.
import { fileURLToPath } from 'node:url'
import sharp from 'sharp'
import { wordmark } from '../../service/images/objects/brand'

// Four times as wide as the bars show it.
const WIDTH = 448

sharp(Buffer.from(wordmark().toString()), { density: 144 })
  .resize(WIDTH)
  .png({ palette: true, effort: 10 })
  .toFile(fileURLToPath(new URL('../../assets/wordmark.png', import.meta.url)))
  .then(({ size }) => console.log('assets/wordmark.png', `${Math.round(size / 1024)} KB`))
