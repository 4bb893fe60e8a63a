export { ValornCreateCharacterScreen as default } from '../../../valorn/client/ValornCreateCharacterScreen'
