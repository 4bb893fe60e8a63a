import { useDeferredValue, useEffect, useRef } from 'react'
import type { ComponentProps, ComponentRef } from 'react'

import { useEditContent } from '../../story-record/useEditContent'
import { Box, Center, LoadingFlame, ScrollView, useKeyboardOver } from '../../kit'
import type { CardOwner, StoryCardRecord } from '../record/storyCard'
import { CardDetails } from './CardDetails'
import { EditStoryCardHeader, HEADER_HEIGHT } from './EditStoryCardHeader'
import { StoryCardGeneratorSettings } from './StoryCardGeneratorSettings'
import { useCardEditor } from './useCardEditor'
import { useGenerateStoryCard } from './useGenerateStoryCard'

interface EditStoryCardContentProps {
  /** Without an id it is a new one. */
  storyCard: Partial<StoryCardRecord>
  content: CardOwner
  goBack: () => void
  height: number
}

/** Edits one story card, and then the next one. */
export function EditStoryCardContent(props: EditStoryCardContentProps) {
  const { fields, setContentFields } = useEditContent(props.content)
  return <CardEditor {...props} contentFields={fields} setContentFields={setContentFields} />
}

type CardEditorProps = EditStoryCardContentProps & ComponentProps<typeof StoryCardGeneratorSettings>

/** What is drawn anew while somebody types. */
function CardEditor({
  storyCard,
  content,
  goBack,
  height,
  contentFields,
  setContentFields,
}: CardEditorProps) {
  const editor = useCardEditor({ storyCard, content, goBack })
  const generator = useGenerateStoryCard(editor, content, contentFields)
  // The head may follow the typing a moment later.
  const shownCard = useDeferredValue(editor.card)
  const { activeTab, setActiveTab, handleButtonPress, saving, resetting } = editor

  const frame = useRef<ComponentRef<typeof Box>>(null)
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null)
  const { covered, measure } = useKeyboardOver(frame)

  // What the AI couldn't do stands at the top, and who asked for it may be far below.
  const [message] = editor.message
  useEffect(() => {
    if (message) scroller.current?.scrollTo({ y: 0 })
  }, [message])

  return (
    <>
      <EditStoryCardHeader
        content={content}
        fields={shownCard}
        {...{ handleButtonPress, goBack, activeTab, setActiveTab }}
        loading={saving}
      />
      {resetting ? (
        <Center height={height - HEADER_HEIGHT}>
          <LoadingFlame />
        </Center>
      ) : (
        <Box ref={frame} height={height - HEADER_HEIGHT}>
          <ScrollView
            ref={scroller}
            key={activeTab}
            marginBottom={covered}
            onLayout={measure}
            // On phones it is a page, and nowhere a sheet to be pulled down.
            bounces
            contentContainerStyle={{ padding: 16, paddingBottom: 100 }}
          >
            {activeTab === 'details' ? (
              <CardDetails editor={editor} generator={generator} />
            ) : (
              <StoryCardGeneratorSettings {...{ contentFields, setContentFields }} />
            )}
          </ScrollView>
        </Box>
      )}
    </>
  )
}
