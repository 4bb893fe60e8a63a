/** A browser has its pictures, drawing and motion ready. */
export const WarmUp = () => null
