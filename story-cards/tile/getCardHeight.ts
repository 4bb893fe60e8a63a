import type { ViewMode } from '../../discovery/searchBar/ViewSwitch'

const heights = { grid: '$29', list: '$18', compact: '$8' } as const

export const getCardHeight = (view: ViewMode = 'grid') => heights[view] ?? heights.grid
