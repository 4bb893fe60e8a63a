/** Starts each task once the one before it has ended, well or not; at once when none is running. */
export function oneByOne() {
  let last: Promise<unknown> | undefined

  return function run<Result>(task: () => Promise<Result>): Promise<Result> {
    const result = last ? last.then(task) : task()
    const ended: Promise<unknown> = result
      .catch(() => {})
      .then(() => {
        if (last === ended) last = undefined
      })
    last = ended
    return result
  }
}
