import { useLeavePage } from '../../foundation/paths/useLeavePage'
import { useEvent } from '../../kit'

/**
 * Leaves a form whose change is made, unless more was typed into its fields meanwhile.
 *
 *     const leave = noteFields()
 *     await updatePassword(password)
 *     leave()
 */
export function useLeaveForm(...fields: string[]) {
  const leavePage = useLeavePage()
  const latest = useEvent(() => JSON.stringify(fields))
  return function noteFields() {
    const sent = latest()
    return () => {
      if (latest() === sent) leavePage()
    }
  }
}
