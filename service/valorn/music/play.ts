import { encodeMp3 } from '../encodeMp3'
import { compose } from './compose'
import { SAMPLE_RATE } from './instruments'
import { perform } from './perform'
import { pieces } from './pieces'

// A program of its own, for the service has others to answer while it plays. Writes the MP3 file of the track named:
// node --import tsx service/valorn/music/play.ts city > city.mp3

const name = process.argv[2]
const { notes, length } = compose(name, pieces[name])

// A service that has ended listens no more.
process.stdout.on('error', () => process.exit())

void encodeMp3(perform(notes, length), SAMPLE_RATE).then((file) => process.stdout.write(file))
