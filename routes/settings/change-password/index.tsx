export { SettingsChangePassword as default } from '../../../account/settings/SettingsChangePassword'
