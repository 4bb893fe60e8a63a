export { SettingsLinkedAccounts as default } from '../../../account/settings/SettingsLinkedAccounts'
