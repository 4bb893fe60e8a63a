/** How long a start waits to hear of a newer version. A download takes the time it takes. */
export const PATIENCE_MS = 10_000

export function withPatience<Answer>(answer: Promise<Answer>) {
  let timer: ReturnType<typeof setTimeout>
  const silence = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('The update service is silent')), PATIENCE_MS)
  })
  return Promise.race([answer, silence]).finally(() => clearTimeout(timer))
}
