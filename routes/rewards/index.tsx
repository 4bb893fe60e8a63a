export { RewardsScreen as default } from '../../community/RewardsScreen'
