import { wayToText } from './wayToText'

const room = { top: 100, bottom: 500 }
const focus = { isTyping: false, isAtEnd: false, isSeen: false }
const letter = { ...focus, isTyping: true }

const field = (top: number, height: number) => ({ top, bottom: top + height })
/** Of a text that begins far above the room and ends far below it. */
const long = field(-400, 1200)
/** Nothing has moved or grown since. */
const asShown = ({ top, bottom }: typeof long) => ({ height: bottom - top, rise: room.bottom - top })
const last = asShown(long)

test.each([
  ['in the room', field(300, 100), focus, 0],
  ['behind the keyboard, with the button below', field(480, 40), focus, 84],
  ['almost as high as the room, from its top', field(300, 390), focus, 200],
  ['that a finger has met below a bar', field(20, 60), focus, 0],
  ['that somebody has scrolled away before typing on', field(20, 60), letter, -80],
  ['of one line that is half behind a bar, once somebody types on', field(80, 40), letter, -20],
])('a field %s', (_, place, typing, way) => {
  expect(wayToText(place, room, typing)).toBe(way)
})

test.each([
  ['the line that a finger has chosen low in the window', long, { ...focus, chosen: 890 }, 54],
  ['its end, where no finger has chosen', long, focus, 364],
  ['that line again, if somebody scrolled before typing there', long, { ...letter, chosen: 200 }, -332],
  ['the end of what was pasted there', field(-400, 1800), { ...letter, last, chosen: 800 }, 564],
  ['the same as before while letters come', long, { ...letter, last }, 0],
  ['as much more as it has grown', field(-400, 1220), { ...letter, last }, 20],
  ['as much less as somebody has deleted', field(-400, 1140), { ...letter, last }, -60],
  [
    'as much less at its end',
    field(-800, 1176),
    { ...letter, last: asShown(field(-800, 1236)), isAtEnd: true },
    -60,
  ],
  [
    'its end and the button below, once it grows there',
    field(-800, 1300),
    { ...letter, last, isAtEnd: true },
    64,
  ],
  [
    'its first letter where it was, once a hint of many lines has left',
    field(200, 380),
    { ...letter, last: asShown(field(200, 900)), isAtEnd: true },
    0,
  ],
  [
    'its first letter also if a finger has met that hint further down',
    field(200, 450),
    { ...letter, last: asShown(field(200, 970)), chosen: 400 },
    0,
  ],
  [
    'its first letter also after a look further up',
    field(700, 380),
    { ...letter, last: asShown(field(200, 900)), isAtEnd: true },
    500,
  ],
  ['where one types again, after a look elsewhere', field(-100, 1200), { ...letter, last }, 300],
  ['where the keyboard itself has moved the caret', field(-100, 1200), { ...letter, last, isSeen: true }, 0],
  ['the empty field, once it was sent', field(-400, 48), { ...letter, last }, -500],
])('a text higher than the room shows %s', (_, place, typing, way) => {
  expect(wayToText(place, room, typing)).toBe(way)
})
