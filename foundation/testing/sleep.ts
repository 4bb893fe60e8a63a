interface FakeClock {
  jump: (milliseconds: number) => void
}

/** For tests in fake time: the phone sleeps. No timer runs meanwhile, and all that were due ring as it wakes up. */
export const sleep = (milliseconds: number) =>
  (setTimeout as unknown as { clock: FakeClock }).clock.jump(milliseconds)
