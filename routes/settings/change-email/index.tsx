export { SettingsChangeEmail as default } from '../../../account/SettingsChangeEmail'
