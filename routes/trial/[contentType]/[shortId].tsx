export { StorySettingsTrial as default } from '../../../story-settings/trial/laterTrial'
