export { SettingsChangePassword as default } from '../../../account/SettingsChangePassword'
