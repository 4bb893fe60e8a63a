/*
 * Lays the settings over the page as two levels of tabs, both made by `choice`. Each level stores
 * its choice under a key of its own, so the panel opens where it was left. Choosing an outer tab
 * builds its inner tabs anew, and these read their own key again. Whether the panel is open is
 * stored too, for the play page to read when it starts.
 */
import { icon, make } from '../dom'
import { keep, readText } from '../handed'
import type { Adventure } from '../play/operations'
import type { User } from '../user'
import { adventurePages } from './adventurePages'
import { gameplayPages } from './gameplayPages'

export interface PanelContent {
  adventure: Adventure
  user: User
  /** Called when a setting has changed. */
  onChange: () => void
}

type Choices = 'settingsSelectedTab' | 'settingsAdventureSelectedTab' | 'settingsGameplaySelectedTab'

export interface Page {
  /** As the client stores the choice. */
  name: string
  label: string
  icon: string
  /**
   * Called at each choice, so a page loses whatever it hasn't stored when another is chosen.
   */
  draw: () => HTMLElement
}

/** A row of buttons above the page that they choose. The client remembers the choice. */
function choice(key: Choices, pages: Page[], className: string) {
  const buttons = pages.map(({ name, label, icon: picture }) =>
    make('button', { role: 'tab', onclick: () => show(name) }, icon(picture), label),
  )
  const element = make('div', { class: className }, make('div', { role: 'tablist' }, ...buttons))

  function show(name: string) {
    // A name that isn't among the pages, or none at all, gives -1, which becomes 0 and so the
    // first page.
    const chosen = Math.max(
      0,
      pages.findIndex((page) => page.name === name),
    )
    // Opening the panel writes nothing if the stored name is valid; an unknown one is replaced by
    // the first page's name.
    if (readText(key) !== pages[chosen].name) keep(key, pages[chosen].name)
    buttons.forEach((button, index) => (button.ariaSelected = String(index === chosen)))
    // The row of buttons is put back as the first child, so only the page below it changes.
    element.replaceChildren(element.firstElementChild!, pages[chosen].draw())
  }

  show(readText(key))
  return element
}

/** The settings of the game: over the story on phones, beside it on tablets. */
export function openPanel(content: PanelContent) {
  const close = () => {
    keep('settingsDrawerOpened', false)
    panel.remove()
  }
  const panel = make(
    'div',
    {
      class: 'panel',
      onclick: ({ target }: Event) => {
        // The target is the panel itself only for a press beside the section. A press on anything
        // within a link closes it too, since the link leads to another page.
        if (target === panel || (target as Element).closest('a')) close()
      },
    },
    make(
      'section',
      { role: 'tabpanel', label: 'Settings' },
      make('button', { class: 'round close', label: 'Close settings', onclick: close }, icon('close')),
      choice(
        'settingsSelectedTab',
        [
          {
            ...{ name: 'adventure', label: 'Adventure', icon: 'scroll' },
            draw: () => choice('settingsAdventureSelectedTab', adventurePages(content), 'pills'),
          },
          {
            ...{ name: 'gameplay', label: 'Gameplay', icon: 'controller' },
            draw: () => choice('settingsGameplaySelectedTab', gameplayPages(content), 'pills'),
          },
        ],
        'tabs',
      ),
    ),
  )
  keep('settingsDrawerOpened', true)
  document.body.append(panel)
}
