import { Column } from '../../kit'
import { CoverSearchField } from './CoverSearchField'
import { ImageCategoryPillSwitch } from './ImageCategoryPillSwitch'
import type { CategoryProps } from './ImageCategoryPillSwitch'

interface SubheadProps extends CategoryProps {
  searchTerm: string
  setSearchTerm: (term: string) => void
  startSearch: () => void
}

/** Chooses on phones which covers show. */
export function ImagePickerSubhead({
  selectedCategory,
  setSelectedCategory,
  searchTerm,
  setSearchTerm,
  startSearch,
}: SubheadProps) {
  return (
    <Column gap="$1" paddingHorizontal="$1" paddingBottom="$1">
      <ImageCategoryPillSwitch {...{ selectedCategory, setSelectedCategory }} />
      {selectedCategory !== 'upload' && <CoverSearchField {...{ searchTerm, setSearchTerm, startSearch }} />}
    </Column>
  )
}
