import { useEffect, useRef } from 'react'
import type { ReactNode } from 'react'

import { useEvents } from '../../foundation/telemetry/useEvents'
import {
  BusyButton,
  Button,
  chosen,
  Column,
  Heading,
  LinearGradient,
  Row,
  Separator,
  useEvent,
  useWindowDimensions,
} from '../../kit'
import { coverCategories, displayWords } from '../shownCovers'
import { CoverGrid } from './CoverGrid'
import { CoverSearchField } from './CoverSearchField'
import type { CoverChoice } from './useCoverChoice'

const GRID = { width: 500, height: 512 }
const MENU = 220

/** What floats over the covers leaves the first and the last of them in sight. */
const INSET = 72

interface TabletCoverPickerProps {
  choice: CoverChoice
  cancel: () => void
  select: () => void
  /** What the upload tab holds. It stays while others show, so that a picture on its way arrives. */
  upload: ReactNode
}

/** The picker as a dialog: categories beside the covers. */
export function TabletCoverPicker({ choice, cancel, select, upload }: TabletCoverPickerProps) {
  const startSearch = useAfterPause(choice.startSearch)
  const isUpload = choice.selectedCategory === 'upload'
  // A tablet that is turned may be narrower than the dialog.
  const { width: windowWidth } = useWindowDimensions()
  const grid = { ...GRID, width: Math.min(GRID.width, windowWidth - MENU) }

  function changeTerm(term: string) {
    choice.setSearchTerm(term)
    startSearch()
  }
  return (
    <Row>
      <SideMenu choice={choice} />
      <Column
        {...grid}
        backgroundColor="$core0"
        borderTopRightRadius="$2"
        borderBottomRightRadius="$2"
        alignItems="center"
      >
        <Column flex={1} width="100%" padding="$3" paddingBottom={INSET} display={isUpload ? 'flex' : 'none'}>
          {upload}
        </Column>
        {!isUpload && (
          <>
            <Column {...grid} paddingHorizontal={8}>
              <CoverGrid choice={choice} tileHeight={(grid.width / 2) * 0.4} inset={INSET} />
            </Column>
            <CoverSearchField
              position="absolute"
              top={16}
              left={16}
              right={16}
              backgroundColor="$core1"
              borderRadius="$1"
              searchTerm={choice.searchTerm}
              setSearchTerm={changeTerm}
              startSearch={startSearch}
            />
          </>
        )}
        {!isUpload && (
          <LinearGradient
            colors={['$blackA0', '$blackA9']}
            position="absolute"
            bottom={0}
            left={0}
            right={0}
            height={INSET * 1.5}
            borderBottomRightRadius="$2"
            pointerEvents="none"
          />
        )}
        <Row position="absolute" bottom={16} left={16} right={16} justifyContent="space-between">
          <Button theme="core2" onPress={cancel}>
            <Button.Text>cancel</Button.Text>
          </Button>
          <BusyButton theme="primary" label="select" disabled={!choice.selected} onPress={select} />
        </Row>
      </Column>
    </Row>
  )
}

function SideMenu({
  choice: { selectedCategory, setSelectedCategory, setSelected },
}: {
  choice: CoverChoice
}) {
  const { sendUserEvent } = useEvents()

  const item = (category: string, label: string, open: () => void, icon?: string) => (
    <Button
      key={category}
      theme={category === selectedCategory ? 'core9' : 'coreA0'}
      borderWidth={0}
      justifyContent="flex-start"
      {...chosen(category === selectedCategory)}
      onPress={() => {
        open()
        setSelectedCategory(category)
      }}
    >
      {icon && <Button.Icon name={icon} />}
      <Button.Text textTransform="capitalize">{label}</Button.Text>
    </Button>
  )
  return (
    <Column flex={1} padding="$2" gap="$0.5">
      <Heading small paddingBottom="$2">
        Images
      </Heading>
      {item(
        'upload',
        'Upload',
        () => sendUserEvent({ eventName: 'upload_image_button_pressed', eventVariation: 'selector_modal' }),
        'export',
      )}
      <Separator marginVertical="$1" borderColor="$coreA2" />
      {item('all', 'All', () => {})}
      {/* What was chosen elsewhere would be taken unseen. */}
      {coverCategories.map((category) =>
        item(category, displayWords(category), () => setSelected(undefined)),
      )}
    </Column>
  )
}

const PAUSE = 1000

/** Runs the function once nobody has asked for it any more for a second. */
function useAfterPause(act: () => void) {
  const run = useEvent(act)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  return () => {
    clearTimeout(timer.current)
    timer.current = setTimeout(run, PAUSE)
  }
}
