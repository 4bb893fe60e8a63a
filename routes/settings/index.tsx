export { AccountSettingsHome as default } from '../../account/settings/AccountSettingsHome'
