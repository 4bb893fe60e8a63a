export function RedirectsScreen() {
  return null
}
