/*
 * Renders one HTML page with the mails the emulator holds, newest first, and a newsletter entry
 * when there is a link for one. Each mail's link is rewritten to the client's settings page and
 * then escaped into the markup. The page is built afresh for each request and reloads itself every
 * five seconds, so new mails appear without a push.
 */
import type { Endpoint } from '../endpoints'
import { config } from '../config'
import { optOutLink } from '../account/newsletter'
import { sentMails } from './emulatorApi'
import type { Mail } from './emulatorApi'

const subjects: Record<string, string> = {
  VERIFY_EMAIL: 'Verify your e-mail address',
  PASSWORD_RESET: 'Choose a new password',
  VERIFY_AND_CHANGE_EMAIL: 'Confirm your new e-mail address',
  RECOVER_EMAIL: 'Your e-mail address was changed',
}

/**
 * Numeric references keep a link's & and quotes from being read as markup inside the href.
 */
const escaped = (text: string) => text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`)

/** The client does what the link is for. */
function linkOf({ oobLink }: Mail) {
  // Only the query of the emulator's link is kept; host and path become the client's. Without a
  // continueUrl the person ends at the app's root.
  const link = new URL(oobLink).searchParams
  const query = new URLSearchParams({
    mode: link.get('mode') ?? '',
    oobCode: link.get('oobCode') ?? '',
    continueUrl: link.get('continueUrl') ?? `${config.appUrl}/`,
  })
  return `${config.clientUrl}/settings/auth?${query}`
}

const entry = (subject: string, recipient: string, link: string) => `
  <a href="${escaped(link)}">
    <strong>${subject}</strong>
    <span>${escaped(recipient)}</span>
  </a>`

/**
 * A request type that has no subject above is shown by its raw name. The new address wins over the
 * old one when a mail has both.
 */
const mailEntry = (mail: Mail) =>
  entry(subjects[mail.requestType] ?? mail.requestType, mail.newEmail ?? mail.email, linkOf(mail))

/** The inbox of everybody at once: each link does what the link in a real mail would. */
export const mailPage: Endpoint = async () => {
  const mails = (await sentMails()).map(mailEntry)
  const news = optOutLink()
  const page = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<meta http-equiv="refresh" content="5">
<title>Mail</title>
<style>
  body { max-width: 560px; margin: 48px auto; padding: 0 16px; background: #181b1e; color: #d6dde4;
         font: 16px/24px system-ui, sans-serif }
  h1 { font-size: 24px; font-weight: 500 }
  p { color: #9aa3ac }
  a { display: block; margin: 8px 0; padding: 16px; border-radius: 8px; background: #272c30; color: inherit;
      text-decoration: none }
  a:hover, a:focus { background: #343a40 }
  strong, span { display: block; overflow-wrap: anywhere }
  strong { color: #f8ae2c; font-weight: 500 }
</style>
<h1>Mail</h1>
${mails.join('') || '<p>No mail yet. Links to verify an address or reset a password appear here.</p>'}
${news ? entry('Leave the newsletter', news.email, news.href) : ''}
</html>`
  return new Response(page, { headers: { 'content-type': 'text/html; charset=utf-8' } })
}
