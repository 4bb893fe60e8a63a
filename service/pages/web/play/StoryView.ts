import { icon, make } from '../dom'
import { veilOnScroll } from './opening'
import type { Action } from './operations'
import { streamIn } from './streamIn'

const inputIcons: Partial<Record<Action['type'], string>> = { do: 'run', say: 'comment' }

/** What a step shows of its text. The rest, a mark or empty lines before it, is kept for saving. */
function split({ text }: Action) {
  const [lead] = /^(> |\s+)?/.exec(text)!
  return { lead, shown: text.slice(lead.length).trimEnd() }
}

function stepElement(action: Action) {
  if (action.type === 'see') {
    return make(
      'figure',
      { class: 'step see' },
      make('img', { src: action.imageUrl ?? '', alt: action.imageText ?? '', loading: 'lazy' }),
      make('figcaption', {}, action.imageText ?? ''),
    )
  }
  const mark = inputIcons[action.type]
  const text = make('div', { class: 'text' }, split(action).shown)
  return make('section', { class: `step ${mark ? 'input' : 'told'}` }, mark && icon(mark), text)
}

const isVisible = ({ undoneAt, deletedAt }: Action) => !undoneAt && !deletedAt

/** Space above the newest turn, below the bar. */
const MARGIN = 12

/** The story as it scrolls. A new turn begins near the top, and its text flows into the room below. */
export class StoryView {
  readonly element: HTMLElement
  private readonly steps = make('div', { class: 'steps' })
  private readonly room = make('div')
  /** Screen readers hear new text once, rather than word by word. */
  private readonly spoken = make('div', { class: 'spoken', ariaLive: 'polite' })
  private readonly actions = new Map<string, Action>()
  private readonly elements = new Map<string, HTMLElement>()
  private newestTurn?: HTMLElement

  constructor(opening: HTMLElement, loadOlder: () => Promise<Action[]>) {
    this.element = make('main', { class: 'story', tabIndex: -1 }, opening, this.steps, this.room, this.spoken)
    veilOnScroll(this.element, opening)
    this.element.addEventListener('scroll', () => this.showOlder(loadOlder), { passive: true })
    new ResizeObserver(() => this.makeRoom()).observe(this.element)
  }

  /** Where the newest turn begins: just below the bar, which lies over the story. */
  private get readingLine() {
    return (document.querySelector<HTMLElement>('.bar')?.offsetHeight ?? 0) + MARGIN
  }

  private get visible() {
    return [...this.actions.values()]
      .filter(isVisible)
      .sort((one, other) => Number(one.id) - Number(other.id))
  }

  get last() {
    return this.visible.at(-1)
  }

  get count() {
    return this.actions.size
  }

  /** The opening stays. */
  get canUndo() {
    return this.visible.length > 1
  }

  /** What the player typed for the newest turn. */
  get lastInput() {
    const [, said, did] = /^> You (?:say "(.*)"|(.*?)\.?)$/s.exec(this.visible.slice(-2)[0]?.text ?? '') ?? []
    if (said) return { type: 'say', text: said } as const
    return did ? ({ type: 'do', text: did } as const) : undefined
  }

  get hasUndone() {
    return [...this.actions.values()].some(({ undoneAt, deletedAt }) => undoneAt && !deletedAt)
  }

  private draw(changed: Action[]) {
    for (const action of changed) {
      const before = this.actions.get(action.id)
      this.actions.set(action.id, action)
      if (before && isVisible(before) === isVisible(action) && before.text === action.text) continue
      this.elements.get(action.id)?.remove()
      this.elements.delete(action.id)
    }
    const visible = this.visible
    for (const [index, action] of visible.entries()) {
      if (this.elements.has(action.id)) continue
      const element = stepElement(action)
      const next = visible.slice(index + 1).find(({ id }) => this.elements.has(id))
      this.steps.insertBefore(element, next ? this.elements.get(next.id)! : null)
      this.elements.set(action.id, element)
    }
  }

  /** A story that goes on begins with its last lines above the controls, any other with its title. */
  open(actions: Action[], goesOn: boolean) {
    this.draw(actions)
    if (!goesOn || !this.canUndo) return
    const showEnd = () => (this.element.scrollTop = this.element.scrollHeight)
    showEnd()
    void document.fonts.ready.then(showEnd)
  }

