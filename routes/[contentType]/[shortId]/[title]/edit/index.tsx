export { EditContentScreen as default } from '../../../../../editing/EditContentScreen'
