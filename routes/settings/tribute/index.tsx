export { TributeScreen as default } from '../../../account/TributeScreen'
