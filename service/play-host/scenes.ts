import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { StepType } from './storylines'

interface SceneStep {
  type: StepType
  text: string
}

export interface Scene {
  /** Where it fits: "any", a kind of surroundings, one adventure's id, or "thread" when it is part of one. */
  kind: string
  /** How late in a story it belongs, from 1 to 4; in a thread its number, from 1 to 5. */
  part: number
  name: string
  steps: SceneStep[]
}

const folder = join(__dirname, 'scenes')

const inputs: Record<string, StepType> = { '> ': 'do', '" ': 'say' }

/**
 * A scene begins with its kind, part and name, for a thread the name before the part. "> " begins what the
 * player does, "\" " what they say, and "~" lets the story go on by itself; the story's answer follows.
 */
function read(text: string): Scene {
  const [header, ...lines] = text.trimEnd().split('\n')
  const [kind, ...rest] = header.split(' ')
  const [part, name] = kind === 'thread' ? [rest[1], rest[0]] : [rest[0], rest.slice(1).join(' ')]
  const steps: SceneStep[] = []
  let isNewStep = true

  for (const line of lines) {
    const input = inputs[line.slice(0, 2)]
    if (input) steps.push({ type: input, text: line.slice(2) })
    if (input || line === '~') isNewStep = true
    else if (isNewStep) {
      steps.push({ type: 'continue', text: line })
      isNewStep = false
    } else steps[steps.length - 1].text += `\n${line}`
  }
  return { kind, part: Number(part), name, steps }
}

const groupBy = (scenes: Scene[], read: (scene: Scene) => string) => {
  const groups: Record<string, Scene[]> = {}
  for (const scene of scenes) (groups[read(scene)] ??= []).push(scene)
  return groups
}

function readAll() {
  const all = readdirSync(folder)
    .sort()
    .flatMap((file) =>
      readFileSync(join(folder, file), 'utf8')
        .split(/^== /m)
        .slice(1)
        .map((text) => read(text.replace(/\n+$/, ''))),
    )
  const { thread, ...byKind } = groupBy(all, ({ kind }) => kind)
  return { threads: Object.values(groupBy(thread, ({ name }) => name)), byKind }
}

let known: ReturnType<typeof readAll> | undefined

/** The scenes that every played story is made of. */
export const scenes = () => (known ??= readAll())
