/** A value from outside (an id, a name, a title) as one segment of a path. `useRouteParams` reads it back. */
export const pathSegment = (value: string) => encodeURIComponent(value)
