export { UnsubscribeScreen as default } from '../account/UnsubscribeScreen'
