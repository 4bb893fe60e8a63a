import type { Random } from './random'

/** Fills in "{name}" from the slots, and takes one of "[this|that]". */
export const worded = (template: string, random: Random, slots: Record<string, string> = {}) =>
  template
    .replace(/\[([^[\]]*)\]/g, (_, choices: string) => random.pick(choices.split('|')))
    .replace(/\{([\w.]+)\}/g, (slot, name: string) => slots[name] ?? slot)
