import { contentHeightPercent, fittingSnapPoint } from './sheetDimensions'

test.each([
  [0, 880, 18.3, 5.9],
  [396, 880, 57, 50.9],
  [836, 880, 100, 100],
  [1200, 880, 135.6, 100],
])(
  'content %d high in a window of %d takes %d percent, and its sheet opens to %d',
  (height, window, share, snap) => {
    const percent = contentHeightPercent(height, window)
    expect(percent).toBeCloseTo(share, 1)
    expect(fittingSnapPoint(percent, window)).toBeCloseTo(snap, 1)
  },
)
