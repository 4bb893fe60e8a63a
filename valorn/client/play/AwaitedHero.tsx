import { PageWrapper } from '../../../foundation/navigation/PageWrapper'
import { Button, Column, Heading, Row, Text } from '../../../kit'
import type { GameState } from '../../engine'
import { useNextHero } from '../party/useNextHero'
import { useGameList } from '../saves/useGameList'
import { WideBar } from '../WideBar'

/** A game whose hero has retired, and who comes next is still open. */
export function AwaitedHero({ gameState }: { gameState: GameState }) {
  const createHero = useNextHero()
  const showGames = useGameList()

  return (
    <>
      <PageWrapper title="Valorn" size="$tablet">
        <Column gap="$4" paddingHorizontal="$2" paddingVertical="$5">
          <Heading>The world goes on</Heading>
          {gameState.legacyState && (
            <Text color="$coreA8" lineHeight="$3">
              {gameState.legacyState.legacySummary}
            </Text>
          )}
          <Row gap="$1" flexWrap="wrap">
            <Button theme="primary" flexGrow={1} onPress={() => createHero('legacyStart')}>
              <Button.Text>Start New Character</Button.Text>
            </Button>
            <Button theme="coreA1" flexGrow={1} onPress={() => showGames()}>
              <Button.Text>Leave</Button.Text>
            </Button>
          </Row>
        </Column>
      </PageWrapper>
      <WideBar />
    </>
  )
}
