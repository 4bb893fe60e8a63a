import { formatNumber } from './formatNumber'

test.each([
  [0, '0'],
  [undefined, '0'],
  [NaN, '0'],
  [Infinity, '0'],
  [-Infinity, '0'],
  [0.4, '0'],
  [0.5, '1'],
  [7, '7'],
  [999.4, '999'],
  [999.6, '1000'],
  [1000, '1.0k'],
  [1049, '1.0k'],
  [1050, '1.1k'],
  [1150, '1.1k'],
  [1250, '1.3k'],
  [9950, '9.9k'],
  [9960, '10k'],
  [12345, '12k'],
  [99999, '100k'],
  [999_499, '999k'],
  [999_999, '1000k'],
  [1.5e6, '1.5M'],
  [2e9, '2.0B'],
  [3.5e15, '3.5P'],
  [1e18, '1.0E'],
  [1e21, '1000E'],
  [-1500, '-1500'],
])('%p reads "%s"', (value, text) => {
  expect(formatNumber(value)).toBe(text)
})

test.each([
  [0, 2, '0'],
  [4000, 1, '4.0k'],
  [500, 1, '500.0'],
  [1234, 2, '1.23k'],
])('%p with %p decimals reads "%s"', (value, decimals, text) => {
  expect(formatNumber(value, decimals)).toBe(text)
})
