export { SelectProfileImageScreen as default } from '../../../../community/SelectProfileImageScreen'
