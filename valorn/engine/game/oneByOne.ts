/**
 * Starts each task once the one before it has ended, well or not; at once when none is running. A task that has
 * more to do, but doesn't mind company, calls `release`.
 */
export function oneByOne() {
  let last: Promise<void> | undefined

  return function run<Result>(task: (release: () => void) => Promise<Result>): Promise<Result> {
    let release = () => {}
    const released = new Promise<void>((resolve) => {
      release = () => {
        if (last === released) last = undefined
        resolve()
      }
    })
    const result = last ? last.then(() => task(release)) : task(release)
    last = released
    result.then(release, release)
    return result
  }
}
