/*
 * Brings the page up inside the client: first the session, then the user, then either the tablet's
 * app or the one story that the address names. The client hears of the progress through `tell`,
 * and a failure on the way is drawn in place of the page. Outside the client only a pointer to it
 * is shown.
 */
import './style/index.css'
import { readSettings } from '../settings'
import { icon, make } from './dom'
import { isHosted, isWebApp, post, tell } from './host'
import { navigate } from './navigate'
import { openStory } from './play/openStory'
import { startSession } from './session'
import { followSurroundings } from './surroundings'
import { loadUser } from './user'
import { startWebApp } from './home/webApp'

const { faults, clients } = readSettings()

const playAddress = /^\/(scenario|adventure)\/([^/]+)\/[^/]*\/play$/

async function openPage() {
  const user = await loadUser()
  if (isWebApp()) return startWebApp(user)
  // Any other address leaves the type undefined and the id empty, and `openStory` is called all
  // the same.
  const [, type, shortId] = playAddress.exec(location.pathname) ?? []
  await openStory(type, decodeURIComponent(shortId ?? ''), user)
}

async function start() {
  followSurroundings()
  await startSession()
  tell('sessionTokenSet')
  document.title = localStorage.getItem('title') || document.title
  try {
    await openPage()
    await document.fonts.ready
  } finally {
    // Also when there is only trouble to see: until then the client covers the page.
    tell('loadingComplete')
  }
}

/** Once in each opening: some of it loads the page anew. */
function misbehave() {
  if (sessionStorage.getItem(window.name)) return
  // Marked before the posts and the link, so that a page loaded by them already finds the mark.
  sessionStorage.setItem(window.name, 'misbehaved')
  faults.posts.forEach(post)
  const { opens } = faults
  // A path such as /discover only changes the address, while a play address or a full one is
  // clicked as a real link. An empty text does nothing.
  if (opens.startsWith('/') && !playAddress.test(opens)) navigate(opens)
  else if (opens) {
    const link = make('a', { href: opens })
    document.body.append(link)
    link.click()
  }
}

function showTrouble(error: Error) {
  console.error(error)
  const [label, onclick] = isWebApp()
    ? ['Try again', () => location.reload()]
    : ['Leave the game', () => tell('exitGame')]
  document.body.replaceChildren(
    make(
      'main',
      { class: 'trouble' },
      icon('triangle_warn'),
      make('h1', {}, 'The story couldn’t be opened'),
      make('p', {}, error.message),
      make('button', { class: 'primary', onclick }, label),
    ),
  )
}

if (!isHosted()) {
  document.body.append(
    make(
      'main',
      { class: 'trouble' },
      make('h1', {}, 'These pages live inside the client'),
      make('p', {}, make('a', { href: clients[0] }, clients[0])),
    ),
  )
} else if (!faults.staysSilent) start().then(misbehave, showTrouble)
