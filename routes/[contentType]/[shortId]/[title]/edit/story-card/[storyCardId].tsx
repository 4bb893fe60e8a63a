export { EditStoryCardScreen as default } from '../../../../../../story-cards/EditStoryCardScreen'
