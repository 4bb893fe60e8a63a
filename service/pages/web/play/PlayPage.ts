/*
 * Plays one adventure by tying the story view, the controls and the service together. What the
 * player does to the story goes through `change`, which lets one request run at a time and returns
 * the answer only on success, so callers touch the controls only then. What others do arrives by
 * subscription and goes into the same `story.update`. Somebody who may not play gets the story
 * without controls, settings or subscription.
 */
import { make } from '../dom'
import { isOn, keep, readText } from '../handed'
import { isWebApp, onHostText, tell } from '../host'
import { navigate, storyPath } from '../navigate'
import { notice } from '../notice'
import { openPanel } from '../panel/panel'
import { follow } from '../service'
import { textSizeOf, type User } from '../user'
import { bar, roundButton } from './bar'
import { Controls } from './Controls'
import { openingOf } from './opening'
import * as service from './operations'
import type { Action, Adventure, Played, StepType } from './operations'
import { shareRecentlyPlayed } from './recentlyPlayed'
import { StoryView } from './StoryView'

/** Steps that are loaded at once. */
const WINDOW = 60
/**
 * Counted from the opening of this page; retries don't count.
 */
const TURNS_BEFORE_REVIEW = 3
/** Milliseconds in which a turn can be read. */
const READING_TIME = 6000

