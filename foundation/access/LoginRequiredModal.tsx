/*
 * Asks a player to sign in while the shared modal state holds a `loginRequiredOpen` message. Each
 * mounted copy enters its id in a module-wide list, and the copy whose id is last draws the
 * dialog. Signing in records the event, clears the state and then opens the sign-in page with the
 * address to return to.
 */
import { useRouter } from 'expo-router'
import { useEffect, useId } from 'react'
import { createStore, useStore } from 'zustand'

import { Button, Modal } from '../../kit'
import { useLastShown } from '../modals/useLastShown'
import { useModalState } from '../modals/useModalState'
import { useAddress } from '../paths/usePath'
import { useEvents } from '../telemetry/useEvents'
import { LOGIN_REQUIRED } from './useAccess'

const mountedModals = createStore<string[]>(() => [])

interface LoginRequiredModalProps {
  /** Where the sign-in leads, if not back to this page. */
  redirect?: string
}

/** Several screens of the stack mount this modal; the newest draws it for all. */
export function LoginRequiredModal({ redirect }: LoginRequiredModalProps) {
  const id = useId()
  // With the ids [a, b], b draws; once b unmounts, a takes over. A new copy draws nothing until
  // its effect has entered its id.
  const isNewest = useStore(mountedModals, (ids) => ids.at(-1) === id)

  useEffect(() => {
    mountedModals.setState((ids) => [...ids, id], true)
    // Removes by id, since an older copy may unmount first. `true` replaces the state: zustand
    // would otherwise merge the array into a plain object, which has no `at`.
    return () => mountedModals.setState((ids) => ids.filter((other) => other !== id), true)
  }, [id])

  return isNewest && <LoginRequired redirect={redirect} />
}

function LoginRequired({ redirect }: LoginRequiredModalProps) {
  const router = useRouter()
  const address = useAddress()
  const { sendUserEvent } = useEvents()
  const { loginRequiredOpen, setLoginRequiredOpen } = useModalState(['loginRequiredOpen'])
  const message = useLastShown(loginRequiredOpen)?.message ?? LOGIN_REQUIRED
  const close = () => setLoginRequiredOpen(null)

  function signIn() {
    sendUserEvent({ eventName: 'require_login_sign_in_pressed' })
    close()
    // Only a missing `redirect` falls back to the current address; an empty one would be passed
    // on.
    router.push({ pathname: '/signin', params: { redirect: redirect ?? address } })
  }

  return (
    <Modal open={loginRequiredOpen !== null} setOpen={close} accessibilityLabel="Login Required">
      <Modal.Question title="Login Required">{message}</Modal.Question>
      <Modal.Footer justifyContent="center">
        <Button flex={1} onPress={close}>
          <Button.Text>Cancel</Button.Text>
        </Button>
        <Button flex={1} theme="primary" onPress={signIn}>
          <Button.Text>Sign In</Button.Text>
        </Button>
      </Modal.Footer>
    </Modal>
  )
}
