export { SettingsChangeUsername as default } from '../../../account/SettingsChangeUsername'
