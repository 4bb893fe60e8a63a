import { config } from '../config/config'
import { isServerFailure } from './userFailure'

/** What the current-user provider knows when it draws. */
export interface UserSituation {
  /** The loaded record, which a failed request doesn't take away. */
  user?: { firebaseUid: string | null } | null
  identity: { uid: string } | null
  /** The start-up hasn't ended. */
  isStarting: boolean
  isDown: boolean
  isLoading: boolean
  error?: Error
}

/** What stands between the user and the app, or 'app'. */
export type UserGate =
  'app' | 'downtime' | 'connecting' | 'serverError' | 'userError' | 'lostIdentity' | 'missingUser'

export function userGate(situation: UserSituation): UserGate {
  const { user, identity, isStarting, isDown, isLoading, error } = situation
  // Development takes any record: its service may know this identity under another uid.
  if (user && (user.firebaseUid === identity?.uid || config.NODE_ENV === 'development')) {
    if (isDown) return 'downtime'
    return isStarting ? 'connecting' : 'app'
  }
  if (error) return isServerFailure(error) ? 'serverError' : 'userError'
  if (!identity) return 'lostIdentity'
  return user || isLoading ? 'connecting' : 'missingUser'
}
