import { Box, PillSwitch } from '../../../kit'

export interface SheetTabsProps<Tab extends string> {
  tabs: readonly { tab: Tab; label: string; icon?: string }[]
  active: Tab
  onChange: (tab: Tab) => void
}

/** The ways to look at what a sheet is about. */
export function SheetTabs<Tab extends string>({ tabs, active, onChange }: SheetTabsProps<Tab>) {
  return (
    <PillSwitch>
      {/* They scroll from edge to edge, and start below the title. */}
      <Box width="$1" />
      {tabs.map(({ tab, label, icon }) => (
        <PillSwitch.Pill
          key={tab}
          label={label}
          aria-label={label}
          pillIcon={icon}
          theme="coreA1"
          isActive={tab === active}
          onPress={() => onChange(tab)}
        />
      ))}
    </PillSwitch>
  )
}
