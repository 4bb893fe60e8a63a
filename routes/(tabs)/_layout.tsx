export { TabFallback as SuspenseFallback } from '../../foundation/navigation/TabFallback'
export { TabLayout as default } from '../../foundation/navigation/TabLayout'
