interface FakeClock {
  /** Absent until there was one. */
  timers?: object
  jump: (milliseconds: number) => void
}

/** For tests in fake time: the phone sleeps. No timer runs meanwhile, and all that were due ring as it wakes up. */
export function sleep(milliseconds: number) {
  const { clock } = setTimeout as unknown as { clock: FakeClock }
  clock.timers ??= {}
  clock.jump(milliseconds)
}
