import { BusyButton, canBeSelected, hint, Row, ScrollView, Text, TextArea } from '../../../kit'
import { copyText } from '../copyText'
import type { MemoryText } from './useMemoryText'

/** What the buttons at the foot take up. */
const FOOT = 54

const font = { fontFamily: '$mono', fontSize: '$2', lineHeight: 30, color: '$coreA9', margin: 0 } as const

export function TextView({ memory }: { memory: MemoryText }) {
  const { text, isMemory, isEditing, isSaving, isDeleting } = memory
  if (isEditing) return <MemoryEditor memory={memory} />

  const isBusy = isSaving || isDeleting
  return (
    <>
      <ScrollView
        flex={1}
        contentContainerStyle={{ paddingHorizontal: 24, paddingTop: 16, paddingBottom: FOOT + 16 }}
      >
        <Text {...font} {...canBeSelected}>
          {text}
        </Text>
      </ScrollView>
      <Row position="absolute" bottom={16} right={16} gap={8}>
        {isMemory && (
          <>
            <BusyButton
              {...footButton}
              icon="pencil"
              aria-label="Edit Memory"
              disabled={isBusy}
              onPress={() => memory.setEditing(true)}
            />
            <BusyButton
              {...footButton}
              icon="trash"
              aria-label="Delete Memory"
              isBusy={isDeleting}
              disabled={isSaving}
              onPress={memory.remove}
            />
          </>
        )}
        <BusyButton
          {...footButton}
          icon="copy"
          aria-label="Copy text"
          onPress={() => copyText(text, 'Copied text to clipboard')}
        />
      </Row>
    </>
  )
}

function MemoryEditor({ memory }: { memory: MemoryText }) {
  return (
    <>
      <TextArea
        {...font}
        autoFocus
        flex={1}
        height="auto"
        marginHorizontal={24}
        marginBottom={FOOT}
        paddingHorizontal={0}
        paddingTop={16}
        borderWidth={0}
        defaultValue={memory.text}
        onChangeText={memory.setText}
        aria-label="Edit memory input"
        {...hint('Edit your memory and press "Save" to save it')}
      />
      <Row position="absolute" bottom={16} left={16} right={16} justifyContent="space-between">
        <BusyButton {...footButton} icon="close" aria-label="Cancel" onPress={memory.cancel} />
        <BusyButton {...footButton} icon="save" aria-label="Save Memory" onPress={memory.save} />
      </Row>
    </>
  )
}

const footButton = { theme: 'core2', width: '$5', paddingHorizontal: 0 } as const
