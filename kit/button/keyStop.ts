/** Phones walk from one pressable thing to the next by themselves. */
export const keyStop = (_press: () => void) => ({})
