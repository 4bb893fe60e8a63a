/** A phone lays out this way by itself. */
export const layOutAsOnPhones = () => {}
