type Listener = (payload: never) => void

/** Calls its listeners at once, in the order in which they came. */
export class Emitter<Events extends Record<keyof Events, Listener>> {
  private listeners = new Map<keyof Events, Listener[]>()

  on<Name extends keyof Events>(name: Name, listener: Events[Name]) {
    this.listeners.set(name, [...this.listenersOf(name), listener])
  }

  off<Name extends keyof Events>(name: Name, listener: Events[Name]) {
    this.listeners.set(
      name,
      this.listenersOf(name).filter((other) => other !== listener),
    )
  }

  /** A listener that fails stops neither the others nor the one who tells them. */
  emit<Name extends keyof Events>(name: Name, payload: Parameters<Events[Name]>[0]) {
    for (const listener of this.listenersOf(name)) {
      try {
        listener(payload as never)
      } catch (error) {
        console.error(`A listener to "${String(name)}" failed:`, error)
      }
    }
  }

  private listenersOf(name: keyof Events) {
    return this.listeners.get(name) ?? []
  }
}
