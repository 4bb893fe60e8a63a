import { renderWithKit, styleOf } from '../testing/renderWithKit'
import { AdventureText, H6, Heading, Text } from './Text'

const plain = { fontSize: 14, lineHeight: 20, letterSpacing: 0.1, marginTop: -5, marginBottom: -3.2 }
const gameplay = { fontSize: 18, lineHeight: 31.97, letterSpacing: 0, marginTop: -3, marginBottom: -5 }

test.each([
  ['text', <Text />, { fontFamily: 'IBMPlexSans', ...plain }],
  ['a heading of the sixth level', <H6 />, { fontFamily: 'IBMPlexSerif', ...plain }],
  ['a label', <Text label />, { fontSize: 12, textTransform: 'uppercase', color: 'rgba(224,240,255,0.58)' }],
  ['code', <Text code />, { fontFamily: 'IBMPlexMono', fontSize: 12 }],
  ['a step of all scales', <Text size="$7" />, { fontSize: 50, lineHeight: 63.97, letterSpacing: -0.1 }],
  ['a heading in the game', <Heading gameplay />, { fontFamily: 'IBMPlexSerifGameplay', ...gameplay }],
  ['story text', <AdventureText gameplay />, { fontFamily: 'IBMPlexSerif', ...gameplay }],
  [
    'a size in pixels, which keeps the margins before it',
    <AdventureText gameplay gameplayMega />,
    { ...gameplay, fontSize: 28, lineHeight: 48 },
  ],
  ['the size that comes last', <AdventureText gameplayMega gameplay />, gameplay],
  [
    'a preset, which brings its own margins',
    <AdventureText gameplayMobile gameplayLargeMobile />,
    gameplay,
  ],
  ["the caller's own style after a size", <Text large marginTop={0} />, { fontSize: 16, marginTop: 0 }],
])('draws %s', (_, element, style) => {
  const view = renderWithKit(element)
  expect(styleOf(view.root)).toMatchObject(style)
})
