/** A browser's sockets may outlive a short loss that its requests didn't. Gives the function that ends it. */
export function onBackOnline(listener: () => void) {
  window.addEventListener('online', listener)
  return () => window.removeEventListener('online', listener)
}
