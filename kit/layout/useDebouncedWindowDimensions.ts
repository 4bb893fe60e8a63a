import { useDebounceValue, useWindowDimensions } from 'tamagui'

/** The window's size once it has stopped changing, for whatever is dear to lay out anew. */
export const useDebouncedWindowDimensions = () => useDebounceValue(useWindowDimensions(), 200)
