import { useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { useLastShown } from '../../../foundation/modals/useLastShown'
import { useUser } from '../../../foundation/user/useUser'
import {
  Box,
  Button,
  chosen,
  Circle,
  Column,
  Field,
  Input,
  Modal,
  Row,
  SavingSpinner,
  ScrollView,
  Select,
  Switch,
  Text,
  useAfterCorrection,
  useKeyboardFoot,
  useMedia,
  useWindowDimensions,
} from '../../../kit'
import type { ValornWorldConfig } from '../../engine'
import { EachOpening } from '../sheet/EachOpening'
import { ConfigEditor } from './code/ConfigEditor'
import { RichConfigEditor } from './code/RichConfigEditor'
import { ContentGenerator } from './ContentGenerator'
import { useContentGenerator } from './useContentGenerator'
import { useSaveKey } from './useSaveKey'
import { useWorldEditor, type Opening } from './useWorldEditor'
import { tabsOf } from './worldEdit'
import { unsavedParts } from './worldEditor'

interface EditValornWorldModalProps {
  /** The world being edited; the modal is open while there is one. */
  valornWorld?: ValornWorldConfig
  setValornWorld: (world?: ValornWorldConfig) => void
  onClose?: () => void
}

/** The editor of one world, over the whole window. */
export function EditValornWorldModal({ valornWorld, ...opening }: EditValornWorldModalProps) {
  const isOpen = Boolean(valornWorld)
  const world = useLastShown(valornWorld ?? null)
  return (
    <EachOpening isOpen={isOpen}>
      {world && <Editor isOpen={isOpen} valornWorld={world} {...opening} />}
    </EachOpening>
  )
}

const MARGIN = 32

/** On phones the header takes several lines. */
const filling = { flexGrow: 1 }

function Editor(opening: Opening) {
  const { editor, edit, isSaving, hasFailed, load, save, requestClose } = useWorldEditor(opening)
  const { user } = useUser()
  const { isMobile } = useMedia()
  const window = useWindowDimensions()
  const { top } = useSafeAreaInsets()
  const height = window.height - useKeyboardFoot() - MARGIN
  const [isRich, setIsRich] = useState(false)
  const [isGenerating, setIsGenerating] = useState(false)
  // Held here, it is as it was left after a look at the sections.
  const generator = useContentGenerator(edit.stored.worldConfig.storySettings?.worldBackground)
  useSaveKey(opening.isOpen, save)
  const saveTyped = useAfterCorrection(save)

  const isInternal = Boolean(user?.isInternal)
  const showsWhole = isRich && isInternal
  const value = (edit.working as unknown as Record<string, unknown>)[edit.tab]

  function switchRich(isOn: boolean) {
    if (isOn) editor.openWhole()
    else editor.openTab(edit.tab)
    setIsRich(isOn)
  }

  return (
    <Modal
      open={opening.isOpen}
      setOpen={requestClose}
      adapt={false}
      theme="core1"
      accessibilityLabel="Edit world"
      width={window.width - MARGIN}
      minWidth={0}
      height={height}
    >
      <Column height={height - 2} paddingTop={Math.max(top - MARGIN / 2, 0)}>
        <Row
          // In line with the title's field, not with its label.
          alignItems="flex-end"
          gap="$2"
          padding="$2"
          flexWrap="wrap"
          borderBottomWidth={1}
          borderColor="$blackA3"
        >
          <Button circular aria-label="close" onPress={requestClose}>
            <Button.Icon name="arrow_left" />
          </Button>
          <Field
            label="World Title"
            flex={1}
            // "Unsaved changes" stands beside the label.
            minWidth={window.fontScale > 1 ? 232 : 192}
          >
            <Input
              aria-label="World Title"
              placeholder="Enter world title"
              value={edit.title}
              onChangeText={editor.editTitle}
            />
            {unsavedParts(edit).length > 0 && (
              // In the label's line, where it moves nothing.
              <Text position="absolute" top={0} right={0} small color="$primary">
                Unsaved changes
              </Text>
            )}
          </Field>
          {isInternal && (
            <>
              <Row alignItems="center" gap="$1" height="$5">
                <Text>Rich Editor</Text>
                <Switch
                  accessibilityLabel="Toggle rich editor"
                  checked={isRich}
                  onCheckedChange={switchRich}
                />
              </Row>
              <Button theme="coreA1" $isMobile={filling} onPress={() => setIsGenerating(!isGenerating)}>
                <Button.Icon name={isGenerating ? 'close' : 'wand'} />
                <Button.Text>{isGenerating ? 'Edit Config' : 'Generate Content'}</Button.Text>
              </Button>
            </>
          )}
          {/* It can be pressed again while a save runs. */}
          <Button theme="primary" $isMobile={filling} aria-label="Save changes" onPress={saveTyped}>
            {isSaving ? <SavingSpinner /> : <Button.Icon name="save" />}
            <Button.Text>Save</Button.Text>
          </Button>
        </Row>

        {hasFailed && (
          <Row alignItems="center" gap="$2" paddingHorizontal="$2" paddingVertical="$1" role="alert">
            <Text flex={1}>{"The newest version of this world couldn't be loaded."}</Text>
            <Button theme="coreA1" onPress={load}>
              <Button.Text>Try again</Button.Text>
            </Button>
          </Row>
        )}

        {isGenerating ? (
          <ScrollView flex={1}>
            <ContentGenerator generator={generator} />
          </ScrollView>
        ) : showsWhole ? (
          <RichConfigEditor value={edit.whole} onChangeText={editor.editWhole} onSave={save} />
        ) : (
          <Row flex={1} flexDirection={isMobile ? 'column' : 'row'}>
            <Tabs tabs={tabsOf(edit.working)} marked={edit.marked} current={edit.tab} open={editor.openTab} />
            <Box flex={1}>
              <ConfigEditor
                key={edit.tab}
                defaultValue={edit.tabText}
                language={typeof value === 'string' ? 'text' : 'json'}
                onChangeText={editor.editTab}
                onSave={save}
              />
            </Box>
          </Row>
        )}
      </Column>
    </Modal>
  )
}

interface TabsProps {
  tabs: string[]
  marked: string[]
  current: string
  open: (tab: string) => void
}

const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

/** One button for each section, with a dot on those that were edited. A phone has room for a select only. */
function Tabs({ tabs, marked, current, open }: TabsProps) {
  const { isMobile } = useMedia()
  if (isMobile) {
    const items = tabs.map((tab) => ({
      value: tab,
      label: marked.includes(tab) ? `${capitalize(tab)} •` : capitalize(tab),
    }))
    return (
      <Box padding="$1">
        <Select accessibilityLabel="Section" items={items} value={current} onValueChange={open} />
      </Box>
    )
  }
  return (
    <ScrollView width={320} flexGrow={0} borderRightWidth={1} borderColor="$blackA3">
      <Column padding="$1" gap="$0.5">
        {tabs.map((tab) => (
          <Button
            key={tab}
            theme={tab === current ? 'core1' : 'coreA0'}
            {...(tab === current && { backgroundColor: '$coreA1' })}
            justifyContent="flex-start"
            aria-label={`${tab} tab`}
            {...chosen(tab === current)}
            onPress={() => open(tab)}
          >
            <Button.Icon name="file" />
            <Button.Text textTransform="none">{capitalize(tab)}</Button.Text>
            {marked.includes(tab) && <Circle size={6} backgroundColor="$primary" />}
          </Button>
        ))}
      </Column>
    </ScrollView>
  )
}
