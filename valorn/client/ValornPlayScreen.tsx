import { ModePage } from './ModePage'

export const ValornPlayScreen = () => <ModePage name="Play" />
