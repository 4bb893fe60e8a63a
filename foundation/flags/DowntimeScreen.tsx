export function DowntimeScreen() {
  return null
}
