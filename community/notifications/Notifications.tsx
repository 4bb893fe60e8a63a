/** Shows what the service wants to say at once; so far it has no way to say it. */
export function Notifications() {
  return null
}
