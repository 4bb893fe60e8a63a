import { config } from '../../../foundation/config/config'
import { Button, isWeb, openAddress, Text, useMedia } from '../../../kit'
import { ExplainerTooltip } from './ExplainerTooltip'

const openHelp = () => void openAddress(`${config.HELP_CENTRE_URL}/faq/the-memory-system`)

/** Leads to the help centre's page about memories. Where there is room for it, a web page says the main thing first. */
export function MemoryHelp({ memoryLimit }: { memoryLimit: number }) {
  const { isMobile } = useMedia()
  const opensPage = isMobile || !isWeb
  const button = (
    <Button circular theme="coreA0" aria-label="About memories" onPress={opensPage ? openHelp : undefined}>
      <Button.Icon name="circle_question" color="$coreA8" />
    </Button>
  )
  if (opensPage) return button
  return (
    <ExplainerTooltip trigger={button} bc="$core1">
      <Text>
        {`Memories are optimized excerpts of your adventure, used when the full adventure no longer fits in context. You can store ${memoryLimit} memories.`}
      </Text>
      <Text>
        The most relevant ones are used first, limited by what can fit in context. When memories become less
        relevant, they are removed from memory storage to make room for new ones.
      </Text>
      <Button theme="coreA1" role="link" onPress={openHelp}>
        <Button.Text>Learn More</Button.Text>
        <Button.Icon name="chevron_right" />
      </Button>
    </ExplainerTooltip>
  )
}
