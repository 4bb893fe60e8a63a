export { SettingsChangeEmail as default } from '../../../account/settings/SettingsChangeEmail'
