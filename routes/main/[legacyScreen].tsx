export { RedirectsScreen as default } from '../../foundation/paths/RedirectsScreen'
