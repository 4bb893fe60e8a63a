/*
 * Shows what the storyteller had to read and lets the player change how the game looks. The token
 * counts come from the stored `lastAction` record, which the play page writes after a turn.
 * Switches are stored through `turn` and the text size through the user, and a callback then
 * applies the change: the storyteller's page redraws itself, the appearance page calls `onChange`.
 */
import { make } from '../dom'
import { allHanded, isOn, readRecord, turn } from '../handed'
import type { Switch } from '../handed'
import { notice } from '../notice'
import { saveTextSize, textSizeOf, textSizes } from '../user'
import type { Page, PanelContent } from './panel'

function toggle(key: Switch, title: string, description: string, onChange: () => void) {
  const box = make('input', {
    type: 'checkbox',
    checked: isOn(key),
    onchange: () => {
      // Stored before the callback runs, because the callback reads the switch again with `isOn`.
      turn(key, box.checked)
      onChange()
    },
  })
  return make('label', { class: 'toggle' }, make('span', {}, make('strong', {}, title), description), box)
}

interface Context {
  contextSections: { type: string; title?: string; usedTokenCount: number; totalTokenCount: number }[]
  versionInfo: { maxContextTokens: number }
}

/**
 * This order is also that of the meter and of the list below it. A section of a type not named
 * here appears in neither, though it still counts for the warning.
 */
const sectionNames: Record<string, string> = {
  instructions: 'Instructions',
  plotEssentials: 'Plot essentials',
  storySummary: 'Summary',
  storyCard: 'Story cards',
  authorsNote: 'Author’s note',
  memory: 'Memories',
  frontHistory: 'The story so far',
}

/** What the storyteller had before it when it told the newest step. */
function drawContext(warns: boolean) {
  // Before the first turn the record is empty, which makes `most` 0 and leads to the hint instead
  // of the meter.
  const { contextSections = [], versionInfo } = readRecord<Context>('lastAction')
  const most = versionInfo?.maxContextTokens ?? 0
  // One section is enough: 800 tokens used out of 1200 means that something was left out.
  const isCut = contextSections.some(
    ({ usedTokenCount, totalTokenCount }) => usedTokenCount < totalTokenCount,
  )
  // Sections of one type are added up, so two story cards of 120 and 80 tokens become one part of
  // 200.
  const sums = Object.keys(sectionNames).map((type) => {
    const sections = contextSections.filter((section) => section.type === type)
    return { type, used: sections.reduce((sum, { usedTokenCount }) => sum + usedTokenCount, 0) }
  })
  // This also keeps the widths below from being divided by zero. With 2000 tokens at most, a part
  // of 500 is 25% wide.
  if (!most)
    return make('p', { class: 'none' }, 'Take a turn, and see here what the storyteller read for it.')
  return make(
    'div',
    { class: 'context' },
    make(
      'div',
      { class: 'meter' },
      ...sums.map(({ type, used }) => make('span', { class: type, style: `width: ${(used / most) * 100}%` })),
    ),
    ...sums
      .filter(({ used }) => used)
      .map(({ type, used }) =>
        make('p', { class: `part ${type}` }, make('span', {}, sectionNames[type]), `${used} tokens`),
      ),
    warns && isCut && make('p', { class: 'warning' }, 'The beginning of the story didn’t fit any more.'),
  )
}

function drawStoryteller({ user }: PanelContent) {
  const page = make('div', { class: 'page' })
  // Handed to its own switch as the callback: a change rebuilds the whole content, the switch
  // included, from what is stored, while `page` itself stays in the panel.
  const draw = () =>
    page.replaceChildren(
      make('h3', {}, 'What the storyteller read'),
      drawContext(isOn('show-context-warning')),
      toggle('show-context-warning', 'Context warning', 'Says when something no longer fits', draw),
      ...(user.isDeveloper ? [drawHandOver()] : []),
    )
  draw()
  return page
}

const drawHandOver = () =>
  make(
    'details',
    { class: 'handed' },
    make('summary', {}, 'Handed over by the client'),
    ...allHanded().map(([key, value]) => make('p', {}, make('span', {}, key), value ?? '–')),
  )

function drawAppearance({ user, onChange }: PanelContent) {
  const current = textSizeOf(user)
  // Each button shows its size by example, 15px for the first and 3px more for each one after it.
  const sizes = textSizes.map((size, step) =>
    make(
      'button',
      {
        ...{ label: `Text size ${step + 1}`, ariaPressed: String(size === current) },
        style: `font-size: ${15 + step * 3}px`,
        // `current` is read only once, so the pressed button is moved here by its index.
        // `onChange` doesn't wait for the saving, and if that fails a notice appears while the
        // button stays pressed.
        onclick: () => {
          sizes.forEach((button, index) => (button.ariaPressed = String(index === step)))
          saveTextSize(user, size).catch((error: Error) => notice(error.message))
          onChange()
        },
      },
      'Aa',
    ),
  )
  return make(
    'div',
    { class: 'page' },
    make('div', { class: 'sizes', role: 'group', label: 'Text size' }, ...sizes),
    toggle('dynamicColor', 'Colourful', 'The cover lends the page its colours', onChange),
    toggle('stickyTextInput', 'Sticky turn input', 'The field stays open after a turn', onChange),
    toggle('hideButtonLabels', 'Hide button labels', 'More room for the story', onChange),
  )
}

export const gameplayPages = (content: PanelContent): Page[] => [
  { name: 'ai', label: 'Storyteller', icon: 'ai', draw: () => drawStoryteller(content) },
  { name: 'appearance', label: 'Appearance', icon: 'wide_brush', draw: () => drawAppearance(content) },
]
