import { gql } from '@apollo/client'
import type { TypedDocumentNode } from '@apollo/client'

import type { Operation } from '../../foundation/graphql/operations'
import type { Wording } from '../../foundation/graphql/useServiceChange'
import type { CardContent } from '../card/CardSearchable'
import { CardFragments } from '../card/CardSearchable'

interface TrashAnswer {
  __typename: string
  success: boolean
  message: string | null
  adventure?: { id: string } | null
  scenario?: { id: string } | null
}

/** The six answer alike, each in a field of its own name. */
type TrashMutation = TypedDocumentNode<Record<string, TrashAnswer>, { shortId?: string | null }>

interface TrashStep {
  mutation: TrashMutation
  event: string
  refusal?: Wording
  failure: Wording
}

const DELETE_ADVENTURE: Operation<'UseDeleteAdventure'> = gql`
  mutation UseDeleteAdventure($shortId: String) {
    deleteAdventure(shortId: $shortId) {
      success
      message
      adventure {
        id
        shortId
        deletedAt
        ...CardSearchable
      }
    }
  }
  ${CardFragments.searchable}
`

const DELETE_SCENARIO: Operation<'UseDeleteScenario'> = gql`
  mutation UseDeleteScenario($shortId: String) {
    deleteScenario(shortId: $shortId) {
      success
      message
      scenario {
        id
        shortId
        deletedAt
        ...CardSearchable
      }
    }
  }
  ${CardFragments.searchable}
`

const DESTROY_ADVENTURE: Operation<'UseDestroyAdventure'> = gql`
  mutation UseDestroyAdventure($shortId: String) {
    destroyAdventure(shortId: $shortId) {
      success
      message
      adventure {
        id
        shortId
        deletedAt
      }
    }
  }
`

const DESTROY_SCENARIO: Operation<'UseDestroyScenario'> = gql`
  mutation UseDestroyScenario($shortId: String) {
    destroyScenario(shortId: $shortId) {
      success
      message
      scenario {
        id
        shortId
        deletedAt
      }
    }
  }
`

const RESTORE_ADVENTURE: Operation<'UseRestoreAdventure'> = gql`
  mutation UseRestoreAdventure($shortId: String) {
    restoreAdventure(shortId: $shortId) {
      success
      message
      adventure {
        id
        shortId
        deletedAt
        ...CardSearchable
      }
    }
  }
  ${CardFragments.searchable}
`

const RESTORE_SCENARIO: Operation<'UseRestoreScenario'> = gql`
  mutation UseRestoreScenario($shortId: String) {
    restoreScenario(shortId: $shortId) {
      success
      message
      scenario {
        id
        shortId
        deletedAt
        ...CardSearchable
      }
    }
  }
  ${CardFragments.searchable}
`

const cut = (text: string) => (text.length > 100 ? `${text.slice(0, 97)}...` : text)

export const trashSteps: Record<
  'delete' | 'destroy' | 'restore',
  Record<CardContent['__typename'], TrashStep>
> = {
  delete: {
    Adventure: {
      mutation: DELETE_ADVENTURE,
      event: 'adventure_deleted',
      refusal: 'Failed to delete adventure',
      failure: 'Error deleting adventure',
    },
    Scenario: {
      mutation: DELETE_SCENARIO,
      event: 'scenario_deleted',
      refusal: (message) => `Failed to delete scenario. ${message}`,
      failure: (message) => `Failed to delete scenario. ${message}`,
    },
  },
  destroy: {
    Adventure: {
      mutation: DESTROY_ADVENTURE,
      event: 'adventure_destroyed',
      refusal: 'Failed to delete adventure',
      failure: 'Error deleting adventure',
    },
    Scenario: {
      mutation: DESTROY_SCENARIO,
      event: 'scenario_destroyed',
      refusal: (message) => `Error deleting scenario: ${cut(message)}`,
      failure: 'Error deleting scenario',
    },
  },
  restore: {
    Adventure: {
      mutation: RESTORE_ADVENTURE,
      event: 'adventure_restored',
      refusal: 'Error restoring adventure',
      failure: 'Error restoring adventure',
    },
    Scenario: {
      mutation: RESTORE_SCENARIO,
      event: 'scenario_restored',
      refusal: (message) => message,
      failure: (message) => message,
    },
  },
}
