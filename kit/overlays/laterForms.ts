export * from './overlayForms'

/** A phone has all of the code with it. */
export const loadOverlays = () => {}
