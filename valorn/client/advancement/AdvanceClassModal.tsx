import { useState } from 'react'

import { useNotePlace } from '../../../foundation/paths/useNotePlace'
import { BusyButton, Column, Field, LoadingFlame, Select, Text, useToastController } from '../../../kit'
import { capitalizeWords } from '../../engine'
import type { CharacterClass, Command } from '../../engine'
import { classBonuses } from '../character/wording'
import { GameSheet } from '../sheet/GameSheet'
import { Line } from '../sheet/Section'
import { useLocalPlayer } from '../state/useLocalPlayer'
import { usePlayerCommand } from '../state/usePlayerCommand'
import { useValornState } from '../state/ValornState'

interface AdvanceClassModalProps {
  open: boolean
  /** Called for every way of closing, and after an upgrade. */
  onClose: () => void
}

export function AdvanceClassModal({ open, onClose }: AdvanceClassModalProps) {
  const { commandLoading, getLocalPlayer } = useValornState()
  const toast = useToastController()
  const player = useLocalPlayer()
  const runCommand = usePlayerCommand()
  const notePlace = useNotePlace()
  const [isBusy, setIsBusy] = useState(false)
  const [chosenName, setChosenName] = useState('')
  if (!player) return null

  const options = player.classAdvancementOptions ?? []
  const chosen = options.find(({ name }) => name === chosenName)
  const isOff = commandLoading || isBusy

  async function run(command: Omit<Command, 'player'>) {
    setIsBusy(true)
    const isDone = await runCommand(command)
    setIsBusy(false)
    return isDone
  }

  async function design() {
    const isDone = await run({ type: 'GetNextClasses', input: '' })
    if (isDone && !getLocalPlayer()?.classAdvancementOptions?.length)
      toast.show("The class options couldn't be written", { customData: { type: 'error' } })
  }

  async function upgrade(name: string) {
    const isStillThere = notePlace()
    const isDone = await run({ type: 'UpgradeClass', input: name })
    if (isDone && isStillThere()) onClose()
  }

  return (
    <GameSheet open={open} setOpen={onClose} title="Class Advancement!" icon="run" gap="$4">
      <ClassDetails label="Current Class" bonusLabel="Class Bonuses" characterClass={player.class} />
      {isBusy && <LoadingFlame />}
      {options.length === 0 && !isBusy && (
        <BusyButton
          theme="primary"
          label="Get Class Options"
          aria-label="Get class options"
          disabled={isOff}
          onPress={design}
        />
      )}
      {options.length > 0 && (
        <Field label="Select Your New Class">
          <Select
            accessibilityLabel="New class selection"
            items={options.map(({ name }) => ({ label: name, value: name }))}
            value={chosen ? chosenName : ''}
            onValueChange={setChosenName}
            disabled={isOff}
          />
        </Field>
      )}
      {chosen && (
        <>
          <ClassDetails label="New Class" bonusLabel="Class Bonuses (Additive)" characterClass={chosen} />
          <BusyButton
            theme="primary"
            width="100%"
            label="Upgrade Class"
            aria-label={`Upgrade to ${chosen.name} class`}
            disabled={isOff}
            onPress={() => upgrade(chosen.name)}
          />
        </>
      )}
    </GameSheet>
  )
}

interface ClassDetailsProps {
  label: string
  bonusLabel: string
  characterClass: CharacterClass
}

function ClassDetails({ label, bonusLabel, characterClass }: ClassDetailsProps) {
  const { name, tier, description } = characterClass
  return (
    <Column gap="$1">
      <Text label role="heading">
        {label}
      </Text>
      <Line fontSize="$3">{capitalizeWords(name)}</Line>
      <Line>Tier: {tier}</Line>
      <Line color="$coreA8">{description}</Line>
      <Text label role="heading" marginTop="$1">
        {bonusLabel}
      </Text>
      <Line>{classBonuses(characterClass)}</Line>
    </Column>
  )
}
