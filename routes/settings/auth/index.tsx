export { FirebaseCustomEmailHandlersScreen as default } from '../../../account/FirebaseCustomEmailHandlersScreen'
