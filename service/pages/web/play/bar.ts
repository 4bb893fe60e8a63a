import { icon, make } from '../dom'
import { isWebApp, tell } from '../host'
import { navigate } from '../navigate'

const leave = () => (isWebApp() ? navigate('/') : tell('exitGame'))

export const roundButton = (name: string, label: string, onclick: () => void) =>
  make('button', { class: 'round', label, onclick }, icon(name))

/** Lies over the story: the way out, the title once it has scrolled away, and room for a button. */
export const bar = (title: string | null, button?: HTMLElement) =>
  make(
    'nav',
    { class: 'bar' },
    roundButton('arrow_left', 'Leave the game', leave),
    make('h2', {}, title || 'Untitled'),
    button ?? make('span', { class: 'round' }),
  )
