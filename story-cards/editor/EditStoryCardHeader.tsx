/*
 * Draws the head of the card editor: the menu, the card's title, the button that ends the edit,
 * and the switch between the two tabs. It keeps no state; presses go back to the editor through
 * `handleButtonPress` and `setActiveTab`. The setting for speed creation decides what the main
 * button is called and does.
 */
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { BusyButton, Column, PillSwitch, Row, Text } from '../../kit'
import type { CardOwner, EditedCard, StoryCardRecord } from '../record/storyCard'
import { StoryCardModalMenu } from './StoryCardModalMenu'
import type { EditorTab, EndOfEdit } from './useCardEditor'

/**
 * The content below subtracts this from the height it is given, so head and content fill it
 * exactly: of 800, 663 are left for the content.
 */
export const HEADER_HEIGHT = 137

interface HeaderProps {
  content: CardOwner
  /** The card with what isn't saved yet. */
  fields: EditedCard
  /**
   * The main button passes just "continue" or "close"; `copy` is for the menu, which sends it
   * along with "duplicate".
   */
  handleButtonPress: (action: EndOfEdit, copy?: StoryCardRecord) => void
  goBack: () => void
  activeTab: EditorTab
  setActiveTab: (tab: EditorTab) => void
  loading: boolean
}

export function EditStoryCardHeader({
  content,
  fields,
  handleButtonPress,
  goBack,
  activeTab,
  setActiveTab,
  loading,
}: HeaderProps) {
  const { settings } = useSettings()
  // Settings that are absent count as off, so the button then reads "Finish" and closes. Label and
  // action both depend on this value and must change together.
  const isSpeedCreate = settings?.storyCardsSpeedCreateMode === true

  const pill = (tab: EditorTab, label: string) => (
    <PillSwitch.Pill label={label} isActive={activeTab === tab} onPress={() => setActiveTab(tab)} />
  )
  return (
    <Column
      height={HEADER_HEIGHT}
      flexShrink={0}
      justifyContent="space-evenly"
      paddingHorizontal="$2"
      borderBottomWidth={1}
      borderColor="$blackA3"
    >
      <Row alignItems="center" justifyContent="space-between" gap="$2">
        <StoryCardModalMenu {...{ content, goBack, handleButtonPress }} storyData={fields} />
        <Text flex={1} numberOfLines={1} textAlign="center">
          {fields.title ?? 'New Story Card'}
        </Text>
        <BusyButton
          theme="primary"
          label={isSpeedCreate ? 'Next' : 'Finish'}
          isBusy={loading}
          onPress={() => handleButtonPress(isSpeedCreate ? 'continue' : 'close')}
        />
      </Row>
      <Row height="$5">
        <PillSwitch>
          {pill('details', 'Details')}
          {pill('generator', 'Generator Settings')}
        </PillSwitch>
      </Row>
    </Column>
  )
}
