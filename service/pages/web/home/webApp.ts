/*
 * Turns the current pathname into what the document body shows, and does so again at each
 * popstate. List and story pages are kept by path with their scroll position, so returning to one
 * reuses its element. A play or read address hands over to `openStory` instead, and what that
 * returns is called on the next departure. `show` gets the new page first and leaves the old one
 * only then.
 */
import { icon, make } from '../dom'
import { link } from '../navigate'
import { notice } from '../notice'
import { openStory } from '../play/openStory'
import { service } from '../service'
import { endSession } from '../session'
import type { User } from '../user'
import { homePage } from './homePage'
import { discoverPage, profilePage } from './listPage'
import { storyPage } from './storyPage'

type StoryType = 'adventure' | 'scenario'

/**
 * The last part decides: /adventure/abc/my-title/play matches with the id abc, while
 * /adventure/abc/my-title doesn't and gets the story's own page.
 */
const plays = /^\/(adventure|scenario)\/([^/]+)\/[^/]*\/(?:play|read)$/
const stories = /^\/(adventure|scenario)\/([^/]+)/

function pageAt(path: string, user: User) {
  const [, type, shortId] = stories.exec(path) ?? []
  if (type) return storyPage(type as StoryType, decodeURIComponent(shortId))
  if (path === '/') return homePage()
  if (path === '/discover') return discoverPage()
  const [, username] = /^\/profile(?:\/([^/]+))?$/.exec(path) ?? []
  if (username) return profilePage(decodeURIComponent(username))
  // Without a username the own profile has no page, and `show` then leaves everything as it is.
  return path === '/profile' && user.username ? profilePage(user.username) : undefined
}

const bar = ({ username, profile }: User) =>
  make(
    'nav',
    { class: 'top' },
    link('/', 'logo', make('img', { src: `${service}/images/wordmark/thumb`, alt: 'Quillmere' })),
    link('/', 'tab', icon('home'), 'Home'),
    link('/discover', 'tab', icon('compass'), 'Discover'),
    make('span', { class: 'space' }),
    ...(username
      ? [
          link(
            '/profile',
            'tab',
            make('img', { src: profile?.thumbImageUrl ?? '', alt: '' }),
            make('span', { class: 'name' }, username),
          ),
          link('/settings', 'round', icon('gear'), make('span', { class: 'spoken' }, 'Settings')),
          make('button', { class: 'round', label: 'Log out', onclick: endSession }, icon('lock')),
        ]
      : [link('/signin', 'tab', icon('user'), 'Sign in')]),
  )

interface Shown {
  element: HTMLElement
  top: number
}

/** The whole of Quillmere for tablets: lists, stories' pages and the game, all in this one page. */
export async function startWebApp(user: User) {
  // Pages stay as they were first drawn; only the home page is dropped, when a story opens.
  const kept = new Map<string, Shown>()
  let current: string | undefined
  let endGame = () => {}

  function leave() {
    const shown = current && kept.get(current)
    // Read while the element is still in the document, because a detached one reports 0.
    if (shown) shown.top = shown.element.scrollTop
    endGame()
    endGame = () => {}
  }

  async function show() {
    const path = location.pathname
    if (path === current) return
    const [, type, shortId] = plays.exec(path) ?? []
    // The client shows some pages itself, above this one.
    const page = type ? undefined : (kept.get(path)?.element ?? (await pageAt(path, user)))
    // An address without a page returns before `leave`, so a running game isn't ended and
    // `current` still names what is shown.
    if (!type && !page) return
    leave()
    current = path
    if (type) {
      // What was played last heads the home page from now on.
      kept.delete('/')
      endGame = await openStory(type, decodeURIComponent(shortId), user)
      current = location.pathname
      return
    }
    const shown = kept.get(path) ?? { element: page!, top: 0 }
    kept.set(path, shown)
    document.body.replaceChildren(make('div', { class: 'app' }, bar(user), shown.element))
    // Only an element in the document can scroll, hence after `replaceChildren`.
    shown.element.scrollTop = shown.top
  }

  window.addEventListener('popstate', () => show().catch((error: Error) => notice(error.message)))
  await show()
}
