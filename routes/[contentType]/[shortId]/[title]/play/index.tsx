export { Gameplay as default } from '../../../../../play-host/Gameplay'
