export { CreateAccountScreen as default } from '../account/auth/CreateAccountScreen'
