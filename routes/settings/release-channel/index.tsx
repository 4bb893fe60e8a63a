export { SettingsReleaseChannel as default } from '../../../account/settings/SettingsReleaseChannel'
