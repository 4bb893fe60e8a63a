/*
 * Shows a scenario's cover and, when pressed, opens the select-image page under the scenario's
 * edit path. Phones draw the image on the scenario record, while wider screens draw the one handed
 * in.
 */
import { useRouter } from 'expo-router'

import { editPath } from '../../foundation/paths/storyPath'
import { useMedia } from '../../kit'
import type { Scenario } from '../record/editFields'
import { EditImagePreview } from './EditImagePreview'

interface ScenarioCoverProps {
  scenario: Scenario
  image: string | null
  setImage: (image: string) => void
}

export function ScenarioCover({ scenario, image }: ScenarioCoverProps) {
  const router = useRouter()
  const { isMobile } = useMedia()
  return (
    <EditImagePreview
      image={isMobile ? scenario.image : image}
      onPress={() => router.push(`${editPath(scenario)}/select-image`)}
    />
  )
}
