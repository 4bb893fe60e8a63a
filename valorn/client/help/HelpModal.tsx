import { useUser } from '../../../foundation/user/useUser'
import { Row } from '../../../kit'
import { currentValornSemanticVersion } from '../../engine'
import { GameSheet } from '../sheet/GameSheet'
import { Line } from '../sheet/Section'
import { commandsFor } from './commands'

interface HelpModalProps {
  state: boolean
  setState: (open: boolean) => void
}

/** The commands that can be typed. */
export function HelpModal({ state, setState }: HelpModalProps) {
  const { user } = useUser()
  const version = `Valorn Version: ${currentValornSemanticVersion}`
  return (
    <GameSheet
      open={state}
      setOpen={() => setState(false)}
      title="Help"
      icon="circle_question"
      maxWidth={880}
      gap="$3"
    >
      <Line color="$coreA8" aria-label={version}>
        {version}
      </Line>
      {commandsFor({ isDeveloper: Boolean(user?.isDeveloper) }).map(({ command, description }) => (
        <Row key={command} flexWrap="wrap" columnGap="$1">
          <Line
            fontSize="$3"
            fontFamily="$mono"
            textTransform="lowercase"
            color="$primary"
            aria-label={`Command: ${command}`}
          >
            /{command}{' '}
          </Line>
          <Line color="$coreA8" aria-label={`Description: ${description}`}>
            {description}
          </Line>
        </Row>
      ))}
    </GameSheet>
  )
}
