import { useEvents } from '../../foundation/telemetry/useEvents'
import { PillSwitch, Separator } from '../../kit'
import { coverCategories, displayWords } from '../shownCovers'

export interface CategoryProps {
  /** "all", "upload" or a key of the catalogue. */
  selectedCategory: string
  setSelectedCategory: (category: string) => void
}

export function ImageCategoryPillSwitch({ selectedCategory, setSelectedCategory }: CategoryProps) {
  const { sendUserEvent } = useEvents()
  const pill = (category: string) => ({
    isActive: category === selectedCategory,
    onPress: () => setSelectedCategory(category),
  })

  function openUpload() {
    sendUserEvent({ eventName: 'upload_image_button_pressed', eventVariation: 'pill_switch' })
    setSelectedCategory('upload')
  }
  return (
    <PillSwitch>
      <PillSwitch.Pill {...pill('upload')} label="Upload" pillIcon="export" onPress={openUpload} />
      <Separator vertical height="$3" borderColor="$coreA2" />
      <PillSwitch.Pill {...pill('all')} label="All" />
      {coverCategories.map((category) => (
        <PillSwitch.Pill key={category} {...pill(category)} label={displayWords(category)} />
      ))}
    </PillSwitch>
  )
}
