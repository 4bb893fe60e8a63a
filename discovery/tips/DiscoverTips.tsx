import { memo } from 'react'

import { config } from '../../foundation/config/config'
import { DiscoverTip } from './DiscoverTip'

const tips: Record<string, { title: string; message: string; link: string } | undefined> = {
  scenario: {
    title: 'Playable Scenarios',
    message:
      "Scenarios are templates used for starting a new adventure. They're a great way to get started and explore community creations and ideas.",
    link: `${config.HELP_CENTRE_URL}/scenarios`,
  },
  adventure: {
    title: 'Readable Adventures',
    message:
      'These are individual playthroughs of scenarios. When shared, they become readable stories that you can browse here.',
    link: `${config.HELP_CENTRE_URL}/adventures`,
  },
}

/** Explains once what kind of content a list shows. */
export const DiscoverTips = memo(function DiscoverTips({ contentType = '' }: { contentType?: string }) {
  const tip = tips[contentType]
  return tip ? <DiscoverTip key={tip.title} {...tip} /> : null
})
