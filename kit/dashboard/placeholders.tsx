/*
 * Figures for the people who run the service. They are drawn on its web pages only; screens shared
 * with those pages may name them here, where they show nothing.
 */

type Figures = Record<string, unknown>

export const StatCard = (_figures: Figures) => null

export const TimeSeriesGraph = (_figures: Figures) => null

export const TimeRangeSelect = (_figures: Figures) => null

export const DataTable = (_figures: Figures) => null
