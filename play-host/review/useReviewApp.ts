import { isAvailableAsync, requestReview } from 'expo-store-review'

import { useEvents } from '../../foundation/telemetry/useEvents'
import { useUpdateUser } from './useUpdateUser'

/** What somebody who likes the app can answer to our wish for a review. */
export function useReviewApp() {
  const { updateUser } = useUpdateUser()
  const { sendUserEvent, sendSystemEvent } = useEvents()

  /** Opens the store's own form, where the device has one. */
  async function rate() {
    if (!(await isAvailableAsync())) return
    try {
      await requestReview()
    } catch (error) {
      sendSystemEvent({ eventName: 'prompt_review_rated_error', metadata: { error: String(error) } })
    }
    sendUserEvent({ eventName: 'review_app_leave_a_review_pressed' })
    const now = new Date().toISOString()
    void updateUser({ variables: { input: { reviewedAt: now, promptedToReviewAt: now } } })
  }

  function notNow() {
    void updateUser({ variables: { input: { promptedToReviewAt: new Date().toISOString() } } })
    sendUserEvent({ eventName: 'review_app_not_now_button_pressed' })
  }

  return { rate, notNow }
}
