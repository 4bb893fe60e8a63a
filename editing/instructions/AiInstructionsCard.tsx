/*
 * Draws the card in which an adventure's or a scenario's AI instructions are chosen and typed. An
 * adventure picks between the model's text, its scenario's and its own, whereas a scenario edits
 * just its own. Each change is merged into the current instructions and handed to setFields, and
 * the text shown is worked out again from what comes back. If an adventure's active model takes no
 * custom instructions, a notice replaces the text field.
 */
import { memo, useEffect, useEffectEvent, useRef, useState } from 'react'
import { useStore } from 'zustand'

import { useEvents } from '../../foundation/telemetry/useEvents'
import { Box, Button, Column, Icon, Text } from '../../kit'
import { gameDisplayState } from '../../play-host/gameplay/gameDisplayState'
import type { AiVersion } from '../../ai-models/AiVersion'
import { useAiVersions } from '../../ai-models/useAiVersions'
import { PlotCard } from '../plot/PlotCard'
import type { SetPlotFields } from '../plot/plotComponents'
import { useRemoval } from '../plot/PlotDetailsCard'
import { PlotTextArea } from '../plot/PlotTextArea'
import type { AiInstructions, ContentStateDetails } from '../../story-record/editFields'
import { exampleInstructions } from './exampleInstructions'
import { chosenType, firstType, modelInstructions, offersExample, shownText } from './instructions'
import { InstructionsSelectDropdown, Picture } from './InstructionsSelectDropdown'
import type { InstructionOption } from './InstructionsSelectDropdown'

const TITLE = 'AI Instructions'

interface AiInstructionsCardProps {
  /** Or the scenario that is edited. */
  adventure: { image: string | null; details: Record<string, unknown> }
  instructions: AiInstructions
  setFields: SetPlotFields
  setOpen: (open: boolean) => void
  /** Edits the scenario's own instructions, which its adventures may follow. */
  isCreateScenario?: boolean
}

/**
 * Tells the AI how to write. The card has a component of its own under the `memo`: in one that is itself wrapped, React
 * 19.2 leaves `useEffectEvent` with the functions of the first drawing.
 */
export const AiInstructionsCard = memo(function AiInstructionsCard(card: AiInstructionsCardProps) {
  return <Instructions {...card} />
})

function Instructions({
  adventure,
  instructions,
  setFields,
  setOpen,
  isCreateScenario = false,
}: AiInstructionsCardProps) {
  const { aiVersions, activeAiVersion, loading } = useAiVersions()
  const isActionLoading = useStore(gameDisplayState, ({ actionLoading }) => actionLoading)
  const removal = useRemoval({ title: TITLE, setOpen })
  // A text that wasn't typed shows even while somebody is in the field.
  const [replacements, setReplacements] = useState(0)

  // Stays undefined until the active version is known.
  const modelText = activeAiVersion && modelInstructions(activeAiVersion)
  const situation = { isCreateScenario, modelText }
  // Merges over the instructions of this drawing. Two calls in a row would both start from the
  // same object and the second could undo the first, so a text and its type go in one call.
  const write = (changes: AiInstructions) => setFields({ instructions: { ...instructions, ...changes } })
  // Fixed at the first drawing. Removing the instructions later sets the type to null, and that
  // must not set off another first choice while the card is mounted.
  const [isNew] = useState(!instructions.type)
  useFirstType(isNew ? firstType(instructions, situation) : undefined, (type) => write({ type }))

  // Serves both as the key the text is stored under and as the type that selects it, so typing
  // over a model's or scenario's text turns the choice to the person's own.
  const own = isCreateScenario ? 'scenario' : 'custom'
  const writeText = (text: string) => write({ [own]: text, type: own })
  const isDeaf = !isCreateScenario && activeAiVersion?.aiSettings?.customInstructionsDisabled === true
  // Only the "default" type has to wait, since its text comes from the model. Other types stay
  // editable while the versions load.
  const isWaiting = loading && !activeAiVersion && !isCreateScenario && instructions.type === 'default'
  const isOff = isActionLoading || isWaiting

  const enginePicture = activeAiVersion && pictureOf(activeAiVersion, aiVersions)
  const options = useOptions(adventure, enginePicture)
  // A type that isn't on offer, such as null, or "scenario" when the scenario has no text, shows
  // as "Custom".
  const selected = options.find(({ id }) => id === instructions.type) ?? noInstructions

  const remove = () =>
    removal({
      title: `Delete ${TITLE}?`,
      description: isCreateScenario
        ? 'This scenario will use the default AI model instructions for adventures created from this scenario.'
        : "This adventure will use the default AI model instructions or, if it exists, this scenario's default instructions.",
      // Clears only the text edited here. On an adventure, the scenario's text stays in the
      // instructions and can still be chosen.
      clear: () => write({ [own]: null, type: null }),
    })

  return (
    <PlotCard
      title={TITLE}
      isBusy={isActionLoading}
      remove={remove}
      heading={
        !isCreateScenario &&
        !isDeaf && (
          <>
            <Box width={208} flexShrink={1} marginHorizontal={-8}>
              <InstructionsSelectDropdown
                options={options}
                selected={selected}
                disabled={isActionLoading}
                onChange={(id) => {
                  write({ type: chosenType(id, instructions) })
                  // A new key makes React build the text area afresh, so it starts from the chosen
                  // text instead of what it held before.
                  setReplacements(replacements + 1)
                }}
              />
            </Box>
            <Text small role="heading" aria-level={2} color="$coreA8" numberOfLines={1} flexShrink={0}>
              {TITLE}
            </Text>
          </>
        )
      }
    >
      {isDeaf ? (
        <DeafModel version={activeAiVersion} picture={enginePicture} />
      ) : (
        <Box>
          <PlotTextArea
            key={replacements}
            text={shownText(instructions, situation)}
            setText={writeText}
            placeholder="Influence the AI's responses by providing instructions for the AI to follow. "
            maxHeight="$52"
            disabled={isOff}
            aria-label={TITLE}
          />
          {offersExample(instructions, isCreateScenario) && (
            <Button
              position="absolute"
              left="$2"
              top="$10"
              height="$3.5"
              theme="coreA1"
              disabled={isActionLoading}
              opacity={isActionLoading ? 0.5 : 1}
              onPress={() => {
                if (isActionLoading) return
                // Also sets the type to the person's own, as typing would.
                writeText(exampleInstructions)
                setReplacements(replacements + 1)
              }}
            >
              <Button.Icon name="add" />
              <Button.Text fontSize="$1">
                {isCreateScenario ? 'insert Default' : 'insert Example'}
              </Button.Text>
            </Button>
          )}
        </Box>
      )}
    </PlotCard>
  )
}

