export { SettingsLinkedAccounts as default } from '../../../account/SettingsLinkedAccounts'
