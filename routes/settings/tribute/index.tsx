export { TributeScreen as default } from '../../../account/tribute/TributeScreen'
