import { useApolloClient } from '@apollo/client/react'
import { useEffect, useEffectEvent, useState } from 'react'
import type { ReactNode } from 'react'

import { useReleaseContext } from '../../foundation/release/ReleaseContext'
import { countAbsences, useAbsences } from '../../foundation/saving/absences'
import { dropUnsavedOf, resumeSaving } from '../../foundation/saving/autosave'
import { useUnsaved } from '../../foundation/saving/unsaved'
import { useEvent } from '../../kit'
import type { CardFields } from '../../story-cards/record/storyCard'
import { useAutoSaveStoryCard } from '../../story-cards/record/useAutoSaveStoryCard'
import { isDeleted, writtenOn } from '../../story-cards/record/wholeCard'
import { adventureFields, scenarioFields } from '../../story-record/editFields'
import { useContent } from '../../story-record/useContent'
import type { Content } from '../../story-record/useContent'
import { useHeldAdventure } from '../../story-record/useEditAdventure'
import { useHeldScenario } from '../../story-record/useEditScenario'
import { chooseWords } from './chooseWords'
import { useReadAnew } from './useReadAnew'

interface EditorProps {
  /** The key of the record's saver. It ends with the short id of the story. */
  saver: string
  /** How often its writer had been away when the service was asked what it has. */
  absences: number
}

/** Each record is opened as in its editor, until what was typed there is on its way: after each absence anew. */
export function UnsentRecords({ keys }: { keys: readonly string[] }) {
  const absences = useAbsences()
  return [...new Set(keys.map(storyOf))].map((story) => (
    <UnsentStory
      key={`${story} ${absences}`}
      story={story}
      keys={keys.filter((key) => storyOf(key) === story)}
    />
  ))
}

/** Such as "adventure lamp" for "adventure details lamp", and for "story card 77 of adventure lamp". */
function storyOf(key: string) {
  const words = key.split(' ')
  return `${words.includes('scenario') ? 'scenario' : 'adventure'} ${words.at(-1)}`
}

interface StoryProps {
  story: string
  keys: readonly string[]
}

function UnsentStory({ story, keys }: StoryProps) {
  const absences = useReadAnew(story, keys)
  return (
    absences !== undefined &&
    keys.map((key) => {
      const Editor = editors[key.split(' ')[0]]
      return <Editor key={key} saver={key} absences={absences} />
    })
  )
}

/** By the first word of the saver's key. */
const editors: Record<string, (props: EditorProps) => ReactNode> = {
  scenario: ScenarioEditor,
  adventure: AdventureEditor,
  story: CardEditor,
}

function ScenarioEditor(record: EditorProps) {
  const { scenario } = useHeldScenario(record.saver.split(' ').at(-1))
  useResume(record, scenario, scenario && scenarioFields(scenario))
  return null
}

function AdventureEditor(record: EditorProps) {
  const { adventure } = useHeldAdventure(record.saver.split(' ').at(-1))
  useResume(record, adventure, adventure && adventureFields(adventure))
  return null
}

function CardEditor(record: EditorProps) {
  const [contentType, shortId] = record.saver.split(' ').slice(-2)
  const { content } = useContent({ contentType, shortId })
  useResume(record, content === null ? null : undefined)
  return content && <EditorInStory {...record} story={content} />
}

function EditorInStory({ story, ...record }: EditorProps & { story: Content }) {
  const { saver } = record
  const [, , id] = saver.split(' ')
  const card = story.storyCards?.find((card) => card.id === id)
  const [opened] = useState(card ?? { id })
  useAutoSaveStoryCard({ opened, content: story })
  const client = useApolloClient()
  // Of a new card all is unsaved. Any other that its story doesn't have was deleted elsewhere. One that is being deleted here
  // may stay.
  const isNew = 'type' in useUnsaved<CardFields>(saver)
  const isGone = card ? isDeleted(client, id) : story.storyCards && !isNew
  useResume(record, isGone ? null : story, card && writtenOn(card))
  return null
}

/**
 * Has the words saved once their story is there, which is null if the service knows it no more. `held` are the texts that the
 * service has by now.
 */
function useResume({ saver, absences }: EditorProps, story?: Content | null, held?: object | null) {
  // After another absence the service has to be asked anew.
  const latest = useEvent(() => (absences === countAbsences() ? (held ?? {}) : undefined))
  const isStaff = useReleaseContext().releaseChannel === 'internal'
  const resume = useEffectEvent(async () => {
    // Whose story it isn't any more would be refused at each start.
    const mayChange = story && (isStaff || story.isOwner || ('userJoined' in story && story.userJoined))
    if (mayChange) await resumeSaving(saver, latest, chooseWords(story.title))
    else dropUnsavedOf(saver)
  })
  const isKnown = story !== undefined
  useEffect(() => {
    if (isKnown) void resume()
  }, [isKnown])
}
