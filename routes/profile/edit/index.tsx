export { ProfileEditScreen as default } from '../../../community/ProfileEditScreen'
