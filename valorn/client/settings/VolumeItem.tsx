import { Field, Slider } from '../../../kit'
import { Line } from '../sheet/Section'

interface VolumeItemProps {
  label: string
  ariaLabel: string
  description: string
  /** From 0 to 1. */
  volume: number
  resetVolume: number
  onChange: (volume: number) => void
}

export function VolumeItem({
  label,
  ariaLabel,
  description,
  volume,
  resetVolume,
  onChange,
}: VolumeItemProps) {
  return (
    <Field label={label}>
      <Line color="$coreA8">{description}</Line>
      <Slider
        accessibilityLabel={ariaLabel}
        min={0}
        max={1}
        step={0.1}
        value={[volume]}
        defaultValue={[resetVolume]}
        overrideReset
        onValueChange={([next = resetVolume]) => onChange(next)}
      />
    </Field>
  )
}
