import { useEffect, type RefObject } from 'react'

interface Strip {
  getScrollableNode?: () => unknown
}

/** How far a pressed mouse may tremble. */
const SLACK = 6

/** Lets a mouse drag a strip of pages sideways, as a finger does. The width is 0 while there is no strip. */
export function useMouseSwipe(strip: RefObject<Strip | null>, pageWidth: number) {
  useEffect(() => {
    const element = strip.current?.getScrollableNode?.() as HTMLElement | undefined
    if (!element || !pageWidth) return

    function press(down: PointerEvent) {
      if (down.pointerType !== 'mouse' || down.button !== 0) return
      followMouse(element!, down, pageWidth)
    }
    const keepPicture = (event: Event) => event.preventDefault()

    element.addEventListener('pointerdown', press)
    element.addEventListener('dragstart', keepPicture)
    return () => {
      element.removeEventListener('pointerdown', press)
      element.removeEventListener('dragstart', keepPicture)
    }
  }, [strip, pageWidth])
}

function followMouse(element: HTMLElement, { clientX, pointerId }: PointerEvent, pageWidth: number) {
  const start = element.scrollLeft
  let distance = 0

  function drag(event: PointerEvent) {
    const isDragged = element.hasPointerCapture(pointerId)
    if (!isDragged && Math.abs(event.clientX - clientX) < SLACK) return
    // From now on the press belongs to the strip, and what it began on is not pressed.
    if (!isDragged) element.setPointerCapture(pointerId)
    distance = clientX - event.clientX
    element.style.scrollSnapType = 'none'
    element.scrollLeft = start + distance
  }

  function release() {
    removeEventListener('pointermove', drag)
    removeEventListener('pointerup', release)
    removeEventListener('pointercancel', release)
    if (!element.hasPointerCapture(pointerId)) return
    const pages = Math.sign(distance) * Math.round(Math.abs(distance) / pageWidth + 0.3)
    settle(element, (Math.round(start / pageWidth) + pages) * pageWidth)
  }

  addEventListener('pointermove', drag)
  addEventListener('pointerup', release)
  addEventListener('pointercancel', release)
}

/** Glides to a page; the browser's own snapping would jump there. */
function settle(element: HTMLElement, page: number) {
  const target = Math.max(0, Math.min(page, element.scrollWidth - element.clientWidth))
  // Not `scrollTo`, which the toolkit replaces by its own.
  element.scroll({ left: target, behavior: 'smooth' })
  element.addEventListener('scrollend', function snap() {
    // The dragging itself also ends with this event.
    if (Math.abs(element.scrollLeft - target) > 1) return
    element.removeEventListener('scrollend', snap)
    element.style.scrollSnapType = ''
  })
}
