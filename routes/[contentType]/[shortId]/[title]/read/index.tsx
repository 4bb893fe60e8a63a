export { ReadScreen as default } from '../../../../../content/ReadScreen'
