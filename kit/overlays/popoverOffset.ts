import { StatusBar } from 'react-native'

const gap = 8

/**
 * What a popover leaves free between itself and its anchor. On Android its library looks for the anchor below the status
 * bar, though places count from the screen's edge.
 */
export function popoverOffset({ placement }: { placement: string }) {
  const excess = StatusBar.currentHeight ?? 0
  return placement.startsWith('top') ? gap + excess : gap - excess
}
