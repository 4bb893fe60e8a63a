/** Milliseconds from one word to the next, and what a sign at a word's end adds. */
const PACE = 34
const pauses: [end: RegExp, ms: number][] = [
  [/[.!?…]["”']?$/, 190],
  [/[,;:–]["”']?$/, 80],
]

/**
 * Lets a text appear word by word. All of it has its place from the start, so nothing moves while one reads; a
 * touch shows the rest at once.
 */
export function streamIn(element: HTMLElement) {
  if (matchMedia('(prefers-reduced-motion: reduce)').matches) return
  const text = element.textContent ?? ''
  let delay = 150
  const parts = text.split(/(\s+)/).map((part) => {
    if (!part.trim()) return part
    const word = document.createElement('span')
    word.className = 'word'
    word.textContent = part
    word.style.animationDelay = `${delay}ms`
    delay += PACE + (pauses.find(([end]) => end.test(part))?.[1] ?? 0)
    return word
  })
  element.replaceChildren(...parts)
  const finish = () => {
    clearTimeout(timer)
    element.removeEventListener('click', finish)
    element.replaceChildren(text)
  }
  const timer = setTimeout(finish, delay + 500)
  element.addEventListener('click', finish)
}
