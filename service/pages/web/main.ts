import './style/index.css'
import { readSettings } from '../settings'
import { icon, make } from './dom'
import { isHosted, isWebApp, post, tell } from './host'
import { openStory } from './play/openStory'
import { startSession } from './session'
import { followSurroundings } from './surroundings'
import { loadUser } from './user'
import { startWebApp } from './home/webApp'

const { faults, clients } = readSettings()

const playAddress = /^\/(scenario|adventure)\/([^/]+)\/[^/]*\/play$/

async function start() {
  followSurroundings()
  await startSession()
  tell('sessionTokenSet')
  const user = await loadUser()
  if (isWebApp()) await startWebApp(user)
  else {
    const [, type, shortId] = playAddress.exec(location.pathname) ?? []
    await openStory(type, decodeURIComponent(shortId ?? ''), user)
  }
  await document.fonts.ready
  tell('loadingComplete')
}

function misbehave() {
  faults.posts.forEach(post)
  if (!faults.opens) return
  const link = make('a', { href: faults.opens })
  document.body.append(link)
  link.click()
  link.remove()
}

function showTrouble(error: Error) {
  console.error(error)
  const retry = () => {
    tell('exitGame')
    location.reload()
  }
  document.body.replaceChildren(
    make(
      'main',
      { class: 'trouble' },
      icon('triangle_warn'),
      make('h1', {}, 'The story couldn’t be opened'),
      make('p', {}, error.message),
      make('button', { class: 'primary', onclick: retry }, 'Try again'),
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
