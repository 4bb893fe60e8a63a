import { signInCancelled } from './signInCancelled'

const style = `
  dialog.account { width: 310px; padding: 24px; border: 0; border-radius: 8px; box-sizing: border-box;
    background: #272c30; color: #fff; font: 16px/24px IBMPlexSans, sans-serif }
  dialog.account::backdrop { background: rgba(0, 0, 0, 0.6) }
  dialog.account form { display: grid; grid-template-columns: 1fr 1fr; gap: 16px 8px; margin: 0 }
  dialog.account label, dialog.account input { grid-column: 1 / -1 }
  dialog.account input, dialog.account button { height: 40px; padding: 0 16px; border: 0; border-radius: 8px;
    background: rgba(199, 231, 255, 0.12); color: inherit; font: inherit }
  dialog.account button[value] { background: #f8ae2c; color: #000 }
`

/**
 * Stands in for a provider's own dialog in the browser. The window's `prompt` would be simpler, but stays shut
 * in the frame that previews the client. Gives an ID token such as the identity emulator accepts.
 */
export function askForAccount(provider: 'Google' | 'Apple') {
  const dialog = document.createElement('dialog')
  dialog.className = 'account'
  dialog.innerHTML = `
    <style>${style}</style>
    <form method="dialog">
      <label for="account">Your e-mail address at ${provider}</label>
      <input id="account" type="email" required autocomplete="email">
      <button type="button">Cancel</button>
      <button value="go">Continue</button>
    </form>`
  document.body.append(dialog)
  dialog.querySelector('button')?.addEventListener('click', () => dialog.close())
  dialog.showModal()

  return new Promise<string>((resolve, reject) => {
    dialog.addEventListener('close', () => {
      const email = dialog.querySelector('input')?.value
      dialog.remove()
      if (dialog.returnValue === 'go') resolve(JSON.stringify({ sub: email, email, email_verified: true }))
      else reject(signInCancelled())
    })
  })
}
