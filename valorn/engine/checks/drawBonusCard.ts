/** `random` stays the same all turn, so everyone who acts draws the same card. */
export function drawBonusCard(deck: number[], random: number) {
  const index = Math.floor(random * deck.length)
  return { card: deck[index] ?? 0, rest: deck.filter((_, i) => i !== index) }
}
