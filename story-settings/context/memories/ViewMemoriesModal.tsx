import { useState } from 'react'

import {
  Center,
  Column,
  ErrorMessage,
  Heading,
  LoadingFlame,
  Modal,
  PillSwitch,
  Row,
  ScrollView,
  Switch,
  Text,
  useMedia,
  type GetProps,
} from '../../../kit'
import { useGameplayState } from '../../../play-host/gameplay/useGameplayState'
import type { ShowTokens } from '../tokens/tokenViewerState'
import { ViewerModal } from '../ViewerModal'
import { MemoriesByRelevance, MemoryTimeline } from './MemoryLists'
import { useMemories } from './useMemories'

interface ViewMemoriesModalProps {
  open: boolean
  setOpen: (open: boolean) => void
  setTokenViewerState: ShowTokens
}

/** The memories behind the latest action, to look through and to open. */
export function ViewMemoriesModal({ open, setOpen, setTokenViewerState }: ViewMemoriesModalProps) {
  const { adventure } = useGameplayState()
  return (
    <ViewerModal open={open} setOpen={setOpen} accessibilityLabel="Memories">
      {adventure?.shortId && (
        <ViewMemoriesModalContent
          shortId={adventure.shortId}
          setOpen={setOpen}
          setTokenViewerState={setTokenViewerState}
        />
      )}
    </ViewerModal>
  )
}

const views = {
  timeline: { label: 'Timeline', List: MemoryTimeline },
  relevance: { label: 'Relevance', List: MemoriesByRelevance },
} as const

type View = keyof typeof views

type ContentProps = Omit<ViewMemoriesModalProps, 'open'> & { shortId: string }

function ViewMemoriesModalContent({ shortId, setOpen, setTokenViewerState }: ContentProps) {
  const { isMobile } = useMedia()
  const { memories, failure } = useMemories(shortId, () => setOpen(false))
  const [showsUnused, setShowsUnused] = useState(true)
  const [view, setView] = useState<View>('timeline')

  if (failure) return <ErrorMessage type="error">{failure}</ErrorMessage>
  if (!memories) {
    return (
      <Center flex={1}>
        <LoadingFlame />
        {/* On a phone hardly anything else closes the dialog, and a stalled network may keep it waiting. */}
        <CloseButton position="absolute" top={16} right={16} setOpen={setOpen} />
      </Center>
    )
  }

  const { List } = views[view]
  const unusedSwitch = (
    <Row alignItems="center" gap="$1">
      <Text label margin={0}>
        Show unused
      </Text>
      <Switch
        checked={showsUnused}
        onCheckedChange={setShowsUnused}
        accessibilityLabel="Show unused memories"
      />
    </Row>
  )
  return (
    <>
      <Column gap="$1.5" padding="$2">
        <Row alignItems="center" justifyContent="space-between" gap="$2">
          <Heading extraSmall inRow flex={1}>
            Memories
          </Heading>
          {isMobile && unusedSwitch}
          <CloseButton setOpen={setOpen} />
        </Row>
        <Row alignItems="center" justifyContent="space-between" gap="$2">
          <PillSwitch>
            {(Object.keys(views) as View[]).map((name) => (
              <PillSwitch.Pill
                key={name}
                theme="coreA1"
                label={views[name].label}
                isActive={name === view}
                onPress={() => setView(name)}
              />
            ))}
          </PillSwitch>
          {!isMobile && unusedSwitch}
        </Row>
      </Column>
      <ScrollView
        flex={1}
        borderTopWidth={1}
        borderColor="$blackA3"
        contentContainerStyle={{ padding: 12, paddingBottom: 200 }}
      >
        <List memories={memories} showsUnused={showsUnused} setTokenViewerState={setTokenViewerState} />
      </ScrollView>
    </>
  )
}

const CloseButton = (props: GetProps<typeof Modal.CloseButton>) => (
  <Modal.CloseButton theme="coreA1" width="$4" height="$4" {...props} />
)
