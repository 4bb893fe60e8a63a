import { useEffect, useRef, useState } from 'react'

import { isConfirmedOver18, Over18Modal } from '../../discovery/ratings/Over18Modal'
import { useContentRatings } from '../../discovery/ratings/useContentRatings'
import { useAiVersions } from '../../ai-models/useAiVersions'
import { LoginRequiredModal } from '../../foundation/access/LoginRequiredModal'
import { useAccess } from '../../foundation/access/useAccess'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useSaveChoice } from '../../foundation/settings/useSaveChoice'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Column, Row, Switch, Text, TickBox } from '../../kit'
import { ChangeAIModal } from '../../story-settings/safety/ChangeAIModal'
import { SafeModeSelect } from '../../story-settings/safety/SafeModeSelect'
import { SettingsCard } from './SettingsCard'
import { SettingsPageWrapper } from './SettingsPageWrapper'

/** In this page's own words. What isn't named here reads as "safe". */
const modeDescriptions = new Map([
  ['moderate', 'Reduces some sexual, hateful, violent, or triggering content'],
  ['mature', 'Must be 18+ to enable. Mature, violent, or triggering content is not limited.'],
  ['custom', 'Fine-tune your own safety settings'],
])
const safeDescription = 'Prevents sexual, hateful, violent, or triggering content'

const adultRatings = ['Mature', 'Unrated']
const RATING_CHANGED = 'content_rating_setting_changed'

/** How much the AI holds back, and which stories the lists show. */
export function SafetySettingsScreen() {
  const { settings } = useSettings()
  const saveChoice = useSaveChoice()
  const { requireVerify } = useAccess()
  const { sendUserEvent } = useEvents()
  const { activeAiVersion } = useAiVersions()
  const { selectedRatings, contentRatingOptions, toggleContentRating, getContentRatingDescription } =
    useContentRatings()

  const [isOver18, setOver18] = useState(false)
  const [isAskingAge, setAskingAge] = useState(false)
  const [isChangingModel, setChangingModel] = useState(false)
  /** What waits until the person has said to be of age. */
  const [waitingRating, setWaitingRating] = useState<string>()
  const [waitsForUnrated, setWaitsForUnrated] = useState(false)
  const hasConfirmedAge = useRef(false)

  useEffect(() => {
    isConfirmedOver18().then(setOver18, (error) => console.warn('Reading the age check failed:', error))
  }, [])

  const showsUnrated = !settings?.safeSearch

  function askAge() {
    hasConfirmedAge.current = false
    setAskingAge(true)
  }

  /** Nothing waits any longer for somebody who hasn't said to be of age. */
  function closeAgeQuestion() {
    setAskingAge(false)
    if (hasConfirmedAge.current) return
    setWaitingRating(undefined)
    setWaitsForUnrated(false)
  }

  function tick(rating: string, checked: boolean) {
    if (isOver18 || !checked || !adultRatings.includes(rating)) {
      toggleContentRating(rating, checked, RATING_CHANGED)
    } else {
      setWaitingRating(rating)
      askAge()
    }
  }

  function setUnrated(isOn: boolean) {
    if (!requireVerify()) return
    sendUserEvent({ eventName: 'search_safety_filter_pressed', eventVariation: String(isOn) })
    void saveChoice({ safeSearch: !isOn })
  }

  function switchUnrated(isOn: boolean) {
    if (isOver18 || !isOn) setUnrated(isOn)
    else {
      setWaitsForUnrated(true)
      askAge()
    }
  }

  function selectMature() {
    hasConfirmedAge.current = true
    if (activeAiVersion?.aiSettings?.isSafeModel) return setChangingModel(true)
    setOver18(true)
    if (waitingRating) toggleContentRating(waitingRating, true, RATING_CHANGED)
    if (waitsForUnrated) setUnrated(true)
    setWaitingRating(undefined)
    setWaitsForUnrated(false)
  }

  return (
    <SettingsPageWrapper title="Safety Settings" back>
      <SettingsCard>
        <Text label>AI SAFETY SETTINGS</Text>
        <SafeModeSelect />
        <Text>{modeDescriptions.get(settings?.safeModeSetting ?? '') ?? safeDescription}</Text>
      </SettingsCard>

      <SettingsCard>
        <Text label>Content Rating Preference</Text>
        <Column>
          {contentRatingOptions.map(({ label, value }) => (
            <TickBox
              key={value}
              label={label}
              checked={selectedRatings.includes(value)}
              onCheckedChange={(checked) => tick(value, checked)}
            />
          ))}
        </Column>
        <Text>{getContentRatingDescription()}</Text>
      </SettingsCard>

      <SettingsCard>
        <Text label>Unrated Content</Text>
        <Row alignItems="center" gap="$2">
          <Switch
            checked={showsUnrated}
            onCheckedChange={switchUnrated}
            accessibilityLabel="Unrated Content"
          />
          <Text>{showsUnrated ? 'Enabled' : 'Disabled'}</Text>
        </Row>
        <Text>
          {
            "Enable the ability to view and filter Unrated content on the Home page, Discover page, and other users' profiles."
          }
        </Text>
      </SettingsCard>

      <Over18Modal open={isAskingAge} setOpen={closeAgeQuestion} selectMature={selectMature} />
      <ChangeAIModal open={isChangingModel} setOpen={setChangingModel} onChange={() => setAskingAge(false)} />
      <LoginRequiredModal />
    </SettingsPageWrapper>
  )
}
