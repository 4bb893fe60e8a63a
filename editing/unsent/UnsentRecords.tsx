import { useEffect, useEffectEvent, useState } from 'react'
import type { ReactNode } from 'react'

import { useReleaseContext } from '../../foundation/release/ReleaseContext'
import { dropUnsavedOf, resumeSaving } from '../../foundation/saving/autosave'
import { useUnsaved } from '../../foundation/saving/unsaved'
import { useEvent } from '../../kit'
import type { CardFields } from '../../story-cards/record/storyCard'
import { useAutoSaveStoryCard } from '../../story-cards/record/useAutoSaveStoryCard'
import { writtenOn } from '../../story-cards/record/wholeCard'
import { adventureFields, scenarioFields } from '../../story-record/editFields'
import { useContent } from '../../story-record/useContent'
import type { Content } from '../../story-record/useContent'
import { useEditAdventure } from '../../story-record/useEditAdventure'
import { useEditScenario } from '../../story-record/useEditScenario'
import { chooseWords } from './chooseWords'

interface EditorProps {
  /** Of the record's saver. It ends with the short id of the story. */
  saver: string
}

/** Each record is opened as in its editor, until what was typed there is on its way. */
export const UnsentRecords = ({ keys }: { keys: readonly string[] }) =>
  keys.map((key) => {
    const Editor = editors[key.split(' ')[0]]
    return <Editor key={key} saver={key} />
  })

/** By the first word of the saver's key. */
const editors: Record<string, (props: EditorProps) => ReactNode> = {
  scenario: ScenarioEditor,
  adventure: AdventureEditor,
  story: CardEditor,
}

function ScenarioEditor({ saver }: EditorProps) {
  const { scenario } = useEditScenario(saver.split(' ').at(-1))
  useReturn(saver, scenario, scenario && scenarioFields(scenario))
  return null
}

function AdventureEditor({ saver }: EditorProps) {
  const { adventure } = useEditAdventure(saver.split(' ').at(-1))
  useReturn(saver, adventure, adventure && adventureFields(adventure))
  return null
}

function CardEditor({ saver }: EditorProps) {
  const [contentType, shortId] = saver.split(' ').slice(-2)
  const { content } = useContent({ contentType, shortId })
  useReturn(saver, content === null ? null : undefined)
  return content && <EditorInStory saver={saver} story={content} />
}

function EditorInStory({ saver, story }: EditorProps & { story: Content }) {
  const [, , id] = saver.split(' ')
  const card = story.storyCards?.find((card) => card.id === id)
  const [opened] = useState(card ?? { id })
  useAutoSaveStoryCard({ opened, content: story })
  // Of a new card all is unsaved. Any other that its story doesn't have was deleted elsewhere.
  const isNew = 'type' in useUnsaved<CardFields>(saver)
  const isGone = card ? card.deletedAt : !isNew
  useReturn(saver, isGone ? null : story, card && writtenOn(card))
  return null
}

/**
 * Has the words saved once their story is there, which is null if the service knows it no more. `held` are the texts that the
 * service has by now.
 */
function useReturn(saver: string, story?: Content | null, held?: object | null) {
  const latest = useEvent(() => held ?? {})
  const isStaff = useReleaseContext().releaseChannel === 'internal'
  const goOn = useEffectEvent(async () => {
    // Whose story it isn't any more would be refused at each start.
    const mayChange = story && (isStaff || story.isOwner || ('userJoined' in story && story.userJoined))
    if (mayChange) await resumeSaving(saver, latest, chooseWords(story.title))
    else dropUnsavedOf(saver)
  })
  const isKnown = story !== undefined
  useEffect(() => {
    if (isKnown) void goOn()
  }, [isKnown])
}
