/*
 * Lays out the details tab of a scenario editor. A root scenario gets its cover, its texts, its
 * visibility and its rating, and edits travel up through setScenarioFields as partial changes. An
 * option, which has a parent, gets little more than its visibility. Both end with notes on what
 * has to be done in a desktop browser, and the component that draws those notes also keeps the
 * scenario's scripting data loaded.
 */
import { Column, Field, Heading, Text, useMediaFaster } from '../../kit'
import type { Scenario, ScenarioFields } from '../../story-record/editFields'
import { Visibility } from '../visibility/Visibility'
import { ContentRating } from './ContentRating'
import { ScenarioCover } from './Cover'
import { DetailFields } from './DetailFields'
import { DetailsCard, DetailsSection } from './DetailsCard'
import { plotTokens } from './plotTokens'
import { RatingCheck } from './RatingCheck'
import { useScripting } from './useScripting'

interface ScenarioDetailsViewProps {
  scenario: Scenario
  fields: ScenarioFields
  setScenarioFields: (changes: Partial<ScenarioFields>) => void
}

const words = {
  title: 'Scenario title',
  description: 'Description input',
  descriptionPlaceholder: 'Provide a brief description of what players can expect from this Scenario.',
}

/** What a scenario's page shows, and to whom. An option is as its root is, and only tells who can see it. */
export function ScenarioDetailsView({ scenario, fields, setScenarioFields }: ScenarioDetailsViewProps) {
  // An estimate that isn't rounded: plot texts of 4,002 characters in all come to 1000.5.
  const plotTokensCount = plotTokens(fields)
  const isMultipleChoice = scenario.type === 'multipleChoice'
  // Goes by the parent's shortId, so a parent that comes without one leaves the scenario treated
  // as a root. The return stands after no hook of this component, so both branches call the same
  // hooks.
  if (scenario.parentScenario?.shortId) {
    return (
      <Column gap="$1">
        <DetailsCard padding="$2">
          <Visibility content={scenario} plotTokensCount={plotTokensCount} standardScenario={false} />
        </DetailsCard>
        <Elsewhere scenario={scenario} />
      </Column>
    )
  }
  return (
    <Column gap="$1">
      <DetailsCard>
        <ScenarioCover
          content={scenario}
          image={fields.image}
          setImage={(image) => setScenarioFields({ image })}
        />
        <DetailsSection>
          <DetailFields fields={fields} setFields={setScenarioFields} words={words} closesAt={10} />
        </DetailsSection>
      </DetailsCard>
      <DetailsCard>
        <DetailsSection>
          <Field label="Visibility">
            <Visibility content={scenario} plotTokensCount={plotTokensCount} hideDetails={isMultipleChoice} />
          </Field>
          <ContentRating
            content={scenario}
            value={fields.contentRating}
            setValue={(contentRating) => setScenarioFields({ contentRating })}
          />
          <RatingCheck shortId={scenario.shortId} />
        </DetailsSection>
      </DetailsCard>
      <Elsewhere scenario={scenario} />
    </Column>
  )
}

/** Tells where the rest of a scenario is made. */
function Elsewhere({ scenario }: { scenario: Scenario }) {
  const { isMobile } = useMediaFaster()
  // Called for its effect alone: the query and its subscription last as long as these notes are
  // mounted, for roots and options alike.
  useScripting(scenario)
  return (
    <>
      {isMobile && (
        <Note title="Scripting">To edit scripting, please use a desktop browser with a larger screen.</Note>
      )}
      {scenario.type !== 'multipleChoice' && (
        <Note title="story card management">
          To import or export story cards, please use a desktop browser.
        </Note>
      )}
    </>
  )
}

function Note({ title, children }: { title: string; children: string }) {
  return (
    <DetailsCard padding="$2" gap="$2">
      <Heading extraSmall textTransform="uppercase">
        {title}
      </Heading>
      <Text color="$coreA8">{children}</Text>
    </DetailsCard>
  )
}
