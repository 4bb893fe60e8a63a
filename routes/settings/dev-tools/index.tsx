export { DevToolsScreen as default } from '../../../account/DevToolsScreen'
