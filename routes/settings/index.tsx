export { AccountSettingsHome as default } from '../../account/AccountSettingsHome'
