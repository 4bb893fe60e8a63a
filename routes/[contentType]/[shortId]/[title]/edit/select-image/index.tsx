export { SelectImageScreen as default } from '../../../../../../images/SelectImageScreen'
