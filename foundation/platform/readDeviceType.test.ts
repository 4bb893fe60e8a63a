import { readDeviceType } from './readDeviceType.web'

test('a browser shows the phone until its address asks for a tablet, which the tab remembers', () => {
  const stored = new Map<string, string>()
  const sessionStorage = {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
  }
  const open = (search: string) => {
    Object.assign(window, { location: { search }, sessionStorage })
    return readDeviceType()
  }

  expect(['', '?device=fridge', '?device=tablet', '', '?device=phone', ''].map(open)).toEqual([
    'phone',
    'phone',
    'tablet',
    'tablet',
    'phone',
    'phone',
  ])
})
