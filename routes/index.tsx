export { Index as default } from '../foundation/paths/Index'
