import { usePathname } from 'expo-router'

/** The segments of the current path; an absolute path begins with an empty one. */
export const usePath = () => usePathname().split('/')
