import { createContext, useContext, useEffect, useState } from 'react'

import { useVisibility } from '../../discovery/actions/useVisibility'
import { globalModalsState } from '../../foundation/modals/modalState'
import { ownerInput } from '../../story-cards/record/storyCard'
import type { StoryCardRecord } from '../../story-cards/record/storyCard'
import { useAutoSaveStoryCard } from '../../story-cards/record/useAutoSaveStoryCard'
import { useDeleteStoryCard } from '../../story-cards/record/useDeleteStoryCard'
import { useUpdateStoryCard } from '../../story-cards/record/useUpdateStoryCard'
import type { Scenario } from '../../story-record/editFields'
import { useContent } from '../../story-record/useContent'
import type { Content } from '../../story-record/useContent'
import { useAdventureFields, useEditAdventure } from '../../story-record/useEditAdventure'
import { useEditContent } from '../../story-record/useEditContent'
import { useEditScenario, useScenarioFields } from '../../story-record/useEditScenario'
import { childrenOf } from '../options/optionTree'
import type { ScenarioOption } from '../options/optionTree'
import { useOptionTexts } from '../options/useOptionTexts'
import { useScenarioOption } from '../options/useScenarioOption'

/** An editor, the choices, cards or readers of a story, or one of these. */
export interface Page {
  shown: Record<string, unknown>
  /** Types a text into one of its fields. */
  write?: (text: object) => void
  /** Presses "Finish", or leaves the field. */
  finish?: () => void
  /** Adds a choice. */
  add?: () => void
  remove?: () => void
  /** Offers a card for the character creator, or takes the offer back. */
  offer?: (isOffered: boolean) => void
  /** Lets others in who have the link, or nobody. */
  share?: (isShared: boolean) => void
}

/**
 * Hears of a page whenever it shows something new, and gives what ends it. They go by names such as "inn", "choices of
 * inn", "choice door", "card maud", "readers of inn", and "maud" for her editor.
 */
export type Show = (name: string, page: Page) => () => void

/** What a page shows something of. */
export const recordOf = (page: string) =>
  page.replace(/^(choice|choices of|card|cards of|readers of|another) /, '')

const ShowContext = createContext<Show>(() => () => {})

function usePage(name: string, page?: Page) {
  const show = useContext(ShowContext)
  useEffect(() => page && show(name, page))
}

interface DeskProps {
  show: Show
  /** "inn" and "lamp" are stories, "door/maud" is a card. "another inn" is a second editor of the same one. */
  open: readonly string[]
}

/** The editors that somebody has open on one device, without their looks. */
export const Desk = ({ show, open }: DeskProps) => (
  <ShowContext value={show}>
    {open.map((name) => {
      if (name.includes('/')) return <CardPage key={name} name={name} />
      const Page = recordOf(name) === 'lamp' ? AdventurePage : ScenarioPage
      return <Page key={name} name={name} />
    })}
  </ShowContext>
)

const isOnlyEditor = (name: string) => name === recordOf(name)

function AdventurePage({ name }: { name: string }) {
  const { adventure, setAdventureFields, updateAdventure } = useEditAdventure('lamp')
  const shown = useAdventureFields(adventure)
  usePage(name, shown && { shown: { ...shown }, write: setAdventureFields, finish: updateAdventure })
  return (
    adventure &&
    isOnlyEditor(name) && (
      <>
        <Readers content={adventure} />
        <Cards content={adventure} />
      </>
    )
  )
}

function ScenarioPage({ name }: { name: string }) {
  const { scenario, setScenarioFields, updateScenario } = useEditScenario(recordOf(name))
  const shown = useScenarioFields(scenario)
  usePage(name, shown && { shown: { ...shown }, write: setScenarioFields, finish: updateScenario })
  return (
    scenario &&
    isOnlyEditor(name) && (
      <>
        <Readers content={scenario} />
        <Cards content={scenario} />
        {scenario.type === 'multipleChoice' && <Choices root={scenario} />}
      </>
    )
  )
}

function Readers({ content }: { content: Content }) {
  const { updateVisibility } = useVisibility({ content })
  usePage(`readers of ${content.shortId}`, {
    shown: { unlisted: content.unlisted },
    share: (isShared) => updateVisibility(isShared ? 'unlisted' : 'private'),
  })
  return null
}

function Choices({ root }: { root: Scenario }) {
  const { createOptions } = useScenarioOption({ rootScenario: root })
  const choices = childrenOf(root, root.options)
  usePage(`choices of ${root.shortId}`, {
    shown: { choices: choices.map(({ shortId }) => shortId) },
    add: () => createOptions({ title: 'Another', shortId: root.shortId }),
  })
  return choices.map((choice) => <Choice key={choice.id} choice={choice} root={root} />)
}

function Choice({ choice, root }: { choice: ScenarioOption; root: Scenario }) {
  const { title, prompt, saveOption, finish } = useOptionTexts(choice, root)
  const { deleteOption } = useScenarioOption({ rootScenario: root })
  usePage(`choice ${choice.shortId}`, {
    shown: { title, prompt },
    // Titles are sent when their field is left.
    write: (text) => saveOption(text, 'title' in text ? { after: 2 ** 31 - 1 } : { every: 2000 }),
    finish,
    remove: () => deleteOption(choice.shortId),
  })
  return null
}

function Cards({ content }: { content: Content }) {
  const cards = (content.storyCards ?? []).filter(({ deletedAt }) => !deletedAt)
  usePage(`cards of ${content.shortId}`, { shown: { cards: cards.map(({ id }) => id).sort() } })
  return cards.map((card) => <Card key={card.id} card={card} content={content} />)
}

function Card({ card, content }: { card: StoryCardRecord; content: Content }) {
  const { updateStoryCard } = useUpdateStoryCard()
  const { deleteStoryCard } = useDeleteStoryCard()
  usePage(`card ${card.id}`, {
    shown: { useForCharacterCreation: card.useForCharacterCreation },
    offer: (useForCharacterCreation) =>
      updateStoryCard({ content, card, changes: { useForCharacterCreation } }),
    remove() {
      deleteStoryCard({ id: card.id, ...ownerInput(content) })
      globalModalsState.getState().dialogState?.onAccept?.()
      globalModalsState.setState({ dialogState: null })
    },
  })
  return null
}

function CardPage({ name }: { name: string }) {
  const [shortId, id] = name.split('/')
  const contentType = shortId === 'lamp' ? 'adventure' : 'scenario'
  const { content } = useContent({ contentType, shortId })
  return content && <CardEditor id={id} content={content} />
}

function CardEditor({ id, content }: { id: string; content: Content }) {
  const [opened] = useState(
    () => content.storyCards?.find((one) => one.id === id) ?? { id, type: 'character' },
  )
  useEditContent(content)
  const { card, change, updateStoryCard } = useAutoSaveStoryCard({ opened, content })
  usePage(id, { shown: { ...card }, write: change, finish: updateStoryCard })
  return null
}
