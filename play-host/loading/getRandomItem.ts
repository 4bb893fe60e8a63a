/**
 * Each index is equally likely; an empty list gives undefined.
 */
export const getRandomItem = <Item>(list: readonly Item[]): Item =>
  list[Math.floor(Math.random() * list.length)]
