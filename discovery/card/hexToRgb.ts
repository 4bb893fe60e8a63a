/** Red, green and blue of "#1B1F22" or "1b1f22"; black for any other text. */
export function hexToRgb(text: string) {
  const [, ...channels] = /^#?([0-9a-f]{2})([0-9a-f]{2})([0-9a-f]{2})$/i.exec(text) ?? []
  const [red = 0, green = 0, blue = 0] = channels.map((channel) => parseInt(channel, 16))
  return { red, green, blue }
}
