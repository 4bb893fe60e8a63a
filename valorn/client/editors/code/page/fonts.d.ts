/** The font itself, as an address. */
declare module '*.ttf' {
  const address: string
  export default address
}
