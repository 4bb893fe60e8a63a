export { SettingsReleaseChannel as default } from '../../../account/SettingsReleaseChannel'
