import { Button, chosen, Row } from '../../kit'

export type ViewMode = 'grid' | 'list' | 'compact'

const modes = [
  { mode: 'grid', label: 'Grid view', icon: 'grid_view' },
  { mode: 'list', label: 'List view', icon: 'list_view' },
  { mode: 'compact', label: 'Compact view', icon: 'compact_view' },
] as const

interface ViewSwitchProps extends Partial<Record<ViewMode, boolean>> {
  value: ViewMode
  setValue: (mode: ViewMode) => void
}

/** Chooses how a list draws its items, among the modes that it offers. */
export function ViewSwitch({ value, setValue, ...offered }: ViewSwitchProps) {
  return (
    <Row borderWidth={1} borderColor="$coreA2" borderRadius="$1" overflow="hidden">
      {modes.map(({ mode, label, icon }) => {
        const isCurrent = mode === value
        return (
          offered[mode] && (
            <Button
              key={mode}
              theme={isCurrent ? 'coreA1' : 'coreA0'}
              width="$5"
              paddingHorizontal={0}
              borderRadius={0}
              borderWidth={0}
              aria-label={label}
              {...chosen(isCurrent)}
              onPress={() => setValue(mode)}
            >
              <Button.Icon name={icon} opacity={isCurrent ? 1 : 0.7} />
            </Button>
          )
        )
      })}
    </Row>
  )
}
