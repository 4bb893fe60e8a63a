import { OnceStarted } from './state/OnceStarted'
import { ManageWorlds } from './worlds/ManageWorlds'

export function ValornManageWorldsScreen() {
  return (
    <OnceStarted>
      <ManageWorlds />
    </OnceStarted>
  )
}
