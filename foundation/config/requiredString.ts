/** The value of a build setting; a build that lacks it must not start. */
export function requiredString(value: unknown, name: string): string {
  // The checks go from absent to wrong type to empty, so that each message fits its case:
  // undefined stops here, the number 5 at the next check and '' at the last.
  if (value === undefined || value === null) {
    throw new Error(
      `ENVIRONMENTAL VARIABLE ERROR:The environmental variable, ${name}, was not given. ` +
        `Make sure this is included in the .env file for the environment you are developing on. Received: ${value ?? ''}`,
    )
  }
  // Nothing is converted: true is refused, not turned into 'true'.
  if (typeof value !== 'string') {
    throw new Error(
      `ENVIRONMENTAL VARIABLE ERROR: Argument must be of type string. Received: ${value}, name: ${name}. ` +
        'Make sure this variable is the correct type.',
    )
  }
  if (value === '') {
    throw new Error(
      `ENVIRONMENTAL VARIABLE ERROR: Argument is an empty string for ${name}. ` +
        'This is most likely not what you want. If it is, remove this check to log a warning.',
    )
  }
  // Comes back untrimmed, so a single space passes.
  return value
}
