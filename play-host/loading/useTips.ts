import { tips } from './tips'

/** What people may read while they wait. */
export const useTips = () => tips
