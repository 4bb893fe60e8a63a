import { create } from 'zustand'

export interface ToastData {
  /** Errors and warnings come in a box with a button, everything else as a plain toast. */
  type?: 'error' | 'warning' | 'success'
  cta?: string
  onPress?: () => void
}

export interface ToastOptions {
  /** The second line of a plain toast. */
  message?: string
  /** Milliseconds on screen. */
  duration?: number
  customData?: ToastData
}

export interface Toast extends ToastOptions {
  id: string
  title: string
}

interface ToastState {
  current?: Toast
  isOpen: boolean
}

export const useToastStore = create<ToastState>(() => ({ isOpen: false }))

let shown = 0

/** For what has no component of its own. */
export const toaster = {
  /** Takes the place of the toast that is showing. */
  show(title: string, options: ToastOptions = {}) {
    shown += 1
    useToastStore.setState({ current: { ...options, id: `${shown}`, title }, isOpen: true })
  },
  hide() {
    useToastStore.setState({ isOpen: false })
  },
  /** For what opens, whose buttons it would cover on a phone. Errors and warnings stay until they are read. */
  makeRoom() {
    const type = useToastStore.getState().current?.customData?.type
    if (type !== 'error' && type !== 'warning') toaster.hide()
  },
}

export type ToastController = typeof toaster

/** Always the same controller, so it may stand in any list of dependencies. */
export const useToastController = (): ToastController => toaster
