import { uniformFloat64 } from 'pure-rand/distribution/uniformFloat64'
import { xoroshiro128plus } from 'pure-rand/generator/xoroshiro128plus'
import type { AITaskParams } from '../ai/aiTask'

/** Names that a small game knows, and some that no map should trip over. */
const names = [
  'Mira',
  'MIRA',
  'Goblin',
  'goblin',
  'Millford',
  'Old Mill',
  'wilderness',
  'stealth',
  'health',
  'stamina',
  'rope',
  'constructor',
  'toString',
  '__proto__',
  '',
]

/**
 * Answers of a careless AI for `scriptAI`. They follow the form in the request's instructions, but now and then a
 * value has another type, a member is missing, or the answer is cut off.
 */
export function newRandomAnswers(seed: number) {
  const generator = xoroshiro128plus(seed)
  const draw = () => uniformFloat64(generator)
  const pick = <Entry>(entries: readonly Entry[]) => entries[Math.floor(draw() * entries.length)]

  return ({ instructions }: AITaskParams) => {
    const form = [...instructions.matchAll(/"(\w+)": ?(\[?.)/g)].map(([, member, value]) => ({
      member,
      value,
    }))
    const words = [...names, ...[...instructions.matchAll(/"([\w ]+)"/g)].map(([, word]) => word)]
    const newText = () => pick(draw() < 0.5 ? names : words)
    const newNumber = () => Math.round(draw() * 200 - 100) / pick([1, 1, 3])
    const newWrongValue = () =>
      pick([null, true, '', 'many', '+3', '12 hp', [], {}, [null, 7], newText(), newNumber()])

    function newValue(value: string, depth: number): unknown {
      if (draw() < 0.15 || depth === 0) return newWrongValue()
      const length = Math.floor(draw() * 4)
      if (value === '[{') return Array.from({ length }, () => newRecord(depth - 1))
      if (value.startsWith('[')) return Array.from({ length }, newText)
      if (value === '{') return newRecord(depth - 1)
      return value === '"' ? newText() : pick([newNumber(), `${newNumber()}`, true, false])
    }

    function newRecord(depth: number) {
      const present = form.filter(() => draw() < 0.9)
      return Object.fromEntries(present.map(({ member, value }) => [member, newValue(value, depth)]))
    }

    const text = form.length > 0 ? JSON.stringify(newRecord(2)) : newText()
    const damage = draw()
    if (damage < 0.05) return ''
    if (damage < 0.1) return text.slice(0, text.length / 2)
    return damage < 0.2 ? `As you wish: ${text}` : text
  }
}
