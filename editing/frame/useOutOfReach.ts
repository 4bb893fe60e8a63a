/** Props for a view that shows, but can't be reached by a screen reader while something else stands in front of it. */
export const useOutOfReach = (isCovered: boolean) =>
  ({
    'aria-hidden': isCovered,
    importantForAccessibility: isCovered ? 'no-hide-descendants' : 'auto',
  }) as const
