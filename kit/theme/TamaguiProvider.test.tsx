import { render, screen } from '@testing-library/react-native'

import { config, TamaguiProvider } from '..'

test('phones have one host for overlays, and it fills the window', () => {
  render(<TamaguiProvider config={config} defaultTheme="dark" />)
  expect(screen.toJSON()).toMatchObject({
    props: { name: 'root', style: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0 } },
  })
})
