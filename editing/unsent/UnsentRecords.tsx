import { useEffect, useEffectEvent, useState } from 'react'
import type { ReactNode } from 'react'

import { dropUnsavedOf, resumeSaving } from '../../foundation/saving/autosave'
import { useAutoSaveStoryCard } from '../../story-cards/record/useAutoSaveStoryCard'
import { useContent } from '../../story-record/useContent'
import type { Content } from '../../story-record/useContent'
import { useEditAdventure } from '../../story-record/useEditAdventure'
import { useEditScenario } from '../../story-record/useEditScenario'
import { chooseWords } from './chooseWords'

interface EditorProps {
  /** Of the record's saver. It ends with the short id of the story. */
  saver: string
  close: () => void
}

/** Each record is opened as in its editor, until what was typed there is on its way. */
export function UnsentRecords({ keys }: { keys: readonly string[] }) {
  const [open, setOpen] = useState(keys)
  return open.map((key) => {
    const Editor = editors[key.split(' ')[0]]
    return <Editor key={key} saver={key} close={() => setOpen((keys) => keys.filter((one) => one !== key))} />
  })
}

/** By the first word of the saver's key. */
const editors: Record<string, (props: EditorProps) => ReactNode> = {
  scenario: ScenarioEditor,
  adventure: AdventureEditor,
  story: CardEditor,
}

function ScenarioEditor(props: EditorProps) {
  const { scenario } = useEditScenario(props.saver.split(' ').at(-1))
  useReturn(props, scenario)
  return null
}

function AdventureEditor(props: EditorProps) {
  const { adventure } = useEditAdventure(props.saver.split(' ').at(-1))
  useReturn(props, adventure)
  return null
}

function CardEditor(props: EditorProps) {
  const [contentType, shortId] = props.saver.split(' ').slice(-2)
  const { content } = useContent({ contentType, shortId })
  useReturn(props, content === null ? null : undefined)
  return content && <EditorInStory {...props} story={content} />
}

function EditorInStory({ story, ...props }: EditorProps & { story: Content }) {
  const [, , id] = props.saver.split(' ')
  const [opened] = useState(() => story.storyCards?.find((card) => card.id === id) ?? { id })
  useAutoSaveStoryCard({ opened, content: story })
  useReturn(props, 'deletedAt' in opened && opened.deletedAt ? null : story)
  return null
}

/** Has the words saved once their story is there. That is null if the service knows it no more. */
function useReturn({ saver, close }: EditorProps, story?: Content | null) {
  const goOn = useEffectEvent(async () => {
    // Whose story it isn't any more would be refused at each start.
    const mayChange = story && (story.isOwner || ('userJoined' in story && story.userJoined))
    if (mayChange) await resumeSaving(saver, chooseWords(story.title))
    else dropUnsavedOf(saver)
    close()
  })
  const isKnown = story !== undefined
  useEffect(() => {
    if (isKnown) void goOn()
  }, [isKnown])
}
