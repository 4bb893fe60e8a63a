export { SafetySettingsScreen as default } from '../../../account/SafetySettingsScreen'
