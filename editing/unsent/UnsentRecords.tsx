import { useEffect, useEffectEvent, useState } from 'react'
import type { ReactNode } from 'react'

import { dropUnchecked } from '../../foundation/graphql/autosave'
import type { Unsent } from '../../foundation/graphql/outbox'
import { useAutoSaveStoryCard } from '../../story-cards/record/useAutoSaveStoryCard'
import { writtenOn } from '../../story-cards/record/wholeCard'
import { adventureFields, scenarioFields } from '../../story-record/editFields'
import { useContent } from '../../story-record/useContent'
import type { Content } from '../../story-record/useContent'
import { useEditAdventure } from '../../story-record/useEditAdventure'
import { useEditScenario } from '../../story-record/useEditScenario'
import { chooseWords } from './chooseWords'

interface EditorProps {
  unsent: Unsent
  /** The end of its key. */
  shortId: string
  close: () => void
}

/** Each record is opened as in its editor, changed there, and closed, which saves it. */
export function UnsentRecords({ records }: { records: readonly Unsent[] }) {
  const [left, setLeft] = useState(records)
  return left.map((unsent) => {
    const close = () => setLeft((records) => records.filter((record) => record !== unsent))
    const words = unsent.key.split(' ')
    const Editor = editors[words[0]]
    return <Editor key={unsent.key} unsent={unsent} shortId={words.at(-1)!} close={close} />
  })
}

/** By the first word of the key. */
const editors: Record<string, (props: EditorProps) => ReactNode> = {
  scenario: ScenarioEditor,
  adventure: AdventureEditor,
  story: CardEditor,
}

function ScenarioEditor({ shortId, ...props }: EditorProps) {
  const { scenario, setScenarioFields } = useEditScenario(shortId)
  useReturn(props, scenario, scenario && scenarioFields(scenario), setScenarioFields)
  return null
}

function AdventureEditor({ shortId, ...props }: EditorProps) {
  const { adventure, setAdventureFields } = useEditAdventure(shortId)
  useReturn(props, adventure, adventure && adventureFields(adventure), setAdventureFields)
  return null
}

function CardEditor({ shortId, ...props }: EditorProps) {
  const contentType = props.unsent.key.split(' ').at(-2)
  const { content } = useContent({ contentType, shortId })
  useReturn(props, content === null ? null : undefined)
  return content && <EditorInStory {...props} story={content} />
}

function EditorInStory({ story, ...props }: Omit<EditorProps, 'shortId'> & { story: Content }) {
  const [, , id] = props.unsent.key.split(' ')
  const [held] = useState(() => story.storyCards?.find((card) => card.id === id))
  const { change } = useAutoSaveStoryCard({ opened: held ?? { id }, content: story })
  useReturn(props, held?.deletedAt ? null : story, held && writtenOn(held), change)
  return null
}

/** Writes what is to stay once the story is there. That is null if the service knows it no more. */
function useReturn(
  { unsent, close }: Omit<EditorProps, 'shortId'>,
  story: { title: string | null; isOwner: boolean; userJoined?: boolean } | null | undefined,
  held?: object | null,
  write?: (changes: object) => void,
) {
  const bringBack = useEffectEvent(async () => {
    // Whose story it isn't any more would be refused at each start.
    const mayChange = story && (story.isOwner || story.userJoined)
    const changes = mayChange ? await chooseWords(unsent, { ...held }, story.title) : null
    if (changes) write?.(changes)
    dropUnchecked(unsent.key, changes !== undefined)
    close()
  })
  const isKnown = story !== undefined
  useEffect(() => {
    if (isKnown) void bringBack()
  }, [isKnown])
}
