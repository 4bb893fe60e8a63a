const startedAt = Date.now()

/** A time before the service's start, so that "3 days ago" stays true whenever it runs. */
export function ago({ days = 0, hours = 0, minutes = 0 }) {
  return new Date(startedAt - ((days * 24 + hours) * 60 + minutes) * 60_000).toISOString()
}

export const now = () => new Date().toISOString()
