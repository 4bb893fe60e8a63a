// What the type check cannot see, and `npm run lint` looks at first: imports against the folders' order or in a circle,
// and documents that go by another one's types.
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { posix as path } from 'node:path'

const foundation = ['foundation', 'app/src/provider/loading']
/** Each may use those before it. */
const capabilities = [
  'discovery',
  'play-host',
  'story-record',
  'content',
  'ai-models',
  'community',
  'images',
  'story-cards',
  'valorn/client',
  'editing',
  'story-settings',
  'account',
]
const engine = ['valorn/engine', 'valorn/generation']

/** No file in `from` imports one in `to`, unless either is named in `except`. */
const rules = [
  {
    from: ['kit'],
    to: [...foundation, ...capabilities, ...engine, 'routes'],
    why: 'The kit knows no other folder of ours. Hand it what it needs.',
  },
  {
    from: foundation,
    to: capabilities,
    except: ['foundation/startup', 'foundation/modals', 'foundation/navigation'],
    why: 'The foundation knows capabilities only where it mounts the frame. Move down what both need.',
  },
  {
    from: [...foundation, ...capabilities],
    to: ['routes'],
    why: 'A route only names its screen. Go there by its address.',
  },
  ...capabilities.map((capability, place) => ({
    from: [capability],
    to: capabilities.slice(place + 1),
    why: `${capability} comes before it in the order of capabilities. Move down what both need.`,
  })),
  {
    from: engine,
    to: ['kit', ...foundation, ...capabilities, 'routes'],
    // As plain as they are: names are compared in one way everywhere.
    except: ['kit/text/asRead.ts'],
    why: "Valorn's rules are plain TypeScript. Hand them what they need of the device.",
  },
  {
    from: [...foundation, ...capabilities, 'routes'],
    to: engine,
    except: ['valorn/engine/index.ts', 'valorn/engine/testing'],
    why: "Valorn's rules are entered through valorn/engine/index.ts alone.",
  },
  {
    from: ['kit', ...foundation, ...capabilities, ...engine, 'routes'],
    to: ['service', 'e2e'],
    why: 'What stands in for the service or tries the app never becomes part of it.',
  },
]

const isIn = (folders, file) => folders.some((folder) => file === folder || file.startsWith(`${folder}/`))

const forbids = ({ from, to, except = [] }, file, target) =>
  isIn(from, file) && isIn(to, target) && !isIn(except, file) && !isIn(except, target)

const topFolders = new Set(
  ['scripts', ...rules.flatMap(({ from, to }) => [...from, ...to])].map((name) => name.split('/')[0]),
)
const files = [...topFolders]
  .filter((folder) => existsSync(folder))
  .flatMap((folder) => readdirSync(folder, { recursive: true }).map((file) => path.join(folder, file)))
  .filter((file) => /\.m?[jt]sx?$/.test(file) && !/\/(node_modules|dist)\//.test(file))
  .sort()

/** What others write to import a file: "card/Picture" for Picture.tsx and Picture.web.tsx, "kit" for kit/index.ts. */
const moduleName = (file) =>
  file.replace(/(\.(web|native|ios|android))?\.m?[jt]sx?$/, '').replace(/\/index$/, '')

const modules = new Map()
for (const file of files) {
  const name = moduleName(file)
  modules.set(name, [...(modules.get(name) ?? []), file])
}

const texts = new Map(files.map((file) => [file, readFileSync(file, 'utf8')]))

const importPattern =
  /^(?:import|export)\s+(type\s)?(?:[\w\s{},*$]+\sfrom\s+)?'(\.[^']*)'|\b(?:import|require|requireActual|mock)\(\s*'(\.[^']*)'/gm

const lineOf = ({ input, index, 0: match }) => input.slice(0, index + match.length).split('\n').length

/** Which of our own files a file imports, and in which line. */
function readImports(file) {
  return [...texts.get(file).matchAll(importPattern)].flatMap((match) => {
    const [, type, named, called] = match
    const targets = modules.get(moduleName(path.join(path.dirname(file), named ?? called))) ?? []
    return targets
      .filter((target) => target !== file)
      .map((target) => ({ target, line: lineOf(match), isType: Boolean(type) }))
  })
}

const imports = new Map(files.map((file) => [file, readImports(file)]))

/** The shortest way from a file through its imports back to it. Types are gone before anything runs. */
function findCircle(start, cleared) {
  const importers = new Map([[start, undefined]])
  for (const file of importers.keys()) {
    for (const { target, isType } of imports.get(file)) {
      if (isType || cleared.has(target)) continue
      if (target === start) {
        const circle = [start]
        for (let step = file; step; step = importers.get(step)) circle.unshift(step)
        return circle
      }
      if (!importers.has(target)) importers.set(target, file)
    }
  }
}

const faults = []

for (const [file, imported] of imports) {
  for (const { target, line } of imported) {
    for (const rule of rules) {
      if (forbids(rule, file, target)) faults.push(`${file}:${line} imports ${target}. ${rule.why}`)
    }
  }
}

const cleared = new Set()
for (const file of files) {
  const circle = cleared.has(file) ? undefined : findCircle(file, cleared)
  if (circle) {
    const { line } = imports.get(file).find(({ target, isType }) => target === circle[1] && !isType)
    faults.push(
      `${file}:${line} imports in a circle: ${circle.join(' → ')}. One of them runs before what it needs is there.`,
    )
  }
  for (const member of circle ?? [file]) cleared.add(member)
}

const documentPattern = /<'(\w+)'>\s*=\s*gql`\s*(?:query|mutation|subscription|fragment)\s+(\w+)/g
for (const [file, text] of texts) {
  for (const match of text.matchAll(documentPattern)) {
    const [, type, name] = match
    if (type === name) continue
    faults.push(`${file}:${lineOf(match)} types ${name} as ${type}. A document goes by its own name.`)
  }
}

for (const fault of faults) console.error(fault)
process.exitCode = faults.length ? 1 : 0
