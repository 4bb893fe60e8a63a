/*
 * Tests the store behind the world editor by itself, without React or a service. Each test opens a
 * fresh world, types into single sections or the whole text, and plays the service by handing a
 * world to take. What they check is which edits survive, which sections are marked and what is
 * reported as unsaved.
 */
import type { ValornWorldConfig, WorldConfig } from '../../engine'
import { newWorld, newWorldConfig } from '../../engine/testing/newWorld'
import { createWorldEditor, unsavedParts } from './worldEditor'

// The whole text is read by a timer, which the tests move on by hand.
beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/**
 * The change is made before the editor exists, so it belongs to the stored world and marks
 * nothing.
 */
function open(edit: (config: WorldConfig) => void = () => {}) {
  const worldConfig = newWorldConfig()
  edit(worldConfig)
  const stored = { id: 'world-1', shortId: 'thevale00001', title: 'The Vale', worldConfig, updatedAt: '' }
  const editor = createWorldEditor(stored as ValornWorldConfig)
  return { ...editor, now: editor.store.getState }
}

/** Edits the whole text as somebody who changes its values. */
function rewrite({ editWhole, now }: ReturnType<typeof open>, edit: (config: WorldConfig) => void) {
  const config = JSON.parse(now().whole)
  edit(config)
  editWhole(JSON.stringify(config))
  jest.advanceTimersByTime(300)
}

test('a section is marked while it differs from what is stored', () => {
  const { openTab, editTab, now } = open()
  openTab('races')
  const text = now().tabText
  editTab('{ "elf": {} }')
  openTab('configVersion')
  // V25 is no JSON, so the section holds it as plain text.
  editTab('V25')
  expect([now().marked, now().working.configVersion]).toEqual([['races', 'configVersion'], 'V25'])
  openTab('races')
  // The old text parses to a value equal to the stored one, which takes the mark away again.
  editTab(text)
  expect(now().marked).toEqual(['configVersion'])
})

test('only what is described in new words loses its vector', () => {
  const editor = open((config) => {
    config.embeddings.inn = [1]
    config.locations = { Inn: { ...Object.values(config.locations)[0], embeddingId: 'inn' } }
  })
  // Races have no vectors, so all three stay.
  rewrite(editor, ({ races }) => delete races.human)
  expect(editor.now().marked).toEqual(['races'])
  expect(Object.keys(editor.now().working.embeddings)).toEqual(['lore0001', 'trigger1', 'inn'])

  rewrite(editor, ({ worldLore, triggers, locations }) => {
    // A stored entry has to match as a whole: a new tick or a new name is enough to drop the
    // vector, even with the described text unchanged. The empty Ruin is left out altogether.
    worldLore[0].lastUsedTick = 7
    triggers[0].name = 'The mill stands'
    Object.assign(locations, { Ruin: null })
  })
  const { worldLore, triggers, locations, embeddings } = editor.now().working
  expect(embeddings).toEqual({ inn: [1] })
  expect([worldLore[0].embeddingId, triggers[0].condition.embeddingId]).toEqual(['', ''])
  expect(locations).toMatchObject({ Inn: { embeddingId: 'inn' } })
  expect(Object.keys(locations)).toEqual(['Inn'])
})

test('a whole text is read after a pause, or at once when it is saved', () => {
  const { editWhole, send, now } = open()
  editWhole('{ "races": {} }')
  expect(now().marked).toEqual([])
  send()
  expect(now().working).toMatchObject({ races: {} })
})

test('a whole text with a slip changes nothing, and is not forgotten', () => {
  const { editWhole, flush, openWhole, now } = open()
  // The first text can't be parsed; the second can, but its trigger lacks a condition. Both must
  // end the same way.
  for (const text of ['{ "races": ', '{ "triggers": [{ "name": "Odd" }] }']) {
    editWhole(text)
    flush()
    openWhole()
    expect([now().marked, now().whole, unsavedParts(now())]).toEqual([[], text, ['full']])
  }
})

