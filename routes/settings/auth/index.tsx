export { FirebaseCustomEmailHandlersScreen as default } from '../../../account/mailLinks/FirebaseCustomEmailHandlersScreen'
