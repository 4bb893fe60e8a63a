export { ValornPlayScreen as default } from '../../valorn/client/ValornPlayScreen'
