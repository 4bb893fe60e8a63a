/** Phones have no arrow keys to walk a list with. */
export const focusByArrows = undefined
