export { ForgotPassword as default } from '../account/auth/ForgotPassword'