const noInstructions: InstructionOption = { id: 'none', title: 'Custom' }

/** Engines go by the picture of their first version. */
const pictureOf = ({ engineNameEngine }: AiVersion, aiVersions: readonly AiVersion[]) =>
  aiVersions.find((version) => version.engineNameEngine?.engineName === engineNameEngine?.engineName)
    ?.aiDetails?.image

function useOptions(
  { image, details }: AiInstructionsCardProps['adventure'],
  enginePicture?: string,
): InstructionOption[] {
  const gameImageUrl = useStore(gameDisplayState, (state) => state.gameImageUrl)
  // An empty gameImageUrl falls back to the story's image too. With neither, the option has no
  // picture rather than a broken path.
  const cover = gameImageUrl || image
  const hasScenarioText = Boolean((details as ContentStateDetails).instructions?.scenario)
  return [
    { id: 'default', title: 'Model Default', image: enginePicture },
    ...(hasScenarioText
      ? [
          {
            id: 'scenario' as const,
            title: 'Scenario Default',
            image: cover ? `${cover}/avatarLarge` : undefined,
          },
        ]
      : []),
    { id: 'custom', title: 'Custom' },
  ]
}

/**
 * A first choice of "custom" is still reported, but without a variation.
 */
const firstEvents = {
  none: 'empty_instructions_added',
  scenario: 'scenario_instructions_added',
  default: 'default_instructions_added',
  custom: undefined,
}

/** Chooses once, as soon as it is known what there is to choose from. */
function useFirstType(
  type: InstructionOption['id'] | undefined,
  choose: (type: InstructionOption['id']) => void,
) {
  const { sendUserEvent } = useEvents()
  const hasChosen = useRef(false)
  // Runs with the newest choose, so the type is merged into the current instructions although the
  // effect below depends on the type alone.
  const chooseFirst = useEffectEvent((type: InstructionOption['id']) => {
    choose(type)
    sendUserEvent({ eventName: 'ai_instructions_edited', eventVariation: firstEvents[type] })
  })
  useEffect(() => {
    if (!type || hasChosen.current) return
    // Set before choosing, because the choice changes the instructions from which the type is
    // worked out. Without it, a type that changed afterwards would be chosen and reported again.
    hasChosen.current = true
    chooseFirst(type)
  }, [type])
}

/** Takes the place of the text where the AI wouldn't read it. */
function DeafModel({ version, picture }: { version: AiVersion; picture?: string }) {
  // Drops bracketed parts with the spaces before them: "Nova (Beta) 2" becomes "Nova 2". A title
  // that is all brackets ends up empty and gets the fallback.
  const title = version.aiDetails?.title?.replace(/\s*\([^)]*\)/g, '') || 'No model selected'
  // Ends in a space because the icon and the menu's name follow. The label repeats the sentence
  // without the icon, so it reads as one.
  const advice = `The selected AI model (${title}) does not use instructions. You can change the AI model in `
  return (
    <Column minHeight="$24" maxHeight="$52" gap="$2" padding="$3" alignItems="center" justifyContent="center">
      {picture && <Picture image={picture} size="$6" />}
      <Text color="$coreA8" textAlign="center" aria-label={`${advice}Gameplay Settings.`}>
        {advice}
        <Icon asText name="controller" color="$coreA8" />
        {' Gameplay Settings.'}
      </Text>
    </Column>
  )
}
