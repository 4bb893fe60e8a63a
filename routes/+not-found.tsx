export { UnknownPage as default } from '../foundation/paths/UnknownPage'
