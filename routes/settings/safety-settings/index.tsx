export { SafetySettingsScreen as default } from '../../../account/settings/SafetySettingsScreen'
