export { AppModals } from './AppModals'

/** A phone has all of the code with it. */
export const loadModals = () => {}
