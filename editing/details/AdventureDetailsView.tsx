import { Column, Field } from '../../kit'
import type { Adventure, AdventureFields } from '../../story-record/editFields'
import { Visibility } from '../visibility/Visibility'
import { ContentRating } from './ContentRating'
import { Cover } from './Cover'
import { DetailFields } from './DetailFields'
import { DetailsCard, DetailsSection } from './DetailsCard'

interface AdventureDetailsViewProps {
  adventure: Adventure
  fields: AdventureFields
  setAdventureFields: (changes: Partial<AdventureFields>) => void
}

const words = {
  title: 'Adventure title',
  description: 'Adventure description',
  descriptionPlaceholder: 'Provide a brief description of your adventure.',
}

/** What an adventure's page shows, and to whom. */
export function AdventureDetailsView({ adventure, fields, setAdventureFields }: AdventureDetailsViewProps) {
  return (
    <Column gap="$1">
      <DetailsCard>
        <Cover content={adventure} image={fields.image} setImage={(image) => setAdventureFields({ image })} />
        <DetailsSection>
          {/* One more than allowed is told, not kept from being typed. */}
          <DetailFields fields={fields} setFields={setAdventureFields} words={words} closesAt={11} />
        </DetailsSection>
      </DetailsCard>
      <DetailsCard>
        <DetailsSection>
          <Field label="Visibility">
            <Visibility content={adventure} />
          </Field>
          <ContentRating
            content={adventure}
            value={fields.contentRating}
            setValue={(contentRating) => setAdventureFields({ contentRating })}
          />
        </DetailsSection>
      </DetailsCard>
    </Column>
  )
}
