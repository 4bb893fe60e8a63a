import { centsOf, typedAmount } from './amounts'

test.each([
  ['', '', undefined],
  ['25', '', 2500],
  ['other', '', undefined],
  ['other', '.', undefined],
  ['other', '4.99', undefined],
  ['other', '5.', 500],
  ['other', '10.01', 1001],
])('choosing "%s" with "%s" typed sends %s cents', (preset, custom, cents) => {
  expect(centsOf(preset, custom)).toBe(cents)
})

test.each([
  ['12a', '12', '12'],
  ['$7.50', '7.5', '7.50'],
  ['7.505', '7.50', '7.50'],
  ['7.5.', '7.5', '7.5'],
  ['10,50', '10.5', '10.50'],
  ['1,050', '1.05', '1.05'],
  ['', '7', ''],
])('typing "%s" over "%s" leaves "%s"', (text, held, shown) => {
  expect(typedAmount(text, held)).toBe(shown)
})
