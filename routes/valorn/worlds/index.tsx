export { ValornManageWorldsScreen as default } from '../../../valorn/client/ValornManageWorldsScreen'
