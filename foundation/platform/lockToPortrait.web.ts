/** A browser window keeps the shape that the person gave it. */
export const lockToPortrait = async () => {}
