import { ModePage } from './ModePage'

export const ValornManageWorldsScreen = () => <ModePage name="ManageWorlds" />
