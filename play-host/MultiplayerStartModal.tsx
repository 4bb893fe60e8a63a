/*
 * Shows a sheet from which a person creates a multiplayer game or joins one by code. Creating
 * sends an event and goes straight to the fixed starter scenario, without a request from here.
 * Joining sends a mutation, and its answer feeds two things: the path to the game and the cached
 * list of recently played ones. The open flag lives in the shared modal state, while the typed
 * code is held by this component.
 */
import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useRouter } from 'expo-router'
import { useState } from 'react'

import { putFirstInRecentlyPlayed } from '../discovery/actions/duplicate'
import { CardFragments } from '../discovery/card/CardSearchable'
import type { Operation } from '../foundation/graphql/operations'
import { once } from '../foundation/graphql/once'
import { useServiceChange } from '../foundation/graphql/useServiceChange'
import { useModalState } from '../foundation/modals/useModalState'
import { getImage } from '../foundation/paths/getImage'
import { navigateToGameplay } from '../foundation/paths/navigateToGameplay'
import { useNotePlace } from '../foundation/paths/useNotePlace'
import { useEvents } from '../foundation/telemetry/useEvents'
import { BusyButton, Button, CODE_LENGTH, CodeField, Modal, Text, TitledModal } from '../kit'
import { PlayerSubscriptionFragment } from './gameplay/gameplayRecords'

/**
 * The adventure is asked for in full because joinGame also puts it into the cached list, not just
 * into a path. The image that joinGame reads is not named here, so it has to come with the
 * CardSearchable fragment.
 */
const JOIN_ADVENTURE: Operation<'MultiplayerStartModalJoinAdventure'> = gql`
  mutation MultiplayerStartModalJoinAdventure($shortCode: String!) {
    joinMultiplayerAdventure(shortCode: $shortCode) {
      success
      message
      adventure {
        id
        shortId
        title
        description
        tags
        nsfw
        published
        createdAt
        editedAt
        deletedAt
        publicId
        ...CardSearchable
        allPlayers {
          ...PlayerSubscriptionPlayer
        }
      }
    }
  }
  ${CardFragments.searchable}
  ${PlayerSubscriptionFragment}
`

/** The scenario from which people start a game with others. */
const starter = {
  contentType: 'scenario',
  shortId: 'efd-iKql',
  title: 'New Multiplayer Adventure',
  imageUrl: getImage('multiplayer-cover', 'public'),
}

/** Starts a game with others, or joins one by its code. */
export function MultiplayerStartModal() {
  const { multiplayerModalOpen, setMultiplayerModalOpen } = useModalState(['multiplayerModalOpen'])
  const router = useRouter()
  const { cache } = useApolloClient()
  const [join, isJoining] = useServiceChange(JOIN_ADVENTURE)
  const { sendUserEvent } = useEvents()
  // Held outside the sheet's content and not reset on closing, so after a failed try the code is
  // still there when the sheet opens again.
  const [code, setCode] = useState('')
  const notePlace = useNotePlace()

  // Also serves as setOpen and ignores whatever it is given: the sheet can only close itself, and
  // opening is left to the shared state.
  const close = () => setMultiplayerModalOpen(false)

  function createGame() {
    sendUserEvent({ eventName: 'multiplayer_game_created' })
    close()
    router.push(navigateToGameplay(starter))
  }

  // The sheet closes before the request is sent, so a failure has to be told outside it; the texts
  // given to join serve that.
  async function joinGame() {
    close()
    // Must come before the await. Noted afterwards, the place would be wherever the person has
    // gone by then, and the check below would mean nothing.
    const isStillThere = notePlace()
    // once adds the skipRetryLink flag to the variables. The code goes out as typed, with its
    // spaces and its mix of capitals.
    const { outcome, answer } = await join(once({ shortCode: code }), {
      failure: 'Error joining multiplayer game',
      loss: 'No answer came from Quillmere. If you have joined, the game is among those you played last.',
      concerns: ['recentlyPlayed'],
    })
    // An accepted answer can still lack an adventure, and then there is nothing to open or to
    // list.
    if (outcome !== 'accepted' || !answer.adventure) return
    const { shortId, title, image } = answer.adventure
    // Somebody who went to another page while waiting is not pulled away from it.
    if (isStillThere()) {
      router.push(navigateToGameplay({ contentType: 'adventure', shortId, title, imageUrl: image }))
    }
    // Done whether or not the game was opened, since the person has joined it either way and
    // should find it in the list.
    putFirstInRecentlyPlayed(cache, answer.adventure)
  }

  return (
    <TitledModal
      title="Multiplayer"
      open={multiplayerModalOpen}
      setOpen={close}
      modal={false}
      snapPointsMode="constant"
      snapPoints={[385]}
    >
      <Modal.Content gap="$2">
        <Button theme="coreA1" onPress={createGame}>
          <Button.Icon name="add" />
          <Button.Text>create game</Button.Text>
        </Button>
        <Text textAlign="center" color="$coreA8">
          OR JOIN WITH CODE
        </Text>
        <CodeField code={code} setCode={setCode} label="Game code" />
        {code.length === CODE_LENGTH && (
          <BusyButton
            theme="primary"
            transition="quick"
            enterStyle={{ opacity: 0, y: -8 }}
            label="Join game"
            isBusy={isJoining}
            onPress={joinGame}
          />
        )}
      </Modal.Content>
    </TitledModal>
  )
}
