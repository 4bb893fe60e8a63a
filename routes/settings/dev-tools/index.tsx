export { DevToolsScreen as default } from '../../../account/settings/DevToolsScreen'
