import { renderWithKit, styleOf } from '../testing/renderWithKit'
import { AdventureText, canBeSelected, H6, Heading, Text } from './Text'

const plain = { fontSize: 14, lineHeight: 20, letterSpacing: 0.1, marginTop: -5, marginBottom: -3.2 }
const story = { fontSize: 18, lineHeight: 31.97, letterSpacing: 0, marginTop: -3, marginBottom: -5 }
const label = { fontSize: 12, textTransform: 'uppercase', color: 'rgba(224,240,255,0.58)' }

test.each([
  { name: 'text', text: <Text />, style: { fontFamily: 'IBMPlexSans', ...plain } },
  {
    name: 'bold text, for which phones need a file of its own',
    text: <Text fontWeight="700" />,
    style: { fontFamily: 'IBMPlexSansBold' },
  },
  { name: 'a sixth-level heading', text: <H6 />, style: { fontFamily: 'IBMPlexSerif', ...plain } },
  { name: 'a label', text: <Text label />, style: label },
  { name: 'code', text: <Text code />, style: { fontFamily: 'IBMPlexMono', fontSize: 12 } },
  {
    name: 'one step of all scales',
    text: <Text size="$7" />,
    style: { fontSize: 50, lineHeight: 63.97, letterSpacing: -0.1 },
  },
  {
    name: 'a heading in the game',
    text: <Heading gameplay />,
    style: { fontFamily: 'IBMPlexSerifGameplay', ...story },
  },
  { name: 'story text', text: <AdventureText gameplay />, style: { fontFamily: 'IBMPlexSerif', ...story } },
  {
    name: 'a size in pixels with the margins of the one before',
    text: <AdventureText gameplay gameplayMega />,
    style: { ...story, fontSize: 28, lineHeight: 48 },
  },
  {
    name: 'a preset with margins of its own',
    text: <AdventureText gameplayMobile gameplayLargeMobile />,
    style: story,
  },
  { name: 'the size that comes last', text: <AdventureText gameplayMega gameplay />, style: story },
  {
    name: "the caller's style over a size",
    text: <Text large marginTop={0} />,
    style: { fontSize: 16, marginTop: 0 },
  },
])('draws $name', ({ text, style }) => {
  expect(styleOf(renderWithKit(text).root)).toMatchObject(style)
})

test('what is there to be copied can be selected', () => {
  expect(renderWithKit(<Text {...canBeSelected} />).root.props).toMatchObject({ selectable: true })
})
