/** What the service tells its pages. */
export interface PageSettings {
  /** The origins that may host them. */
  clients: string[]
  ports: { service: string; identity: string }
  faults: Faults
}

/** What a test may make the pages do wrong. */
export interface Faults {
  /** Says that the session was refused. */
  refusesToken: boolean
  /** Loads, and is never heard of again. */
  staysSilent: boolean
  /** Posted as they stand once the page is ready: unknown kinds, text that is no JSON. */
  posts: string[]
  /** An address to go to once the page is ready. */
  opens: string
}

export const readSettings = () =>
  JSON.parse(document.getElementById('settings')!.textContent!) as PageSettings
