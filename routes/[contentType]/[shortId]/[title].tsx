export { ContentViewScreen as default } from '../../../content/ContentViewScreen'
