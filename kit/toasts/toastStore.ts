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
  /** When it came, by `Date.now()`. */
  shownAt: number
}

interface ToastState {
  current?: Toast
  isOpen: boolean
}

export const useToastStore = create<ToastState>(() => ({ isOpen: false }))

let shown = 0

/** Milliseconds after which an error or a warning has been seen. */
const NOTICED = 2000

const isNews = ({ customData, shownAt }: Toast) =>
  (customData?.type === 'error' || customData?.type === 'warning') && Date.now() - shownAt < NOTICED

/** For what has no component of its own. */
export const toaster = {
  /** Takes the place of the toast that is showing. */
  show(title: string, options: ToastOptions = {}) {
    shown += 1
    const current = { ...options, id: `${shown}`, title, shownAt: Date.now() }
    useToastStore.setState({ current, isOpen: true })
  },
  hide() {
    useToastStore.setState({ isOpen: false })
  },
  /** For whatever opens, whose buttons it would cover on a phone. What has only just gone wrong stays to be read. */
  makeRoom() {
    const { current } = useToastStore.getState()
    if (current && !isNews(current)) toaster.hide()
  },
}

export type ToastController = typeof toaster

/** Always the same controller, so it may stand in any list of dependencies. */
export const useToastController = (): ToastController => toaster
