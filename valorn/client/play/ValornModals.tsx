/*
 * Keeps in one object which modals of the play screen are open and with what state, and draws them
 * from it. useModals holds the object and gives back a setter; ValornModals reads the entries and
 * hands the modals callbacks that end in setModal. An entry that is undefined or false means
 * closed, so the same setter opens and closes. Entries don't touch each other: opening one closes
 * none, and several can be open together.
 */
import { useState } from 'react'

import type { GameState, ValornWorldConfig } from '../../engine'
import { AchievementModal } from '../advancement/AchievementModal'
import { AdvanceClassModal } from '../advancement/AdvanceClassModal'
import { CharacterModal } from '../character/CharacterModal'
import { EditValornWorldModal } from '../editors/EditValornWorldModal'
import { SubmitFeedbackModal, type FeedbackState } from '../feedback/SubmitFeedbackModal'
import { HelpModal } from '../help/HelpModal'
import { InventoryModal } from '../inventory/InventoryModal'
import { InviteToPartyModal } from '../invitations/InviteToPartyModal'
import { JoinPartyModal } from '../invitations/JoinPartyModal'
import { JournalModal, type JournalState } from '../journal/JournalModal'
import { PartyModal } from '../party/PartyModal'
import { SettingsModal } from '../settings/SettingsModal'
import { EachOpening } from '../sheet/EachOpening'

/** What is open on the play screen: a flag, or the snapshot that a modal works on. */
export interface OpenModals {
  character?: boolean
  inventory?: boolean
  settings?: boolean
  advanceClass?: boolean
  party?: boolean
  help?: boolean
  map?: boolean
  consequences?: boolean
  inviteFriends?: boolean
  joinParty?: boolean
  /**
   * From here on an entry carries the state its modal works on, and having one is what opens it.
   */
  journal?: JournalState
  feedback?: FeedbackState
  /**
   * Whatever is put here goes to the modal unread; it only has to be truthy to open it.
   */
  achievements?: unknown
  /**
   * The editor gets this world and may put another in its place through the same setter.
   */
  editWorld?: ValornWorldConfig
}

/** Opens a modal with its state, or closes it without one. */
export type SetModal = <Name extends keyof OpenModals>(name: Name, state?: OpenModals[Name]) => void

export function useModals() {
  const [modals, setModals] = useState<OpenModals>({})
  // The update builds on the state before it, so two calls in one handler both count. A closed
  // entry stays as a key holding undefined. The function is a new one on every render, which
  // matters where it is listed as a dependency.
  const setModal: SetModal = (name, state) => setModals((before) => ({ ...before, [name]: state }))
  // Without "as const" the pair would be typed as an array of either, and callers couldn't take it
  // apart by position.
  return [modals, setModal] as const
}

interface ValornModalsProps {
  modals: OpenModals
  setModal: SetModal
  gameState: GameState
  setInputText: (text: string) => void
}

/**
 * The modals of the play screen, except for the map and the consequences. The first four keep what they hold while
 * they are closed; the others start afresh at every opening, on the state they are opened with.
 */
export function ValornModals({ modals, setModal, gameState, setInputText }: ValornModalsProps) {
  // Boolean turns a missing entry into false. The character modal opens the class modal without
  // closing itself, so both entries are then set.
  return (
    <>
      <CharacterModal
        open={Boolean(modals.character)}
        onClose={() => setModal('character')}
        onAdvanceClass={() => setModal('advanceClass', true)}
      />
      <InventoryModal
        open={Boolean(modals.inventory)}
        onClose={() => setModal('inventory')}
        setInputText={setInputText}
      />
      <SettingsModal open={Boolean(modals.settings)} onClose={() => setModal('settings')} />
      <AdvanceClassModal open={Boolean(modals.advanceClass)} onClose={() => setModal('advanceClass')} />
      <EachOpening isOpen={Boolean(modals.party)}>
        <PartyModal open={Boolean(modals.party)} setOpen={(open) => setModal('party', open)} />
      </EachOpening>
      <EachOpening isOpen={Boolean(modals.help)}>
        <HelpModal state={Boolean(modals.help)} setState={(open) => setModal('help', open)} />
      </EachOpening>
      <EachOpening isOpen={Boolean(modals.journal)}>
        <JournalModal state={modals.journal} setState={() => setModal('journal')} />
      </EachOpening>
      <EachOpening isOpen={Boolean(modals.inviteFriends)}>
        <InviteToPartyModal
          code={gameState.partyState.partyShortId}
          open={Boolean(modals.inviteFriends)}
          setOpen={(open) => setModal('inviteFriends', open)}
        />
      </EachOpening>
      <EachOpening isOpen={Boolean(modals.joinParty)}>
        <JoinPartyModal open={Boolean(modals.joinParty)} setOpen={(open) => setModal('joinParty', open)} />
      </EachOpening>
      <EachOpening isOpen={Boolean(modals.feedback)}>
        <SubmitFeedbackModal state={modals.feedback} setState={() => setModal('feedback')} />
      </EachOpening>
      <EachOpening isOpen={Boolean(modals.achievements)}>
        <AchievementModal state={modals.achievements} setState={() => setModal('achievements')} />
      </EachOpening>
      <EditValornWorldModal
        valornWorld={modals.editWorld}
        setValornWorld={(world) => setModal('editWorld', world)}
      />
    </>
  )
}
