/** Phones scroll by touch. */
export const useMouseSwipe = (_strip: unknown, _pageWidth: number) => {}
