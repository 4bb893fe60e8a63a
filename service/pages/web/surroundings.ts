import { onHostText } from './host'

const number = (key: string) => Number(localStorage.getItem(key)) || 0

/** The window's height while no keyboard is up. */
let restingHeight = window.innerHeight
let keyboardHeight = 0

function fit() {
  if (!keyboardHeight) restingHeight = window.innerHeight
  // Some hosts shrink the page for the keyboard, others lay the keyboard over it.
  const alreadyGiven = restingHeight - window.innerHeight
  const style = document.documentElement.style
  style.setProperty('--keyboard', `${Math.max(0, keyboardHeight - alreadyGiven)}px`)
  style.setProperty('--top', `${number('android-webview-safe-area-inset-top')}px`)
  style.setProperty('--bottom', `${keyboardHeight ? 0 : number('android-webview-safe-area-inset-bottom')}px`)
}

/** Keeps the page clear of the device's edges and of its keyboard. */
export function followSurroundings() {
  fit()
  window.addEventListener('resize', fit)
  // The client hands new insets over whenever they change, and says nothing about it.
  setInterval(fit, 1000)
  onHostText((text) => {
    if (text !== 'keyboardDidShow' && text !== 'keyboardDidHide') return
    keyboardHeight = text === 'keyboardDidShow' ? number('keyboardHeight') : 0
    fit()
  })
}
