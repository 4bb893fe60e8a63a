/*
 * Checks the creation of a character, from the plain rules for points, story starts and skills to
 * whole runs of the screen with scripted answers. The screen tests open an address, fill in the
 * form by chance plus a known name, press a button and then look at the path, the game, the saves
 * or the toast. Where the order of replies matters, a test holds them back and releases them by
 * hand.
 */
import { act, fireEvent, screen as app } from '@testing-library/react-native'

import { press, wait } from '../../../foundation/testing/renderScreen'
import { newGame } from '../../engine/testing/newGame'
import { newWorldConfig } from '../../engine/testing/newWorld'
import { renderInGame } from '../testing/renderInGame'
import { ValornCreateCharacterScreen } from '../ValornCreateCharacterScreen'
import { offeredStarts, repairSkills } from './choices'
import { canLower, canRaise, change, getAttributeDescription, newPurse } from './pointBuy'

type Situation = Parameters<typeof renderInGame>[1]

const form = <ValornCreateCharacterScreen />
/**
 * More parameters are appended as they stand, such as "&addLocal=true".
 */
const atSlot = (slotNumber: number, more = '') =>
  `/valorn/createCharacter?slotNumber=${slotNumber}&worldShortId=thevale00001${more}`
const noSaves = { ValornSaves: () => ({ valornSaves: [] }), sendValornEvent: () => ({}) }

/**
 * The answers are merged one by one: a test that scripts only ValornRunAITask still gets the empty
 * list of saves.
 */
const open = (path: string, { answers, ...situation }: Situation = {}) =>
  renderInGame(form, { path, answers: { ...noSaves, ...answers }, ...situation })

/**
 * The field is looked up at each call, since the form can leave the page and come back in between.
 */
const name = () => app.getByLabelText('Character name')

/** A character by chance, but of a known name. */
async function fillIn(text: string) {
  // Chance comes first because it sets a name too and would replace the one typed.
  await press('Randomize character')
  fireEvent.changeText(name(), text)
}

describe('points', () => {
  const details = {
    attributeNames: ['strength', 'wits', 'magic'],
    startingAttributeValue: 8,
    startingAttributePoints: 1,
    attributeDoubleCostAt: 9,
    maxStartingAttribute: 10,
  }
  test('move between attributes, one for one', () => {
    let purse = newPurse(details, 1)
    // Two raises take strength from 8 to 10 and use up the purse, so afterwards nothing can be
    // raised.
    purse = change('strength', change('strength', purse, 1), 1)
    expect(purse).toEqual({ attributes: { strength: 10, wits: 8, magic: 8 }, points: 0 })
    expect(['strength', 'wits'].map((attribute) => canRaise(attribute, purse, details))).toEqual([
      false,
      false,
    ])

    // Lowering wits to 7 frees a point. Wits can take it back, but strength already stands at the
    // maximum of 10.
    purse = change('wits', purse, -1)
    expect(['strength', 'wits'].map((attribute) => canRaise(attribute, purse, details))).toEqual([
      false,
      true,
    ])
  })

  test('neither raise nor lower what a character lacks', () => {
    // An attribute of 1 can't go lower, and one of 0 can't be raised either, although 5 points are
    // left.
    const purse = { attributes: { strength: 1, magic: 0 }, points: 5 }
    expect([canLower('strength', purse), canLower('magic', purse)]).toEqual([false, false])
    expect(canRaise('magic', purse, details)).toBe(false)
  })

  // The pairs 18 and 17, 4 and 3 lie on either side of a change of word.
  test.each([
    [18, 'Exceptional'],
    [17, 'Great'],
    [4, 'Poor'],
    [3, 'Terrible'],
  ])('of %d are %s', (value, word) => expect(getAttributeDescription(value)).toBe(word))
})

test('a storyteller offers the beginnings of their kind, and those for everybody', () => {
  const starts = ['The ferry (Easy)', 'The siege (Hard)', 'Home', 'The fair (Hard) (Multiplayer)'].map(
    (name) => ({
      ...newWorldConfig().storyStarts[0],
      name,
    }),
  )
  const offeredBy = (storyteller: string) => offeredStarts(starts, storyteller).map(({ name }) => name)
  // The siege is too hard for Thalia's list. The fair is just as hard, but its "(Multiplayer)"
  // mark lets it through.
  expect(offeredBy('Thalia')).toEqual(['The ferry (Easy)', 'Home', 'The fair (Hard) (Multiplayer)'])
  // A storyteller without a filter offers all difficulties, hence all four starts.
  expect(offeredBy('Somebody')).toHaveLength(4)
})

// In the last case "swimming" can't be added, so both places are repaired: the empty first takes
// "cooking", and the second gets "riding", the only one left.
test.each<[string, [string, string], [string, string]]>([
  ['empty ones stay', ['', ''], ['', '']],
  ['one that the class has gives way', ['swimming', 'riding'], ['cooking', 'riding']],
  ['the second gives way to the first', ['riding', 'riding'], ['riding', 'cooking']],
  ['an empty one is filled beside a wrong one', ['', 'swimming'], ['cooking', 'riding']],
])('additional skills: %s', (_, before, after) => {
  // The pick takes the first of the list instead of a random one, which makes the results
  // predictable.
  expect(repairSkills(before, ['cooking', 'riding'], ([first]) => first)).toEqual(after)
})

