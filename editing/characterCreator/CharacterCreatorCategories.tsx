import type { CardOwner } from '../../story-cards/record/storyCard'
import { categoriesOf } from './categories'
import { CharacterCreatorCategory } from './CharacterCreatorCategory'

/** What players can make their characters from. */
export function CharacterCreatorCategories({ scenario }: { scenario: CardOwner }) {
  return [...categoriesOf(scenario.storyCards), 'custom'].map((category) => (
    <CharacterCreatorCategory key={category} scenario={scenario} category={category} />
  ))
}
