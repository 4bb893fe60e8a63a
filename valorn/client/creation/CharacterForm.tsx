import { useEffect, useState } from 'react'
import type { ReactNode } from 'react'

import {
  BusyButton,
  Button,
  Column,
  Field,
  FormMessage,
  Image,
  Row,
  SavingSpinner,
  Select,
  Text,
  useMedia,
} from '../../../kit'
import { dmConfigs, findEntry } from '../../engine'
import type { CharacterOptions, GameState } from '../../engine'
import { useValornState } from '../state/ValornState'
import { AttributeRow } from './AttributeRow'
import { addableSkills, attributeMark, offeredStarts, repairSkills, skillLabel } from './choices'
import { useDraft, type DraftStore, type Entries } from './draft'
import { FastTextInput } from './FastTextInput'
import { canLower, canRaise, change, isPurseFor, newPurse } from './pointBuy'
import { pickAny } from './randomizeCharacter'
import { canStart, useCreation } from './useCreation'

interface CharacterFormProps {
  draft: DraftStore
  /** Of the world, with the beginnings that an earlier hero left. */
  options: CharacterOptions
  slotNumber: number
  worldShortId: string
  addLocal: boolean
  legacyStart: boolean
  game?: GameState
}

/** A character to be made by hand, by chance, or a bit of both. */
export function CharacterForm(props: CharacterFormProps) {
  const { draft, options, addLocal, game } = props
  const entries = useDraft(draft)
  const { isMobile } = useMedia()
  const { randomize, start } = useCreation(props)
  const { commandLoading } = useValornState()
  useRules(draft, options, game)

  const joins = addLocal && game !== undefined
  const isReady = canStart(entries, options, joins) && !commandLoading
  const label = addLocal ? 'Add Character' : 'Start Game'
  const spoken = addLocal ? 'Add character' : 'Start game'
  const column = isMobile ? { width: '100%' } : { flex: 1, flexBasis: 0 }

  return (
    <Row flexWrap={isMobile ? 'wrap' : 'nowrap'} gap="$5" alignItems="flex-start" paddingHorizontal="$1">
      <Column gap="$4" {...column}>
        <Button theme="coreA1" aria-label="Randomize character" onPress={randomize}>
          <Button.Icon name="wand" />
          <Button.Text>Randomize Character</Button.Text>
        </Button>
        <Person {...props} entries={entries} />
        <Attributes {...props} entries={entries} />
      </Column>
      <Column gap="$4" {...column}>
        <ClassAndSkills {...props} entries={entries} />
        {!addLocal && <Telling {...props} entries={entries} />}
        {game?.legacyState?.legacySummary && <PastAdventure summary={game.legacyState.legacySummary} />}
        <Backstory {...props} entries={entries} />
        <FormMessage message={[entries.problem, 'error']} />
        <BusyButton
          theme="primary"
          label={label}
          aria-label={isReady ? spoken : `${spoken} (disabled)`}
          isBusy={entries.isAsking}
          disabled={!isReady}
          onPress={start}
        />
      </Column>
    </Row>
  )
}

/** Keeps what was entered within what the world offers. */
function useRules(draft: DraftStore, options: CharacterOptions, game: GameState | undefined) {
  const { purse, race, characterClass, storyStart, additionalSkills } = useDraft(draft)
  const extraPoints = game?.legacyState?.legacyNumber ?? 0

  useEffect(() => {
    const { attributeDetails } = options
    if (!purse || !isPurseFor(attributeDetails, purse))
      draft.setState({ purse: newPurse(attributeDetails, extraPoints) })
  }, [draft, purse, options, extraPoints])

  // The world may have been edited since they were chosen.
  useEffect(() => {
    const { races, classes, storyStarts } = options
    if (race && !Object.hasOwn(races, race)) draft.setState({ race: '' })
    if (characterClass && !Object.hasOwn(classes, characterClass)) draft.setState({ characterClass: '' })
    if (storyStart && !storyStarts.some(({ name }) => name === storyStart)) draft.setState({ storyStart: '' })
  }, [draft, options, race, characterClass, storyStart])

  useEffect(() => {
    const repaired = repairSkills(additionalSkills, addableSkills(options, characterClass), pickAny)
    if (repaired.join() !== additionalSkills.join()) draft.setState({ additionalSkills: repaired })
  }, [draft, options, characterClass, additionalSkills])
}

interface SectionProps extends CharacterFormProps {
  entries: ReturnType<typeof useDraft>
}

