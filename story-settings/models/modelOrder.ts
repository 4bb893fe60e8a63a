import type { AiVersion } from '../../ai-models/AiVersion'

export const engineOf = (version?: AiVersion) => version?.engineNameEngine?.engineName ?? ''

/** Sorted by a number in their details; equal ones stay as the service lists them, those without one come last. */
export const inOrder = (versions: AiVersion[], by: 'engineOrder' | 'versionOrder') =>
  [...versions].sort((one, other) => {
    const [first, second] = [one, other].map(({ aiDetails }) => aiDetails?.[by] ?? Infinity)
    return first === second ? 0 : first - second
  })

/** One version for each engine, the first that the service lists. */
export const enginesOf = (versions: AiVersion[]) =>
  versions.filter(
    (version, index) => versions.findIndex((one) => engineOf(one) === engineOf(version)) === index,
  )

/** The version that stands for its engine: one that can be used, if there is any. */
export function representativeOf(engineName: string, versions: AiVersion[]) {
  const own = versions.filter((version) => engineOf(version) === engineName)
  return own.find(({ available }) => available) ?? own[0]
}

/** Those that somebody who uses this version may change to without changing the engine. */
export const siblingsOf = (active: AiVersion | undefined, versions: AiVersion[]) =>
  active ? inOrder(versions, 'versionOrder').filter((version) => engineOf(version) === engineOf(active)) : []

/**
 * The engine to go on with when the model in use is away, or when somebody has none and the usual one isn't to be had
 * either.
 */
export function replacementFor(active: AiVersion | undefined, versions: AiVersion[]) {
  const current = active ?? versions.find(({ aiSettings }) => aiSettings?.isDefaultFree)
  if (current?.available) return undefined
  const engine = enginesOf(versions).find(({ available }) => available)
  return engine && engineOf(engine)
}
