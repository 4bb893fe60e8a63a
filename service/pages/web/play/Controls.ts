/*
 * Turns taps and keys into the commands given to the constructor, and offers methods through which
 * the play page answers. The way to take a turn isn't held in a field but read from the stored
 * `actionMode` whenever it is needed. Sending leaves the text where it is; the page calls `clear`
 * once the turn has succeeded. After an undo and a redo, `offer` and `withdrawOffer` put the
 * player's words into the field and take them out.
 */
import { icon, make } from '../dom'
import { isOn, keep, readText } from '../handed'
import type { StepType } from './operations'

type InputType = Exclude<StepType, 'continue'>

/**
 * The keys are also the values stored as `actionMode`, and their order is that of the buttons.
 */
const modes: Record<InputType, { icon: string; label: string; question: string }> = {
  do: { icon: 'run', label: 'Do', question: 'What do you do?' },
  say: { icon: 'comment', label: 'Say', question: 'What do you say?' },
  story: { icon: 'scroll', label: 'Story', question: 'What happens next?' },
}

/**
 * Nothing is returned to the controls: how a command ended reaches them through `clear`, `offer`,
 * `withdrawOffer` and `allow`.
 */
export interface Commands {
  take: (type: StepType, text?: string) => void
  undo: () => void
  redo: () => void
  edit: () => void
  retry: () => void
}

/** What the player's thumbs reach: the tools, and the field with its three ways to take a turn. */
export class Controls {
  readonly element: HTMLElement
  private readonly field: HTMLTextAreaElement
  private readonly sendButton: HTMLButtonElement
  private readonly tools: Record<'undo' | 'redo' | 'edit' | 'retry' | 'continue', HTMLButtonElement>
  private readonly modeButtons: [InputType, HTMLButtonElement][]

  constructor(private readonly commands: Commands) {
    const tool = (name: string, label: string, onclick: () => void) =>
      make('button', { class: 'tool', label, onclick }, icon(name), make('span', { class: 'label' }, label))
    this.tools = {
      undo: tool('undo', 'Undo', commands.undo),
      redo: tool('restore', 'Redo', commands.redo),
      edit: tool('pencil', 'Edit', commands.edit),
      retry: tool('retry', 'Retry', commands.retry),
      continue: tool('arrow_right', 'Continue', () => commands.take('continue')),
    }
    this.modeButtons = (Object.keys(modes) as InputType[]).map((type) => [
      type,
      make(
        'button',
        { class: 'mode', onmousedown: keepFocus, onclick: () => this.choose(type) },
        icon(modes[type].icon),
        modes[type].label,
      ),
    ])
    this.field = make('textarea', {
      rows: 1,
      maxLength: 4000,
      enterKeyHint: 'send',
      autocomplete: 'off',
      oninput: () => this.fit(),
      onkeydown: (event) => {
        // Shift and Enter begin a new line, and an Enter that ends a composition belongs to the
        // input method.
        if (event.key !== 'Enter' || event.shiftKey || event.isComposing) return
        event.preventDefault()
        this.send()
      },
    })
    this.sendButton = make(
      'button',
      { class: 'send', label: 'Send', onmousedown: keepFocus, onclick: () => this.send() },
      icon('arrow_up'),
    )
    this.element = make(
      'footer',
      { class: 'controls' },
      make('div', { class: 'tools' }, ...Object.values(this.tools)),
      make('div', { class: 'modes' }, ...this.modeButtons.map(([, button]) => button)),
      make('div', { class: 'field' }, this.field, this.sendButton),
    )
    // Last in the constructor, because `choose` needs both the mode buttons and the field.
    this.choose(this.mode)
  }

  private get mode(): InputType {
    const stored = readText('actionMode')
    // An unknown or missing value counts as “do”, which `choose` then stores.
    return stored in modes ? (stored as InputType) : 'do'
  }

  private choose(type: InputType) {
    if (type !== readText('actionMode')) keep('actionMode', type)
    for (const [mode, button] of this.modeButtons) button.ariaPressed = String(mode === type)
    this.field.placeholder = modes[type].question
    this.field.ariaLabel = modes[type].question
    this.field.autocapitalize = type === 'do' ? 'none' : 'sentences'
  }

  private fit() {
    // Without this the field could only grow: its `scrollHeight` is never less than the height it
    // already has.
    this.field.style.height = 'auto'
    // Under another screen of the client it has no height to measure.
    if (this.field.scrollHeight) this.field.style.height = `${this.field.scrollHeight}px`
    this.sendButton.disabled = !this.field.value.trim()
  }

  private send() {
    const text = this.field.value.trim()
    // Enter doesn't pass through the disabled button, so blank text has to be stopped here as
    // well.
    if (!text) return
    this.commands.take(this.mode, text)
  }

  /** The turn was taken: the field is free, and stays open for those who like it so. */
  clear() {
    this.field.value = ''
    this.fit()
    if (!isOn('stickyTextInput')) this.field.blur()
  }

  /**
   * The words offered last, by which `withdrawOffer` can tell whether the player has changed them.
   */
  private offered = ''

  /** Gives words back that were taken out of the story, unless something new has been begun. */
  offer(type: InputType, text: string) {
    if (this.field.value.trim()) return
    // The mode comes back with the words, so that sending them again takes the same kind of turn.
    this.choose(type)
    this.offered = text
    this.field.value = text
    // Setting the value from code fires no input event, so the height and the button are brought
    // up to date by hand.
    this.fit()
  }

  /** The words have returned to the story. */
  withdrawOffer() {
    // Offered “open the door” and now reading “open the door slowly”, the field is the player's
    // own and stays.
    if (this.field.value !== this.offered) return
    this.field.value = ''
    this.fit()
  }

  followSettings() {
    this.element.classList.toggle('bare', isOn('hideButtonLabels'))
    // At the start this is the first fit, made once the field is in the document, and it also
    // disables the button of an empty field.
    this.fit()
  }

  /**
   * Continue and Edit aren't among these and stay enabled.
   */
  allow(allowed: Record<'undo' | 'redo' | 'retry', boolean>) {
    for (const name of ['undo', 'redo', 'retry'] as const) this.tools[name].disabled = !allowed[name]
  }
}

/** A press beside the field leaves its keyboard open. */
const keepFocus = (event: Event) => event.preventDefault()
