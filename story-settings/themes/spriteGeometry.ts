import { SHEET_SIZE, type Frame, type Region, type Strip } from './slices'

export interface Size {
  width: number
  height: number
}

/** The size and place of the whole sheet behind a box, so that the box shows this part of it and nothing else. */
export function placeSheet([left, top, right, bottom]: Region, { width, height }: Size) {
  const across = width / (right - left)
  const down = height / (bottom - top)
  return { width: SHEET_SIZE * across, height: SHEET_SIZE * down, left: -left * across, top: -top * down }
}

/** So much the middle of a strip reaches over its neighbours, or a seam would show. */
const OVERLAP = 0.3

/** The sizes of a strip's pieces in a box. Its ends are drawn at half their size in the sheet. */
export function stripSizes([start, middle, end]: Strip, { width, height }: Size, isVertical = false): Size[] {
  if (isVertical) {
    const first = (start[3] - start[1]) / 2
    const last = (middle[3] - middle[1]) / 2
    return [first, Math.max(0, height - first - last + OVERLAP), last].map((length) => ({
      width,
      height: length,
    }))
  }
  const first = (start[2] - start[0]) / 2
  const last = (end[2] - middle[2]) / 2
  return [first, Math.max(0, width - first - last + OVERLAP), last].map((length) => ({
    width: length,
    height,
  }))
}

/** The same for a frame, row by row. All corners are as large as the first. */
export function frameSizes(pieces: Frame, { width, height }: Size): Size[] {
  const corner = { width: (pieces[1][0] - pieces[0][0]) / 2, height: (pieces[3][1] - pieces[0][1]) / 2 }
  const middle = {
    width: Math.max(width - 2 * corner.width, 0),
    height: Math.max(height - 2 * corner.height, 0),
  }
  return [corner, middle, corner].flatMap((row) =>
    [corner, middle, corner].map((column) => ({ width: column.width, height: row.height })),
  )
}
