import { gql } from '@apollo/client'

import { useVisibility } from '../../discovery/actions/useVisibility'
import { CardFragments } from '../../discovery/card/CardSearchable'
import { CardMenu } from '../../discovery/menu/CardMenu'
import type { ReadToolbarAdventureFragment } from '../../foundation/graphql/operations'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Box, Button, Row, Select, Text, useMedia, useWindowDimensions } from '../../kit'
import type { TextSize } from '../../play-host/gameplay/textSizes'
import { useSaveTextSize } from '../../play-host/gameplay/useSaveTextSize'
import { textSizeChoices } from './textSizeChoices'
import { usePagePosition } from './usePagePosition'

const pageSizes = ['20', '50', '100', '500'].map((value) => ({ value, label: `${value} ` }))

/** How the story is shown to its reader, and what else can be done with it. */
export function ReadToolbar({ adventure }: { adventure: ReadToolbarAdventureFragment }) {
  const { tablet } = useMedia()
  const { changeVisibility } = useVisibility({ content: adventure })

  return (
    <Row role="toolbar" aria-label="Reading options" gap={8} alignItems="center">
      {tablet && <Text>Per page:</Text>}
      <PageSizeSelect />
      <TextSizeButtons />
      <CardMenu
        content={adventure}
        context="read"
        autoClose={false}
        changeVisibility={changeVisibility}
        trigger={
          <Button circular theme="coreA0" aria-label="More options">
            <Button.Icon name="more" />
          </Button>
        }
      />
    </Row>
  )
}

function PageSizeSelect() {
  const { fontScale } = useWindowDimensions()
  const { pageSize, turnTo } = usePagePosition()
  const { sendUserEvent } = useEvents()

  function change(newPageSize: string) {
    turnTo(1, Number(newPageSize))
    sendUserEvent({ eventName: 'page_size_changed', metadata: { newPageSize } })
  }

  return (
    // On the smallest phones the usual letters leave no more beside the way back.
    <Box width={fontScale > 1 ? 100 : 88}>
      <Select
        value={`${pageSize}`}
        items={pageSizes}
        placeholder=""
        accessibilityLabel="Select number of items per page"
        onValueChange={change}
      />
    </Box>
  )
}

function TextSizeButtons() {
  const { settings } = useSettings()
  const saveTextSize = useSaveTextSize()
  const { smaller, larger } = textSizeChoices(settings?.accessibleTextSize)
  return (
    <>
      <TextSizeButton label="Decrease text size" extraSmall choice={smaller} choose={saveTextSize} />
      <TextSizeButton label="Increase text size" choice={larger} choose={saveTextSize} />
    </>
  )
}

interface TextSizeButtonProps {
  label: string
  extraSmall?: boolean
  /** The size that a press chooses; without one there is nothing to press. */
  choice?: TextSize
  choose: (size: TextSize) => void
}

function TextSizeButton({ label, extraSmall, choice, choose }: TextSizeButtonProps) {
  return (
    <Button
      circular
      theme="coreA0"
      aria-label={label}
      disabled={!choice}
      onPress={choice && (() => choose(choice))}
    >
      <Text extraSmall={extraSmall} color={choice ? '$core9' : '$coreA8'}>
        Aa
      </Text>
    </Button>
  )
}

ReadToolbar.fragments = {
  adventure: gql`
    fragment ReadToolbarAdventure on Adventure {
      id
      ...CardSearchable
    }
    ${CardFragments.searchable}
  `,
}
