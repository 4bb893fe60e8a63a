/*
 * Builds the page that stands before a scenario's story: its opening and prompt, then either
 * buttons for the options or a short form about the character. Whichever it is, the answer goes to
 * the `begin` callback as a `Beginning`, and nothing here calls the service itself.
 */
import { icon, make } from '../dom'
import { openingOf, veilOnScroll } from './opening'
import type { Beginning, Scenario } from './operations'

/** Before some scenarios begin, the player chooses a way in or says who they are. */
export const asksFirst = (scenario: Scenario) =>
  scenario.type === 'characterCreator' ||
  (scenario.type === 'multipleChoice' && choicesOf(scenario).length > 0)

/**
 * `options` holds everything below the scenario, so the parent check keeps the direct children
 * only. With b under a and c under b, asking for a gives b; c appears once b is asked in turn.
 */
const choicesOf = ({ id, options }: Scenario) => options.filter((option) => option.parentScenarioId === id)

const chooseOption = (scenario: Scenario, begin: (input: Beginning) => void) =>
  make(
    'div',
    { class: 'options' },
    ...choicesOf(scenario).map(({ shortId, title }) =>
      make(
        'button',
        { class: 'option', onclick: () => begin({ shortId }) },
        title ?? '',
        icon('chevron_right'),
      ),
    ),
  )

function introduceYourself({ shortId }: Scenario, begin: (input: Beginning) => void) {
  const line = (label: string, placeholder: string, maxLength: number) =>
    make('input', { label, placeholder, maxLength, autocomplete: 'off', enterKeyHint: 'next' })
  const name = line('Your name', 'Wren', 60)
  const character = line('Who you are', 'a retired knight with a borrowed horse', 200)
  return make(
    'form',
    {
      class: 'introduction',
      onsubmit: (event: Event) => {
        // Without this the browser would submit the form itself and load the page anew.
        event.preventDefault()
        // The fields are read on submit, so one left blank arrives as an empty string, not as
        // undefined.
        begin({ shortId, characterName: name.value, character: character.value })
      },
    },
    make('label', {}, 'Your name', name),
    make('label', {}, 'Who you are', character),
    make('button', { class: 'primary' }, 'Begin'),
  )
}

export function askFirst(scenario: Scenario, begin: (input: Beginning) => void) {
  const isChoice = scenario.type === 'multipleChoice'
  const opening = openingOf(scenario)
  const story = make(
    'main',
    { class: 'story' },
    opening,
    make(
      'div',
      { class: 'steps' },
      make('section', { class: 'step told' }, make('div', { class: 'text' }, scenario.prompt ?? '')),
      (isChoice ? chooseOption : introduceYourself)(scenario, begin),
    ),
  )
  veilOnScroll(story, opening)
  return story
}
