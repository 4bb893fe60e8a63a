export { DowntimeScreen as default } from '../foundation/flags/DowntimeScreen'
