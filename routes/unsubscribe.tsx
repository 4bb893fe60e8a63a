export { UnsubscribeScreen as default } from '../account/mailLinks/UnsubscribeScreen'
