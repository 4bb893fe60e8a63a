/** Only a browser can be reloaded, and then go back. */
export const useKeptRoot = () => {}
