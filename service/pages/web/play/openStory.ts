import { make } from '../dom'
import { tell } from '../host'
import { storyPath } from '../navigate'
import { notice } from '../notice'
import { textSizeOf, type User } from '../user'
import { askFirst, asksFirst } from './askFirst'
import { bar } from './bar'
import * as service from './operations'
import type { Beginning, Scenario } from './operations'
import { playPage } from './PlayPage'

const WINDOW = 60
const WHOLE = 500

async function continueAdventure(shortId: string, user: User) {
  const latest = await service.loadAdventure(shortId, WINDOW)
  if (!latest) throw new Error('There is no such adventure')
  // Who only reads begins at the beginning.
  const mayPlay = latest.isOwner || latest.userJoined
  return playPage(mayPlay ? latest : ((await service.loadAdventure(shortId, WHOLE)) ?? latest), user)
}

/** Plays the story that the address names. Returns what ends the page. */
export async function openStory(type: string, shortId: string, user: User) {
  tell('loadingAdventure')
  if (type === 'adventure') return continueAdventure(shortId, user)

  const scenario = await service.loadScenario(shortId)
  if (!scenario) throw new Error('There is no such scenario')
  let end = () => {}
  async function begin(input: Beginning) {
    const { adventure } = await service.startAdventure(input)
    // A reload goes on with this adventure, rather than starting another.
    history.replaceState(null, '', `${storyPath('adventure', adventure!)}/play`)
    end = await continueAdventure(adventure!.shortId, user)
  }

  function ask(scenario: Scenario) {
    let next: Promise<void> | undefined
    // A double tap begins one adventure.
    const goOn = (input: Beginning) => {
      next ??= follow(scenario, input).catch((error: Error) => {
        notice(error.message)
        next = undefined
      })
    }
    const page = make('div', { class: 'play' }, askFirst(scenario, goOn), bar(scenario.title))
    page.dataset.size = textSizeOf(user)
    document.body.replaceChildren(page)
  }

  /** What was chosen may have a question of its own. */
  async function follow({ shortId }: Scenario, input: Beginning) {
    const chosen = input.shortId === shortId ? null : await service.loadScenario(input.shortId)
    if (chosen && asksFirst(chosen)) ask(chosen)
    else await begin(input)
  }

  const isQuick = new URLSearchParams(location.search).get('quick') === 'true'
  if (asksFirst(scenario) && !isQuick) ask(scenario)
  else await begin({ shortId })
  return () => end()
}
