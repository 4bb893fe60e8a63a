import { Table } from '../table'

/** Each flag's variation, the same for everybody on every platform. */
export const flags = new Table('flags', () => [
  { id: 'quick_start', variation: 'new' },
  { id: 'popular_vs_trending', variation: 'trending' },
  { id: 'show-less-like-this', variation: 'ON' },
  { id: 'tribute', variation: 'true' },
  { id: 'valorn_tts', variation: 'true' },
  { id: 'partial_downtime', variation: 'false' },
])
