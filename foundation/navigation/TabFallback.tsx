import type { SuspenseFallbackProps } from 'expo-router'

import { ListOutline } from './ListOutline'

/** What a tab shows before its code has come. The first one comes behind the splash. */
export const TabFallback = ({ route }: SuspenseFallbackProps) =>
  route.includes('discover') ? <ListOutline /> : null
