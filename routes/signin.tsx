export { SignIn as default } from '../account/auth/SignIn'
