/** On phones a zoom around a list doesn't change what the list measures. */
export const useZoomEnd = (_list: unknown) => undefined