/** One adventure, from where it stands. Returns what ends the page. */
export function playPage(first: Adventure & { actionWindow: Action[] }, user: User) {
  // Replaced whenever an answer brings a newer one, so the settings show the latest state, while
  // the title and the cover stay those of the first.
  let adventure: Adventure = first
  const { shortId } = first
  const mayPlay = first.isOwner || first.userJoined
  let turns = 0
  let isBusy = false

  // The count is read at each call and includes undone steps, as these are held too. An adventure
  // that isn't found gives an empty list, which the story takes as its beginning. The type is
  // written out because the initializer refers to the constant itself.
  const story: StoryView = new StoryView(
    openingOf(first),
    async () =>
      ((await service.loadAdventure(shortId, WINDOW, story.count)) ?? { actionWindow: [] }).actionWindow,
  )

  function showState() {
    controls.allow({ undo: story.canUndo, redo: story.hasUndone, retry: story.last?.type === 'continue' })
  }

  /** Sends one change at a time; what the service makes of it is shown at once. */
  async function change(send: () => Promise<Played>) {
    // A second tap is dropped rather than queued, and to its caller it looks like a failure.
    if (isBusy) return undefined
    isBusy = true
    page.classList.add('busy')
    try {
      const played = await send()
      adventure = played.adventure ?? adventure
      story.update(played.actions ?? [])
      // The storyteller's page in the settings reads this record. An answer without a context
      // leaves the last one in place.
      if (played.context) keep('lastAction', played.context)
      shareRecentlyPlayed().catch(console.warn)
      return played
    } catch (error) {
      notice((error as Error).message)
      return undefined
    } finally {
      // Runs after a failure too, or no further turn could be taken.
      isBusy = false
      page.classList.remove('busy')
      showState()
    }
  }

  async function take(type: StepType, text?: string) {
    // After a failure the words are still in the field and can be sent again.
    if (!(await change(() => service.takeTurn({ shortId, type, text })))) return
    // Continue sends no text, so something half written stays.
    if (type !== 'continue') controls.clear()
    turns += 1
    // Equality makes this happen once, at the third turn, however many follow.
    if (turns === TURNS_BEFORE_REVIEW && user.shouldPromptReview) {
      setTimeout(() => tell('promptReview'), READING_TIME)
    }
  }

  async function undo() {
    // Read before the request, because afterwards the newest turn is a different one.
    const taken = story.lastInput
    if ((await change(() => service.undoTurn(shortId))) && taken) controls.offer(taken.type, taken.text)
  }

  async function redo() {
    if (await change(() => service.redoTurn(shortId))) controls.withdrawOffer()
  }

  const controls = new Controls({
    take,
    undo,
    redo,
    retry: () => change(() => service.retryTurn(shortId)),
    edit: startEditing,
  })

  function startEditing() {
    page.classList.add('editing')
    story.startEditing()
    tell('beginEditMode')
  }

  async function finishEditing(rewinds: boolean) {
    // The client and the page's own bar can both end the editing; whichever comes second finds the
    // class gone and does nothing.
    if (!page.classList.contains('editing')) return
    const cut = rewinds ? story.beforeCursor() : undefined
    // The step with the cursor is left out, since the rewind sends its text up to the cursor
    // itself. With steps 4 and 6 changed and the cursor in 6, only 4 is saved as an edit.
    const edits = story.edited().filter(({ actionId }) => actionId !== cut?.actionId)
    page.classList.remove('editing')
    story.stopEditing()
    tell('endEditMode')
    // One after the other, since `change` refuses a second request while one runs. An edit that
    // fails is shown again as it was, and the rest still go out.
    for (const edit of edits) {
      if (!(await change(() => service.editStory({ shortId, ...edit })))) story.restore(edit.actionId)
    }
    // Comes after the edits, so that changes to the other steps are sent before the story is cut.
    if (cut) await change(() => service.rewindStory({ shortId, ...cut }))
  }

  onHostText((text) => {
    if (text === 'rewindToHere') void finishEditing(true)
    if (text === 'finishEditing') void finishEditing(false)
  })

  // Reads all its settings anew, so it serves both the start and any change made in the panel.
  function followSettings() {
    controls.followSettings()
    page.classList.toggle('colourful', isOn('dynamicColor'))
    page.dataset.size = textSizeOf(user)
  }

  const showSettings = () => openPanel({ adventure, user, onChange: followSettings })

  const cover = adventure.image ? `--cover: url("${adventure.image}/blur150")` : ''
  const page = make(
    'div',
    { class: 'play', style: cover },
    make('div', { class: 'ambience' }),
    story.element,
    bar(adventure.title, mayPlay ? roundButton('gear', 'Settings', showSettings) : undefined),
    mayPlay ? controls.element : strangersWay(adventure),
    // The tablet's client has no bar of its own for this.
    make(
      'footer',
      { class: 'editingBar' },
      make(
        'button',
        { onmousedown: keepCursor, onclick: () => finishEditing(true) },
        'Rewind Story to Cursor',
      ),
      make('button', { class: 'primary', onclick: () => finishEditing(false) }, 'Done'),
    ),
  )
  page.classList.toggle('ownEditingBar', isWebApp())
  document.body.replaceChildren(page)
  // Before `open`, because the text size changes the height of the story and `open` scrolls to its
  // end.
  followSettings()
  story.open(first.actionWindow, mayPlay)
  showState()

  // Only on wide screens does the panel come back by itself.
  if (matchMedia('(min-width: 701px)').matches && readText('settingsDrawerOpened') === 'true') showSettings()

  // The caller gets a function in either case and can call it without asking.
  if (!mayPlay) return () => {}
  shareRecentlyPlayed().catch(console.warn)
  // Others may play, too.
  return follow<{ actions: Action[] }>(service.PAGE_ACTIONS, { shortId }, ({ actions }) => {
    story.update(actions)
    showState()
  })
}

/**
 * Without this a press on the button could move the cursor out of the text before `beforeCursor`
 * has read it.
 */
const keepCursor = (event: Event) => event.preventDefault()

/** Somebody else's adventure can be read, and its scenario played. */
const strangersWay = (adventure: Adventure) =>
  make(
    'footer',
    { class: 'controls' },
    make('p', {}, 'This is somebody else’s adventure.'),
    make(
      'div',
      { class: 'row' },
      !isWebApp() &&
        make('button', { onclick: () => navigate(`${storyPath('adventure', adventure)}/read`) }, 'Read it'),
      adventure.scenario
        ? make(
            'button',
            { class: 'primary', onclick: () => navigate(storyPath('scenario', adventure.scenario!)) },
            'Play your own',
          )
        : undefined,
    ),
  )
