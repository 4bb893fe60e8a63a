export function TipScalesModal() {
  return null
}
