import { BusyButton, Button, Column, Image, Row, SavingSpinner } from '../../../kit'
import { capitalizeWords, isReachable } from '../../engine'
import type { CharacterState, GameState, WorldState } from '../../engine'
import { useRetire } from '../party/useRetire'
import { Facts, Highlight, Line, Section, Subheading } from '../sheet/Section'
import { useValornState } from '../state/ValornState'
import { attributeFacts, skillGroups } from './abilities'
import { capFirstLetter, classBonuses } from './wording'

/** Actions after which a story has something to leave behind. */
const LEGACY_TICKS = 50

interface CharacterPageProps {
  gameState: GameState
  worldState: WorldState
  player: CharacterState
  onClose: () => void
  onAdvanceClass: () => void
}

/** Who the character is and what it can do. */
export function CharacterPage({
  gameState,
  worldState,
  player,
  onClose,
  onAdvanceClass,
}: CharacterPageProps) {
  const { commandLoading } = useValornState()
  const {
    race,
    class: ownClass,
    characterLevel,
    characterXP,
    characterXPToNextLevel,
    nextClassAdvancement,
    portraitUrl,
    customBackground,
  } = player

  return (
    <>
      {player.freePerks > 0 && (
        <Highlight>
          <Line>You have free perk points to spend!</Line>
        </Highlight>
      )}

      <Section title="Character" isFirst>
        <Row gap="$3" flexWrap="wrap">
          {Boolean(portraitUrl) && (
            <Column borderRadius="$2" overflow="hidden">
              <Image src={portraitUrl} alt="Character Portrait" width={200} height={200} contentFit="cover" />
            </Column>
          )}
          <Column gap="$0.5" flexGrow={1} flexBasis={160}>
            <Facts
              facts={[
                { label: 'Name', value: player.characterName },
                { label: 'Gender', value: capFirstLetter(player.gender) },
                { label: 'Level', value: characterLevel },
                {
                  label: 'XP',
                  value: isReachable(characterXPToNextLevel)
                    ? `(${characterXP}/${characterXPToNextLevel})`
                    : characterXP,
                },
                ...Object.values(player.characterResources).map(({ name, value, max }) => ({
                  label: capFirstLetter(name),
                  value: `(${value ?? ''}/${max ?? ''})`,
                })),
              ]}
            />
          </Column>
        </Row>
      </Section>

      <Section title="Race">
        <Line>{capitalizeWords(race.name)}</Line>
        <Line color="$coreA8">{race.description}</Line>
      </Section>

      <Section title="Class">
        <Line>{capitalizeWords(ownClass.name)}</Line>
        <Line>Tier: {ownClass.tier}</Line>
        <Line color="$coreA8">{ownClass.description}</Line>
        {characterLevel >= nextClassAdvancement ? (
          <BusyButton
            theme="primary"
            alignSelf="flex-start"
            label="Advance Class!"
            aria-label="Advance to next class"
            disabled={commandLoading}
            onPress={onAdvanceClass}
          />
        ) : (
          <Line color="$coreA8">(Next Advancement at Level {nextClassAdvancement})</Line>
        )}
        <Subheading>Class Bonuses</Subheading>
        <Line>{classBonuses(ownClass)}</Line>
      </Section>

      <Section title="Attributes">
        <Facts facts={attributeFacts(gameState, worldState, player)} />
      </Section>

      <Section title="Skills">
        {skillGroups(gameState, worldState, player).map(({ attribute, facts }) => (
          <Column key={attribute} gap="$0.5" marginBottom="$1">
            <Subheading>{capitalizeWords(attribute)}</Subheading>
            <Facts facts={facts} />
          </Column>
        ))}
      </Section>

      {Boolean(customBackground) && (
        <Section title="Background">
          <Line>{customBackground}</Line>
        </Section>
      )}

      {gameState.engineState.ticks > LEGACY_TICKS && <Legacy onRetired={onClose} />}
    </>
  )
}

/** The end of this hero's story, which is where the next one's begins. */
function Legacy({ onRetired }: { onRetired: () => void }) {
  const { commandLoading } = useValornState()
  const { retire } = useRetire()
  return (
    <Highlight title="Leave your Legacy">
      <Line>
        Retires your character and lets you start a new game in a world with all the consequences of your
        previous choices
      </Line>
      <Button
        theme="primary"
        alignSelf="flex-start"
        aria-label="Retire and begin anew"
        disabled={commandLoading}
        opacity={commandLoading ? 0.5 : 1}
        onPress={async () => {
          if (await retire()) onRetired()
        }}
      >
        <Button.Text>Retire and Begin Anew</Button.Text>
        {commandLoading && <SavingSpinner />}
      </Button>
    </Highlight>
  )
}
