/** Starts each task once the one before it has ended, well or not; at once when none is running. */
export function oneByOne() {
  let last: Promise<void> | undefined

  return function run<Result>(task: () => Promise<Result>): Promise<Result> {
    const result = last ? last.then(task) : task()
    const end = () => {
      if (last === ended) last = undefined
    }
    const ended = result.then(end, end)
    last = ended
    return result
  }
}
