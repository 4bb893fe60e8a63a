/** A novelist, and how that novelist builds characters. */
export interface AuthorSeed {
  name: string
  characterStyle: string[]
}

/** Any of the seeds, each as likely as the others. */
export function getRandomAuthorSeed(): AuthorSeed {
  throw new Error('not built yet')
}
