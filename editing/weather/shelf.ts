import type { Service } from '../../foundation/testing/weather/line'

type Fields = Record<string, unknown>

interface Story extends Fields {
  id: string
  shortId: string
  parentScenarioId?: string
  deletedAt?: string
  details: Fields
  storyCards: Fields[]
}

const now = '2026-01-02T00:00:00Z'
const deleted = { success: false, message: 'It was deleted' }

const card = (id: string): Fields => ({
  id,
  type: 'character',
  title: `${id} title`,
  value: `${id} value`,
  useForCharacterCreation: false,
})

const story = (shortId: string, place: number, facts: Fields = {}): Story => ({
  id: String(place),
  shortId,
  title: `${shortId} title`,
  description: `${shortId} description`,
  memory: `${shortId} memory`,
  isOwner: true,
  unlisted: false,
  details: { storySummary: `${shortId} summary`, storyCardInstructions: 'Rhyme.' },
  storyCards: [],
  ...facts,
})

/** What the service holds for these tests, and does with it: an inn with its choices, and an adventure. */
export function createShelf() {
  const choice = { parentScenarioId: '1', prompt: '' }
  const stories = [
    story('inn', 1, { type: 'multipleChoice', prompt: '' }),
    story('door', 2, { ...choice, storyCards: [card('maud'), card('finn')] }),
    story('cellar', 3, choice),
    story('attic', 4, choice),
    story('lamp', 5, { storyCards: [card('wick'), card('oil')] }),
  ]
  const storyAt = (shortId?: string | null) =>
    stories.find((one) => one.shortId === shortId && !one.deletedAt)
  const choicesOf = ({ id }: Story) =>
    stories.filter(({ parentScenarioId, deletedAt }) => parentScenarioId === id && !deletedAt)

  let changes = 0
  /** When a card is changed; no two changes come at once. */
  const nextMoment = () => new Date(Date.parse(now) + ++changes).toISOString()

  /** Words from another device. */
  const foreign = new Set<unknown>()
  /** Those that this one took back, since it sends some things whole, and the place of that request. */
  const takenBack = new Map<unknown, number>()

  function replace(whole: Fields, next: Fields, sentAt: number) {
    for (const [name, value] of Object.entries(whole)) {
      if (foreign.has(value) && next[name] !== value) takenBack.set(value, sentAt)
    }
    Object.assign(whole, next)
  }

  function write({ shortId, details, ...fields }: Fields, sentAt: number) {
    const one = storyAt(shortId as string)
    if (!one) return
    Object.assign(one, fields)
    if (details) replace(one.details, details as Fields, sentAt)
    return one
  }

  function writeScenario({ input }: { input?: object | null }, sentAt: number) {
    const one = write({ ...input }, sentAt)
    return { updateScenario: one ? { scenario: scenario(one) } : deleted }
  }

  function writeCard({ input }: { input: { id: string; shortId: string } }, sentAt: number) {
    const { shortId, contentType, ...fields } = input as Fields
    const owner = storyAt(shortId as string)
    const held = owner?.storyCards.find(({ id }) => id === input.id) ?? { id: input.id }
    if (!owner || held.deletedAt) return { updateStoryCard: deleted }
    replace(held, { ...fields, updatedAt: nextMoment() }, sentAt)
    owner.storyCards = [held, ...owner.storyCards.filter((one) => one !== held)]
    return { updateStoryCard: { storyCard: held } }
  }

  const scenario = (one: Story) => ({
    ...one,
    parentScenario: stories.find(({ id }) => id === one.parentScenarioId),
    options: [one, ...choicesOf(one)],
  })

  const share = ({ shortId, visibility }: { shortId: string; visibility: string }) =>
    Object.assign(storyAt(shortId) ?? {}, { unlisted: visibility === 'unlisted' })

  const service: Service = {
    GetScenario({ shortId }) {
      const one = storyAt(shortId)
      return { scenario: one ? scenario(one) : null }
    },
    GetAdventure: ({ shortId }) => ({ adventure: storyAt(shortId) }),
    GetAdventureDetails: ({ shortId }) => ({ adventureState: storyAt(shortId) }),
    UpdateScenario: writeScenario,
    UpdateOptionTitle: writeScenario,
    UpdateAdventureDetails: ({ input }, sentAt) => ({
      updateAdventureDetails: { adventure: write({ ...input }, sentAt) },
    }),
    UpdateAdventurePlot: ({ input }, sentAt) => ({
      updateAdventurePlot: { adventure: write({ ...input }, sentAt) },
    }),
    UpdateAdventureState: ({ input }, sentAt) => ({
      updateAdventureState: { adventure: write({ ...input }, sentAt) },
    }),
    UseAutoSaveStoryCard: writeCard,
    UseUpdateStoryCard: writeCard,
    UseDeleteStoryCard({ input: { id, shortId } }) {
      const held = storyAt(shortId)?.storyCards.find((one) => one.id === id)
      if (held) held.deletedAt ??= now
      return { deleteStoryCard: { storyCard: { id, deletedAt: now } } }
    },
    VisibilitySwitchScenarioVisibility: (choice) => ({ scenarioVisibility: { scenario: share(choice) } }),
    VisibilitySwitchAdventureVisibility: (choice) => ({ adventureVisibility: { adventure: share(choice) } }),
    MainMenuViewCreateOptions({ title, shortId }) {
      const place = stories.length + 1
      const option = story(`new ${place}`, place, {
        ...choice,
        title,
        parentScenarioId: storyAt(shortId)!.id,
      })
      stories.push(option)
      return { createScenarioOptions: { scenarios: [option] } }
    },
    MainMenuViewDeleteScenario({ shortId }) {
      const one = stories.find((one) => one.shortId === shortId)!
      one.deletedAt ??= now
      return { deleteScenario: { scenario: one } }
    },
  }

  /** A story or card, unless it is gone: its texts, and the names of what it has. */
  function held(record: string): Fields | undefined {
    const one = storyAt(record)
    if (!one) return stories.flatMap(cardsOf).find(({ id }) => id === record)
    return {
      ...one,
      ...one.details,
      choices: choicesOf(one).map(({ shortId }) => shortId),
      cards: cardsOf(one).map(({ id }) => id),
    }
  }
  const cardsOf = ({ storyCards, deletedAt }: Story) =>
    deletedAt ? [] : storyCards.filter((card) => !card.deletedAt)

  return {
    service,
    held,
    takenBack,
    isPartOfWhole: (record: string, field: string) => field in (storyAt(record)?.details ?? { [field]: '' }),
    /** Another device writes a text. */
    writeElsewhere(record: string, field: string, word: string) {
      foreign.add(word)
      const one = storyAt(record)
      if (!one) Object.assign(held(record) ?? {}, { [field]: word, updatedAt: nextMoment() })
      else Object.assign(field in one.details ? one.details : one, { [field]: word })
    },
  }
}
