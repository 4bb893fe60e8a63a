export { CreateAccountScreen as default } from '../account/CreateAccountScreen'
