import { spawnSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join, resolve } from 'node:path'

let project: string
beforeEach(() => (project = mkdtempSync(join(tmpdir(), 'floors-'))))
afterEach(() => rmSync(project, { recursive: true }))

/** Writes a small project, and returns what the script finds in it. */
function faults(sources: Record<string, string>) {
  for (const [file, source] of Object.entries(sources)) {
    mkdirSync(join(project, dirname(file)), { recursive: true })
    writeFileSync(join(project, file), source)
  }
  const script = resolve('scripts/floors.mjs')
  const { status, stderr } = spawnSync('node', [script], { cwd: project, encoding: 'utf8' })
  const found = stderr.split('\n').filter(Boolean)
  expect(status).toBe(found.length ? 1 : 0)
  return found
}

/** The source of a file in some folder's folder that imports another folder's file. */
const importing = (file: string) => `import { theme } from '../../${file}'\n`

test.each([
  ['kit/button/Button', 'foundation/store/deviceStore'],
  ['kit/button/Button', 'valorn/engine/index'],
  ['foundation/paths/storyPath', 'discovery/card/Card'],
  ['foundation/navigation/Bar', 'routes/search'],
  ['content/header/Header', 'routes/search'],
  ['play-host/gameplay/actions', 'content/vote/useVote'],
  ['valorn/generation/tasks', 'kit/theme'],
  ['valorn/client/Battle', 'valorn/engine/dispatch'],
  ['valorn/engine/host', 'service/random'],
  ['routes/valorn/index', 'e2e/environment'],
])('%s may not import %s', (file, target) => {
  const [fault, ...others] = faults({ [`${file}.ts`]: `\n${importing(target)}`, [`${target}.ts`]: '' })
  expect(fault).toContain(`${file}.ts:2 imports ${target}.ts. `)
  expect(others).toEqual([])
})

test.each([
  ['a type', `import type { Card } from '../../discovery/card/Card'`],
  ['a list over several lines', `import {\n  Card,\n  type Look,\n} from '../../discovery/card/Card'`],
  ['what is passed on', `export * from '../../discovery/card/Card'`],
  ['what loads later', `const load = () => import('../../discovery/card/Card')`],
  ['what a test replaces', `jest.mock('../../discovery/card/Card', () => ({}))`],
])('%s is an import, too', (_, source) => {
  const sources = { 'foundation/paths/paths.ts': source, 'discovery/card/Card.web.tsx': '' }
  expect(faults(sources)).toEqual([expect.stringContaining('imports discovery/card/Card.web.tsx. ')])
})

test('lower floors may be imported, and capabilities where the frame is mounted', () => {
  const sources = {
    'kit/index.ts': '',
    'discovery/card/Card.ts': importing('kit') + importing('foundation/paths/storyPath'),
    'foundation/paths/storyPath.ts': '',
    'foundation/startup/Providers.ts': importing('discovery/card/Card'),
    'valorn/engine/index.ts': '',
    'valorn/client/Battle.ts': importing('valorn/engine'),
  }
  expect(faults(sources)).toEqual([])
})

test('files that import each other in a circle are shown with the way round', () => {
  const sources = {
    'kit/index.ts': `export * from './Button'`,
    'kit/Button.ts': `import { Icon } from './Icon'`,
    'kit/Icon.ts': `\nimport { theme } from '.'`,
  }
  expect(faults(sources)).toEqual([
    expect.stringContaining(
      'kit/Button.ts:1 imports in a circle: kit/Button.ts → kit/Icon.ts → kit/index.ts → kit/Button.ts',
    ),
  ])
  expect(faults({ 'kit/Icon.ts': `import type { Theme } from '.'` })).toEqual([])
})

test("a document may not go by another one's types", () => {
  const load = "const LOAD: Operation<'GetStory'> = gql`\n  query GetStory { story { id } }`\n"
  const name = "const NAME: Fragment<'StoryName'> = gql`\n  fragment StoryTitle on Story { title }`\n"
  expect(faults({ 'content/story.ts': load + name })).toEqual([
    expect.stringContaining('content/story.ts:4 types StoryTitle as StoryName. '),
  ])
})
