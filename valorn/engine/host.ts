/** What the engine takes from the machine it runs on. Nothing else in it is random or tells the time. */
export interface Host {
  /** In [0, 1). */
  random: () => number
  /** Milliseconds since the epoch. */
  now: () => number
}

const machine: Host = { random: () => Math.random(), now: () => Date.now() }
let host = machine

export function random() {
  return host.random()
}

export function now() {
  return host.now()
}

/** Puts other sources in place, such as seeded ones; without any, the machine's own return. */
export function replaceHost(sources: Partial<Host> = {}) {
  host = { ...machine, ...sources }
}

/** Eight lower-case hexadecimal digits: the id of a vector or of a party. */
export function newShortId() {
  return Math.floor(random() * 0x100000000)
    .toString(16)
    .padStart(8, '0')
}