const genders = [
  { label: 'Male', value: 'male' },
  { label: 'Female', value: 'female' },
  { label: 'N/A', value: 'non-binary' },
]
const difficulties = ['Very Easy', 'Easy', 'Medium', 'Hard', 'Very Hard'].map((label) => ({
  label,
  value: label.toLowerCase(),
}))

const named = (names: string[]) => names.map((name) => ({ label: name, value: name }))

function Person({ draft, options: { races }, entries }: SectionProps) {
  const race = races[entries.race]
  const bonuses = Object.entries(race?.attributeBonuses ?? {}).map(
    ([name, bonus]) => `${name} ${bonus < 0 ? '-' : '+'} ${Math.abs(bonus)}`,
  )
  return (
    <>
      <Field label="Name">
        <FastTextInput
          value={entries.name}
          onChangeText={(name) => draft.setState({ name })}
          aria-label="Character name"
          fontSize="$2"
        />
      </Field>
      <Field label="Gender">
        <Select
          items={genders}
          value={entries.gender}
          onValueChange={(gender) => draft.setState({ gender })}
          accessibilityLabel="Character gender"
        />
      </Field>
      <Field label="Race">
        <Select
          items={named(Object.keys(races))}
          value={entries.race}
          onValueChange={(race) => draft.setState({ race })}
          accessibilityLabel="Character race"
        />
        {race && <Note>{race.description}</Note>}
        {bonuses.length > 0 && (
          <Text label color="$primary">
            {bonuses.join(', ')}
          </Text>
        )}
      </Field>
    </>
  )
}

function Attributes({ draft, options: { races, attributeDetails }, entries, game }: SectionProps) {
  const { purse } = entries
  if (!purse) return null
  const legacyNumber = game?.legacyState?.legacyNumber ?? 0
  const bonuses = races[entries.race]?.attributeBonuses ?? {}
  const step = (name: string, by: 1 | -1) => draft.setState({ purse: change(name, purse, by) })
  return (
    <Field label="Attributes">
      <Text textTransform="uppercase">Attribute Points Remaining: {purse.points}</Text>
      {legacyNumber > 0 && (
        <Text textTransform="uppercase" color="$primary">
          +{legacyNumber} from New Game Plus
        </Text>
      )}
      {Object.keys(purse.attributes).map((name) => (
        <AttributeRow
          key={name}
          name={name}
          total={purse.attributes[name] + (findEntry(bonuses, name) ?? 0)}
          canLower={canLower(name, purse)}
          canRaise={canRaise(name, purse, attributeDetails)}
          onLower={() => step(name, -1)}
          onRaise={() => step(name, 1)}
        />
      ))}
    </Field>
  )
}

function ClassAndSkills({ draft, options, entries }: SectionProps) {
  const { classes, allSkills } = options
  const { characterClass, additionalSkills } = entries
  const chosen = classes[characterClass]
  const addable = addableSkills(options, characterClass)

  function choose(place: number, skill: string) {
    const [first, second] = additionalSkills
    draft.setState({ additionalSkills: place === 0 ? [skill, second] : [first, skill] })
  }

  return (
    <Field label="Class">
      <Select
        items={named(Object.keys(classes))}
        value={characterClass}
        onValueChange={(characterClass) => draft.setState({ characterClass })}
        accessibilityLabel="Character class"
      />
      {chosen?.description && (
        <Column gap="$3" padding="$3" borderRadius="$2" backgroundColor="$coreA05">
          <Note>{chosen.description}</Note>
          <Field label="Class Skills">
            {Object.entries(chosen.skillBonuses).map(([skill, bonus]) => (
              <Text key={skill}>
                {skill.toUpperCase()} {attributeMark(skill, allSkills)} +{bonus}
              </Text>
            ))}
          </Field>
          <Field label="Additional Skills">
            {additionalSkills.map((skill, place) => (
              <Select
                key={place}
                items={addable
                  .filter((other) => other === skill || other !== additionalSkills[1 - place])
                  .map((other) => ({ value: other, label: skillLabel(other, options) }))}
                value={skill}
                onValueChange={(other) => choose(place, other)}
                accessibilityLabel={`Additional skill ${place + 1}`}
              />
            ))}
          </Field>
        </Column>
      )}
    </Field>
  )
}

