/** A browser settles it alone. */
export function soundInSilence(_playsInSilentMode: boolean) {}