test('the later edit of a section wins, whichever editor it was made in', () => {
  const { editWhole, flush, openWhole, openTab, editTab, now } = open()
  const rewritten = { ...JSON.parse(now().whole), races: { elf: {} }, items: {}, configVersion: 'V25' }
  const text = JSON.stringify(rewritten, null, 2)
  // Without its last brace the text can't be read, so its edits still wait while the sections are
  // edited by themselves.
  editWhole(text.slice(0, -1))
  openTab('races')
  editTab('{ "orc": {} }')
  openTab('skills')
  editTab('{ "riding": {} }')
  openTab('configVersion')
  editTab('V26')
  openWhole()
  // The broken text already said elf when orc was typed, so orc is later and wins. It said V25
  // then, not V27, so V27 is later than V26.
  editWhole(text.replace('V25', 'V27'))
  flush()
  const edits = { races: { orc: {} }, skills: { riding: {} }, items: {}, configVersion: 'V27' }
  expect(now().working).toMatchObject(edits)
  // The text still says elf, but that is no change since it was last read, so orc stays.
  editWhole(text.replace('V25', 'V28'))
  flush()
  expect(now().working).toMatchObject({ ...edits, configVersion: 'V28' })
})

test('a section taken out is an edit', () => {
  const editor = open()
  rewrite(editor, (config) => Reflect.deleteProperty(config, 'items'))
  expect(editor.now().marked).toEqual(['items'])
  // The service still has the section, yet the merge must not bring it back.
  editor.take(newWorld())
  expect(editor.now().marked).toEqual(['items'])
  expect(editor.now().working).not.toHaveProperty('items')
  // A tab that is gone gives way to the first one in alphabetical order.
  editor.openTab('items')
  expect(editor.now().tab).toBe('attributeSettings')
})

// The slashes in the second text stand inside a string that was never closed, so they must not be
// taken for a comment.
test.each([
  ['{\n  "races": {}, // none "yet"\n}', 'comment in line 2'],
  ['{ "items": "http://', "can't be read as a world"],
  ['{ "worldLore": [null] }', 'An entry of "worldLore"'],
  ['{ "triggers": [{ "name": "Odd" }] }', 'The trigger "Odd" has no condition'],
])('why %j is no world is told', (text, reason) => {
  const { editWhole, flush, now } = open()
  editWhole(text)
  flush()
  expect(now().wholeProblem).toContain(reason)
})

test('what is typed while the world loads stays', () => {
  const { openTab, editTab, editTitle, take, now } = open()
  openTab('races')
  editTab('{ "elf": {}}')
  editTitle('The Dale')
  // The loaded world brings a newer section of its own, which has to arrive beside the edits. The
  // tab keeps its odd spacing, since its text is not made anew from the value.
  take(newWorld((config) => (config.generateStoryInstructions = 'Newer')))
  expect(now()).toMatchObject({ title: 'The Dale', tabText: '{ "elf": {}}', marked: ['races'] })
  expect(now().working).toMatchObject({ races: { elf: {} }, generateStoryInstructions: 'Newer' })
  expect(unsavedParts(now())).toEqual(['races', 'title'])
})

test('what is typed while the world is saved stays unsaved', () => {
  const { openTab, editTab, send, take, now } = open()
  openTab('races')
  editTab('{ "elf": {} }')
  // From here on races count as settled and items, typed later, do not. That difference is what
  // the merge goes by.
  send()
  openTab('items')
  editTab('{ "rope": {} }')
  take(newWorld((config) => Object.assign(config, { races: { elf: {} } })))
  expect(now()).toMatchObject({ marked: ['items'], working: { races: { elf: {} }, items: { rope: {} } } })
})

test('edits of a save that failed are still there when the world is loaded again', () => {
  const { openTab, editTab, send, take, now } = open()
  openTab('races')
  editTab('{ "elf": {} }')
  // The second call takes the sending back at once, as after a failed request. Otherwise races
  // would count as settled, and the loaded world would overwrite them.
  send()()
  take(newWorld())
  expect(now()).toMatchObject({ marked: ['races'], working: { races: { elf: {} } } })
})
