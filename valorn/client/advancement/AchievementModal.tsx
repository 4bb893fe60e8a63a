import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useState } from 'react'

import type { Operation } from '../../../foundation/graphql/operations'
import { Center, Column, Icon, LoadingFlame, Row, Text } from '../../../kit'
import { capitalizeWords } from '../../engine'
import { GameSheet } from '../sheet/GameSheet'
import { Line } from '../sheet/Section'

const GET_ACHIEVEMENTS: Operation<'GetAchievements'> = gql`
  query GetAchievements {
    getAchievements {
      id
      name
      description
      count
    }
  }
`

interface AchievementModalProps {
  /** Open while there is one. */
  state: unknown
  setState: (state?: undefined) => void
}

const tabs = [
  { tab: 'earned', label: 'Earned', icon: 'sword' },
  { tab: 'unearned', label: 'Unearned', icon: 'wand' },
] as const

export function AchievementModal({ state, setState }: AchievementModalProps) {
  const { data, loading } = useQuery(GET_ACHIEVEMENTS, { fetchPolicy: 'no-cache' })
  const [shown, setShown] = useState<(typeof tabs)[number]['tab']>('earned')

  const all = [...(data?.getAchievements ?? [])].sort((one, other) => (one.name < other.name ? -1 : 1))
  const earned = all.filter(({ count }) => count > 0)
  const listed = shown === 'earned' ? earned : all.filter(({ count }) => count === 0)

  return (
    <GameSheet
      open={Boolean(state)}
      setOpen={() => setState()}
      title={all.length > 0 ? `Achievements  (${earned.length} / ${all.length})` : 'Achievements'}
      icon="gem"
      disableDrag
      maxWidth={512}
      tabs={{ tabs, active: shown, onChange: setShown }}
    >
      {loading && <LoadingFlame />}
      {listed.map(({ id, name, description, count }) => (
        <Row key={id} gap="$2" padding="$2" alignItems="center" borderRadius="$1" backgroundColor="$coreA05">
          <Column flex={1} gap="$1">
            <Text fontWeight="700">{capitalizeWords(name)}</Text>
            {Boolean(description) && <Line color="$coreA8">{description}</Line>}
          </Column>
          <Center width="$4" height="$4" borderRadius="$1" borderWidth={1} borderColor="$coreA3">
            {count > 0 && (
              <Icon name="checkmark" color="$primary" aria-hidden={false} role="img" aria-label="Achieved" />
            )}
          </Center>
        </Row>
      ))}
    </GameSheet>
  )
}