test('a new game opens once the engine has it, with what was typed in the last moment', async () => {
  const screen = await open(atSlot(2), { game: null, script: { generateInitialStart: 'You wake.' } })
  await fillIn('tomas')
  // Nothing waits between the last key and this press, so the name can still be held by the text
  // field. It reaches the game only if the form hands it over first.
  fireEvent.press(app.getByLabelText('Start game'), { stopPropagation() {} })
  await wait(500)
  expect(screen.path()).toBe('/valorn')
  // The player is filed under the name as typed, while the character's name gets its capital.
  expect(screen.game()).toMatchObject({
    gameConfig: { saveSlot: 2 },
    players: { tomas: { characterName: 'Tomas' } },
    messages: ['You wake.'],
  })
  expect(screen.saves.has(2)).toBe(true)
})

test('two taps begin one game, and a list that fails leaves the start open', async () => {
  const screen = await open(atSlot(2), { game: null, script: { generateInitialStart: 'You wake.' } })
  // The working answer is kept so that the second half of the test can put it back.
  const { ValornSaves } = screen.answers
  screen.answers.ValornSaves = () => {
    throw new Error('offline')
  }
  await fillIn('Tomas')
  await press('Start game')
  expect(screen.path()).toContain('createCharacter')

  screen.answers.ValornSaves = ValornSaves
  // Both presses go to the element found before the first one, with no wait between them; the
  // single request for a start shows that the second did nothing.
  const button = app.getByLabelText('Start game')
  fireEvent.press(button)
  fireEvent.press(button)
  await wait(500)
  expect(screen.path()).toBe('/valorn')
  expect(screen.ai.requestsFor('generateInitialStart')).toHaveLength(1)
})

test('a start that fails brings the form back as it was', async () => {
  const screen = await open(atSlot(2), { game: null })
  // Odo is a character of the test world, so the name is taken although no player bears it.
  await fillIn('Odo')
  await press('Start game')
  expect(screen.toast()?.title).toBe('The name Odo is already in use')
  expect(name().props.value).toBe('Odo')
})

test('a character by chance has the name that the form shows, whatever was typed a moment ago', async () => {
  const screen = await open(atSlot(2), { game: null, script: { generateInitialStart: 'You wake.' } })
  // This text may still be waiting in its field when chance picks a name, and must not come
  // through afterwards.
  fireEvent.changeText(name(), 'Ottokar')
  await press('Randomize character')
  const shown = name().props.value
  expect(shown).not.toBe('Ottokar')
  await press('Start game')
  await wait(500)
  // The name in the game has to match the one on show, or form and draft would have drifted apart.
  expect(Object.keys(screen.game().players)).toEqual([shown])
})

test('what the world has no more is chosen anew', async () => {
  const world = newWorldConfig()
  const screen = await open(atSlot(2), { game: null, world })
  await press('Randomize character')
  const { human } = world.races
  // The world object handed to the screen is changed in place, so loading the same id again brings
  // the new races and attributes.
  world.races = { elf: { ...human, name: 'elf' } }
  world.attributeSettings.attributeNames = ['wits']
  await act(() => screen.state().gameEngine.initializeWorld('thevale00001'))
  await wait()
  // The race chosen before is gone, which bars the start until another is picked. The single
  // attribute left accounts for the single button to raise one.
  expect(app.getByLabelText('Start game (disabled)')).toBeTruthy()
  expect(app.getAllByLabelText(/^Increase/)).toHaveLength(1)
  await press('Character race')
  await press('elf')
  expect(app.getByLabelText('Start game')).toBeTruthy()
})

test('a game that would be lost is asked about first', async () => {
  const screen = await open(atSlot(1), {
    answers: { ValornSaves: () => ({ valornSaves: [{ slotNumber: 1, characterName: 'Mira' }] }) },
  })
  await fillIn('Tomas')
  await press('Start game')
  // The press alone must replace nothing, neither the running game nor its save.
  expect(screen.game().players).toHaveProperty('Mira')
  expect(screen.saves.get(1)?.players).toHaveProperty('Mira')
})

test('another character joins the running game, under a name that is free', async () => {
  // The list of saves is empty here, so the form has to find the game of slot 1 already running.
  const screen = await open(atSlot(1, '&addLocal=true'), { script: { generateStory: 'Somebody knocks.' } })
  expect(app.queryByLabelText('Story start')).toBeNull()
  // Names are compared without regard to case: "MIRA" collides with the player Mira.
  await fillIn('MIRA')
  await press('Add character')
  expect(app.getByText('The name MIRA is already in use')).toBeTruthy()

  fireEvent.changeText(name(), 'Tomas')
  await press('Add character')
  await wait(500)
  expect(screen.path()).toBe('/valorn')
  expect(Object.keys(screen.game().players)).toEqual(['Mira', 'Tomas'])
  // The arrival is expected just before the newest message.
  expect(screen.game().messages.at(-2)).toContain('Tomas arrives in the location')
})

