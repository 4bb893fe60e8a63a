import { laterPiece } from '../../kit'

// What a route of the browser build gets in place of its screen (metro.config.js).

const pages = laterPiece(() => import('./everyPage'))
export const loadPages = pages.load
const page = pages.component

export const CreateAccountScreen = page('CreateAccountScreen')
export const ForgotPassword = page('ForgotPassword')
export const SignIn = page('SignIn')
export const FirebaseCustomEmailHandlersScreen = page('FirebaseCustomEmailHandlersScreen')
export const UnsubscribeScreen = page('UnsubscribeScreen')
export const AccountSettingsHome = page('AccountSettingsHome')
export const DevToolsScreen = page('DevToolsScreen')
export const SafetySettingsScreen = page('SafetySettingsScreen')
export const SettingsChangeEmail = page('SettingsChangeEmail')
export const SettingsChangePassword = page('SettingsChangePassword')
export const SettingsChangeUsername = page('SettingsChangeUsername')
export const SettingsLinkedAccounts = page('SettingsLinkedAccounts')
export const SettingsReleaseChannel = page('SettingsReleaseChannel')
export const TributeScreen = page('TributeScreen')
export const NotificationsScreen = page('NotificationsScreen')
export const ProfileEditScreen = page('ProfileEditScreen')
export const ProfileScreen = page('ProfileScreen')
export const RewardsScreen = page('RewardsScreen')
export const SelectProfileImageScreen = page('SelectProfileImageScreen')
export const SocialScreen = page('SocialScreen')
export const ContentViewScreen = page('ContentViewScreen')
export const ReadScreen = page('ReadScreen')
export const DiscoverScreen = page('DiscoverScreen')
export const SearchScreen = page('SearchScreen')
export const EditChildScenarioScreen = page('EditChildScenarioScreen')
export const EditContentScreen = page('EditContentScreen')
export const NewScenarioTemplateScreen = page('NewScenarioTemplateScreen')
export const SelectImageScreen = page('SelectImageScreen')
export const Gameplay = page('Gameplay')
export const EditStoryCardScreen = page('EditStoryCardScreen')

type Missing = Exclude<keyof typeof import('./everyPage'), keyof typeof import('./laterPages')>
/** Compiles only while no page is missing above. */
export const areComplete: [Missing] extends [never] ? true : Missing = true
