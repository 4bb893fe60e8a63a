import { renderWithKit, resizeWindow } from '../testing/renderWithKit'
import { useMediaFaster, type MediaFlags } from './mediaStore'
import { UseMediaProvider } from './UseMediaProvider'

test('readers follow the window, in one step for all flags', () => {
  const seen: string[] = []

  function Reader() {
    const media = useMediaFaster()
    const names = Object.keys(media) as (keyof MediaFlags)[]
    seen.push(names.filter((name) => media[name]).join(' '))
    return null
  }

  resizeWindow(800)
  renderWithKit(
    <UseMediaProvider>
      <Reader />
    </UseMediaProvider>,
  )
  resizeWindow(1280)

  expect(seen).toEqual([
    '',
    'tablet mobile isDesktop isLaptop isTablet',
    'desktop laptop tablet mobile isDesktop',
  ])
})
