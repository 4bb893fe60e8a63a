import { createFont } from 'tamagui'

const plain = {
  size: { 0: 9, 1: 12, 2: 14, 3: 16, 4: 18, 5: 22, 6: 33, 7: 50, true: 14 },
  lineHeight: {
    0: 15.97,
    1: 15.97,
    2: 15.97,
    2.5: 20,
    3: 24,
    4: 23.97,
    5: 31.97,
    6: 39,
    7: 63.97,
    true: 15.97,
  },
  letterSpacing: { 0: 0.1, 1: 0.1, 2: 0.1, 3: 0, 4: 0, 5: 0, 6: 0, 7: -0.1, true: 0.1 },
}

const story = {
  size: { ...plain.size, true: 22 },
  lineHeight: { ...plain.lineHeight, 6: 40, 7: 63.25, true: 31.97 },
  letterSpacing: { ...plain.letterSpacing, 0: 0.2, 1: 0.2, 3: 0.1, 7: -0.2, true: 0 },
}

const tight = { 0: -0.25, 1: -0.25, 2: -0.25, 3: -0.25, 4: -0.25, 5: -0.25, 6: -0.25, 7: -0.25, true: -0.25 }

/** Phones take each weight from the last file that stands for it or for a lighter one. */
function family(name: string, tables: typeof plain, weight: '300' | '500', bold?: string) {
  const steps = { 0: weight, 1: weight, 2: weight, 3: weight, 4: weight, 5: weight, 6: weight, 7: weight }
  return createFont({
    family: name,
    ...tables,
    weight: { ...steps, true: weight },
    face: {
      [weight]: { normal: name },
      500: { normal: name },
      ...(bold && { 700: { normal: bold }, bold: { normal: bold } }),
    },
  })
}

export const fonts = {
  body: family('IBMPlexSans', plain, '500', 'IBMPlexSansBold'),
  mono: family('IBMPlexMono', plain, '500'),
  icons: family('AmbrelIcons', plain, '500'),
  heading: family('IBMPlexSerif', story, '500'),
  gameplay: family('IBMPlexSerifGameplay', story, '300'),
  gameplaySans: family('IBMPlexSansGameplay', story, '300'),
  gameplayMono: family('IBMPlexMonoGameplay', { ...story, letterSpacing: tight }, '300'),
}
