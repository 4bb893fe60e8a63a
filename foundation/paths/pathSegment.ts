/** A value from outside (an id, a name, a title) as one segment of a path. */
export const pathSegment = (value: string) => encodeURIComponent(value)

/** The value of a segment, decoded once; a malformed escape is part of the value. */
export function readSegment(segment: string) {
  try {
    return decodeURIComponent(segment)
  } catch {
    return segment
  }
}
