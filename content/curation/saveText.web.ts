/** Downloads a text under a file name. */
export async function saveText(name: string, text: string) {
  const address = URL.createObjectURL(new Blob([text], { type: 'text/plain' }))
  Object.assign(document.createElement('a'), { href: address, download: name }).click()
  // The download begins after this turn.
  setTimeout(() => URL.revokeObjectURL(address), 1000)
}