/** Who tells the story, how hard it gets, and where it begins. */
function Telling({ draft, options: { storyStarts }, entries }: SectionProps) {
  const { selectedDM, difficulty, storyStart } = entries
  const storytellers: Partial<Record<string, { label: string; description: string }>> = dmConfigs
  return (
    <>
      <Field label="Quillmere Master">
        <Note>{storytellers[selectedDM]?.description}</Note>
        <Select
          items={Object.entries(dmConfigs).map(([value, { label }]) => ({ value, label }))}
          value={selectedDM}
          onValueChange={(selectedDM) => draft.setState({ selectedDM })}
          accessibilityLabel="Quillmere Master"
        />
      </Field>
      <Field label="Mechanical Difficulty">
        <Select
          items={difficulties}
          value={difficulty}
          onValueChange={(difficulty) => draft.setState({ difficulty })}
          accessibilityLabel="Game difficulty"
        />
      </Field>
      <Field label="Story Start">
        <Select
          items={named(offeredStarts(storyStarts, selectedDM).map(({ name }) => name))}
          value={storyStart}
          onValueChange={(storyStart) => draft.setState({ storyStart })}
          accessibilityLabel="Story start"
        />
        <Note>{storyStarts.find(({ name }) => name === storyStart)?.description}</Note>
      </Field>
    </>
  )
}

function PastAdventure({ summary }: { summary: string }) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <Column gap="$2">
      <Button
        theme="coreA1"
        justifyContent="flex-start"
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
      >
        <Button.Icon name={isOpen ? 'chevron_down' : 'chevron_right'} />
        <Button.Text>Past Adventure</Button.Text>
      </Button>
      {isOpen && <Note>{summary}</Note>}
    </Column>
  )
}

function Backstory(props: SectionProps) {
  const { draft, entries } = props
  const { writeBackstory, drawPortrait } = useCreation(props)
  const { commandLoading } = useValornState()
  const { isWriting, isDrawing, portraitPrompt, portraitUrl } = entries
  const canWrite =
    isWriting || Boolean(entries.name && entries.gender && entries.race && entries.characterClass)
  const set = (name: keyof Entries) => (text: string) => draft.setState({ [name]: text })
  return (
    <>
      <Field label="Backstory Elements">
        <FastTextInput
          multiline
          value={entries.backgroundElements}
          onChangeText={set('backgroundElements')}
          placeholder="Enter any elements you want included in your character's backstory (e.g., orphaned by dragons, trained by monks, seeks revenge)..."
          aria-label="Backstory elements"
        />
        <GenerateButton
          label="Generate Backstory"
          spoken={canWrite ? 'Generate Backstory' : 'Generate Backstory (disabled)'}
          isBusy={isWriting}
          disabled={!canWrite || commandLoading}
          onPress={writeBackstory}
        />
      </Field>
      <Field label="Character Backstory">
        <FastTextInput
          multiline
          numberOfLines={8}
          value={entries.backstory}
          onChangeText={set('backstory')}
          aria-label="Character Backstory"
        />
      </Field>
      <Field label="Character Portrait">
        <FastTextInput
          multiline
          value={portraitPrompt}
          onChangeText={set('portraitPrompt')}
          placeholder="Describe your character's appearance..."
          aria-label="Character portrait prompt"
        />
        <GenerateButton
          label="Generate Portrait"
          spoken="Generate portrait"
          isBusy={isDrawing}
          disabled={!portraitPrompt || isDrawing}
          onPress={drawPortrait}
        />
        {portraitUrl !== '' && (
          <Image src={portraitUrl} alt="Character Portrait" width={200} height={200} borderRadius="$2" />
        )}
      </Field>
    </>
  )
}

interface GenerateButtonProps {
  label: string
  spoken: string
  isBusy: boolean
  disabled: boolean
  onPress: () => void
}

/** Another press may ask again while the first answer is on its way. */
function GenerateButton({ label, spoken, isBusy, disabled, onPress }: GenerateButtonProps) {
  return (
    <Button
      theme="coreA1"
      aria-label={spoken}
      aria-busy={isBusy}
      disabled={disabled}
      opacity={disabled ? 0.5 : 1}
      onPress={onPress}
    >
      {isBusy && <SavingSpinner />}
      <Button.Text>{isBusy ? 'Generating...' : label}</Button.Text>
    </Button>
  )
}

function Note({ children }: { children: ReactNode }) {
  return children ? (
    <Text color="$coreA8" lineHeight="$3" margin={0}>
      {children}
    </Text>
  ) : null
}
