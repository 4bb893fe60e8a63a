import { make } from './dom'

/** A few words that leave by themselves. */
export function notice(text: string) {
  document.querySelector('.notice')?.remove()
  const element = make('div', { class: 'notice', role: 'status' }, text)
  document.body.append(element)
  setTimeout(() => element.remove(), 4000)
}
