export { SocialScreen as default } from '../../../../community/SocialScreen'