  /** Takes in what the service says has changed. New text streams in; what was undone is simply back. */
  update(changed: Action[]) {
    const unknown = changed.filter(({ id }) => !this.actions.has(id))
    const drawn = new Set(this.elements.keys())
    this.draw(changed)
    for (const { id } of unknown) {
      const text = this.elements.get(id)?.querySelector<HTMLElement>('.told .text')
      if (!text) continue
      this.spoken.textContent = text.textContent
      streamIn(text)
    }
    const added = changed.map(({ id }) => id).find((id) => this.elements.has(id) && !drawn.has(id))
    const turn = this.elements.get(added ?? this.last?.id ?? '')
    if (turn && (added || !this.newestTurn?.isConnected)) this.showTurn(turn)
  }

  private showTurn(turn: HTMLElement) {
    // A continuation belongs to the input above it.
    const previous = turn.previousElementSibling
    this.newestTurn = turn.matches('.told') && previous?.matches('.input') ? (previous as HTMLElement) : turn
    this.makeRoom()
    this.element.scrollTo({ top: this.newestTurn.offsetTop - this.readingLine, behavior: 'smooth' })
  }

  /** The newest turn can only stand near the top if there is something below it to scroll. */
  private makeRoom() {
    if (!this.newestTurn?.isConnected) return
    const filled = this.steps.offsetTop + this.steps.offsetHeight - this.newestTurn.offsetTop
    this.room.style.height = `${Math.max(0, this.element.clientHeight - this.readingLine - filled)}px`
  }

  private isLoading = false

  private async showOlder(loadOlder: () => Promise<Action[]>) {
    if (this.isLoading || this.element.scrollTop > 1500) return
    this.isLoading = true
    try {
      const older = await loadOlder()
      // Before the first step there is nothing to ask for, and a story on its way to a new turn isn't held up.
      if (older.length === 0) return
      const below = this.element.scrollHeight - this.element.scrollTop
      this.draw(older)
      this.element.scrollTop = this.element.scrollHeight - below
      this.isLoading = false
    } catch {
      setTimeout(() => (this.isLoading = false), 3000)
    }
  }

  /** Lets the player write into the story, beginning at its end. */
  startEditing() {
    this.element.classList.add('editing')
    for (const text of this.texts()) {
      // A text that still streams in would end as it was told, whatever is written into it.
      text.click()
      text.contentEditable = 'plaintext-only'
    }
    const last = this.texts().at(-1)
    if (!last) return
    last.focus({ preventScroll: true })
    getSelection()?.selectAllChildren(last)
    getSelection()?.collapseToEnd()
    const hidden = last.getBoundingClientRect().bottom - this.element.getBoundingClientRect().bottom
    if (hidden > 0) this.element.scrollBy({ top: hidden + MARGIN, behavior: 'smooth' })
  }

  stopEditing() {
    this.element.classList.remove('editing')
    for (const text of this.texts()) text.contentEditable = 'false'
  }

  /** Shows a step again as the service knows it. */
  restore(actionId: string) {
    const text = this.elements.get(actionId)?.querySelector<HTMLElement>('.text')
    if (text) text.textContent = split(this.actions.get(actionId)!).shown
  }

  private texts() {
    return [...this.steps.querySelectorAll<HTMLElement>('.text')]
  }

  private *written() {
    for (const [id, element] of this.elements) {
      const text = element.querySelector<HTMLElement>('.text')
      if (text) yield { id, text, ...split(this.actions.get(id)!) }
    }
  }

  /** The steps that were written into, with their new texts. */
  edited() {
    return [...this.written()]
      .filter(({ text, shown }) => text.innerText.trimEnd() !== shown)
      .map(({ id, text, lead }) => ({ actionId: id, text: lead + text.innerText.trimEnd() }))
  }

  /** The step in which the cursor stands, with the text before the cursor. */
  beforeCursor() {
    const selection = getSelection()
    if (!selection?.rangeCount) return undefined
    const range = selection.getRangeAt(0)
    const found = [...this.written()].find(({ text }) => text.contains(range.startContainer))
    if (!found) return undefined
    const before = document.createRange()
    before.setStart(found.text, 0)
    before.setEnd(range.startContainer, range.startOffset)
    return { actionId: found.id, text: found.lead + before.toString() }
  }
}
