import { Field, Select } from '../../../kit'
import { Line } from '../sheet/Section'

interface SettingItemProps {
  label: string
  value: string
  items: { label: string; value: string }[]
  onValueChange: (value: string) => void
  description?: string
  ariaLabel?: string
}

/** A setting with a few values to choose from. */
export function SettingItem({
  label,
  value,
  items,
  onValueChange,
  description,
  ariaLabel,
}: SettingItemProps) {
  return (
    <Field label={label}>
      {Boolean(description) && <Line color="$coreA8">{description}</Line>}
      <Select
        accessibilityLabel={ariaLabel}
        items={items}
        value={value}
        defaultValue={items[0]?.value}
        onValueChange={onValueChange}
      />
    </Field>
  )
}
