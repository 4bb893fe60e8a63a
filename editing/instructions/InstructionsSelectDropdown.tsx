import { Center, Icon, Image, Row, Select, Text } from '../../kit'
import type { AiInstructions } from '../../story-record/editFields'

export interface InstructionOption {
  id: NonNullable<AiInstructions['type']>
  title: string
  /** An address. */
  image?: string
}

interface InstructionsSelectDropdownProps {
  options: readonly InstructionOption[]
  selected: InstructionOption
  onChange: (id: InstructionOption['id']) => void
  disabled: boolean
}

/** Chooses whose instructions the AI follows. */
export function InstructionsSelectDropdown({
  options,
  selected,
  onChange,
  disabled,
}: InstructionsSelectDropdownProps) {
  return (
    <Select
      items={options.map((option) => ({
        value: option.id,
        label: option.title,
        face: <Face {...option} />,
      }))}
      value={selected.id}
      face={<Face {...selected} />}
      rowHeight={56}
      onValueChange={(id) => onChange(id as InstructionOption['id'])}
      disabled={disabled}
      accessibilityLabel={`AI Instructions: ${selected.title}`}
      // What is selected may not be on offer.
      aria-valuetext={selected.title}
      listLabel="AI Instructions"
      backgroundColor="transparent"
      paddingHorizontal="$1"
    />
  )
}

function Face({ title, image }: Pick<InstructionOption, 'title' | 'image'>) {
  return (
    <Row flex={1} gap="$1" alignItems="center">
      <Picture image={image} />
      <Text numberOfLines={1} flexShrink={1}>
        {title}
      </Text>
    </Row>
  )
}

export function Picture({ image, size = '$4' }: { image?: string; size?: '$4' | '$6' }) {
  return (
    <Center width={size} height={size} borderRadius="$10" overflow="hidden" backgroundColor="$coreA1">
      {image ? <Image src={image} alt="" width="100%" height="100%" /> : <Icon name="wrench" />}
    </Center>
  )
}
