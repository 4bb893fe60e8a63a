export { SettingsChangeUsername as default } from '../../../account/settings/SettingsChangeUsername'