test('the next hero begins with what the last one left', async () => {
  const legacyState = {
    legacyNumber: 2,
    legacySummary: 'Mira burned the mill.',
    consequences: [],
    storyStarts: [{ ...newWorldConfig().storyStarts[0], name: 'Ashes' }],
  }
  // The last hero is no longer a player but lives on among the npcs, which is why her name stays
  // taken.
  const screen = await open(atSlot(1, '&legacyStart=true'), {
    game: newGame({
      players: {},
      legacyState,
      npcs: { Mira: { ...newWorldConfig().npcs.Odo, name: 'Mira' } },
    }),
  })
  expect(app.getByText('Attribute Points Remaining: 12')).toBeTruthy()
  await press('Past Adventure')
  expect(app.getByText('Mira burned the mill.')).toBeTruthy()

  await fillIn('Mira')
  await press('Start game')
  expect(screen.toast()?.title).toBe('The name Mira is already in use')
  fireEvent.changeText(name(), 'Tomas')
  await press('Start game')
  await wait(500)
  expect(screen.game()).toMatchObject({ players: { Tomas: {} }, legacyState: { legacyNumber: 2 } })
})

test('an answer for the character before is dropped, and a failed one changes nothing', async () => {
  let answer = (_text: string) => {}
  const screen = await open(atSlot(2), {
    game: null,
    script: { generateCharacterBackground: [] },
    answers: {
      // Each backstory request stays open until the test calls the answer, and a newer request
      // takes that variable over. Other tasks get an empty result at once.
      ValornRunAITask: ({ params }) =>
        params.task === 'generateCharacterBackground'
          ? new Promise((resolve) => {
              answer = (result) => resolve({ valornRunAITask: { result } })
            })
          : { valornRunAITask: { result: null } },
    },
  })
  const backstory = () => app.getByLabelText('Character Backstory').props.value
  await press('Randomize character')
  await press('Generate Backstory')
  // The request still open now belongs to a character that is no longer in the form.
  await press('Randomize character')
  await act(async () => answer('Born at sea.\n\nTall.'))
  await wait()
  expect(backstory()).toBe('')

  await press('Generate Backstory')
  await act(async () => answer('Born at sea.\n\nTall.'))
  await wait()
  expect(backstory()).toBe('Born at sea.\n\nTall.')
  await press('Generate Backstory')
  // An empty text counts as a failure: the old backstory stays and a toast tells of it.
  await act(async () => answer(''))
  await wait()
  expect(backstory()).toBe('Born at sea.\n\nTall.')
  expect(screen.toast()?.title).toBe("The backstory couldn't be written")
})

test('a backstory fills only what nobody has typed into since it was asked for', async () => {
  // Replies queue up in the order of their requests, and the oldest is released first.
  const answers: ((text: string) => void)[] = []
  await open(atSlot(2), {
    game: null,
    answers: {
      ValornRunAITask: ({ params }) =>
        params.task === 'generateCharacterBackground'
          ? new Promise((resolve) => answers.push((result) => resolve({ valornRunAITask: { result } })))
          : { valornRunAITask: { result: null } },
    },
  })
  const backstory = () => app.getByLabelText('Character Backstory')
  const portrait = () => app.getByLabelText('Character portrait prompt')
  const answer = async (text: string) => {
    await act(async () => answers.shift()!(text))
    await wait()
  }
  await press('Randomize character')
  await press('Generate Backstory')
  await press('Generate Backstory')
  await answer('Born at sea.\n\nTall.')
  expect(backstory().props.value).toBe('Born at sea.\n\nTall.')
  // Of two the later one counts.
  fireEvent.changeText(portrait(), 'A fox in a red coat')
  // The wait outlasts the pause of the text field, so the typed prompt has reached the draft
  // before the reply comes.
  await wait()
  await answer('Born in a mill.\n\nSmall.')
  expect(backstory().props.value).toBe('Born in a mill.\n\nSmall.')
  expect(portrait().props.value).toBe('A fox in a red coat')

  // This request is made after the prompt was typed, so its reply may replace the prompt. The
  // backstory is typed into only afterwards and is therefore kept.
  await press('Generate Backstory')
  fireEvent.changeText(backstory(), 'Born on the road.')
  await wait()
  await answer('Born at court.\n\nPale.')
  expect(backstory().props.value).toBe('Born on the road.')
  // The prompt closes with the second paragraph of the reply, here "Pale."
  expect(portrait().props.value).toMatch(/Pale\.$/)
})

test('an address without a slot leads to the list', async () => {
  // Slot 0 counts as none, and the world's id goes along to the list.
  const screen = await open('/valorn/createCharacter?slotNumber=0&worldShortId=thevale00001')
  expect(screen.path()).toBe('/valorn?worldShortId=thevale00001')
})
