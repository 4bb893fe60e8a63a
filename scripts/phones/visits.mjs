import { readdirSync } from 'node:fs'

/** What the routes' parameters stand for in the local service. */
const examples = { storyCardId: 'new', username: 'tobias.renn', legacyScreen: 'loginRegister' }
const scenario = { contentType: 'scenario', shortId: '1r0T3TXT', title: 'choose-a-world' }
const adventure = { contentType: 'adventure', shortId: 'AbSmKUN2Q3', title: 'landing-seven' }

function addressOf(file) {
  const known = { ...examples, ...(file.includes('/read/') ? adventure : scenario) }
  const path = file
    .replace(/\.tsx$/, '')
    .replace(/\(\w+\)\/|\/?index$/g, '')
    .replace('+not-found', 'nowhere')
  return `/${path.replace(/\[(\w+)\]/g, (_, name) => {
    if (!(name in known)) throw new Error(`visits.mjs lacks an example for "${name}" of routes/${file}`)
    return known[name]
  })}`
}

/** Builds for a release leave out the pages for trials. */
export const addresses = readdirSync('routes', { recursive: true })
  .filter((file) => file.endsWith('.tsx') && !/_layout|^trial/.test(file))
  .map(addressOf)

const editor = 'quillmere://scenario/1r0T3TXT/choose-a-world/edit'

/**
 * What somebody does with the app, from its start on. Afterwards a page has to stand there, and nothing may have failed. Before
 * `actLater` the phone ends the app and starts it again.
 */
export const visits = {
  ...Object.fromEntries(addresses.map((address) => [address, { link: `quillmere:/${address}` }])),

  'a link, and a return after long': {
    link: 'quillmere://settings',
    async act(phone) {
      await phone.returnAfterLong()
      await phone.see("The Inn That Wasn't There Yesterday")
    },
  },

  'a message that starts the app': {
    message: { screen: '/settings/tribute' },
    act: (phone) => phone.see("Valorn's Tribute"),
  },

  'an update whose service tells nothing of the app': {
    update: { id: 'update', metadata: {} },
    act: (phone) => phone.see("The Inn That Wasn't There Yesterday"),
  },

  'a story by a double tap, and back': {
    async act(phone) {
      await phone.tapTwice("The Inn That Wasn't There Yesterday")
      await phone.see('Comments')
      await phone.goBack()
      await phone.seeNoMore('Comments')
    },
  },

  'two boxes in one sheet, which is then pulled down': {
    // Elsewhere all of the sheet is in sight.
    device: 'small',
    link: 'quillmere://discover',
    async act(phone) {
      await phone.press('Filters')
      // While it still rises, a finger takes it along.
      await phone.seeStill('Show only')
      await phone.press('Multiple Choice')
      await phone.see('Multiple Choice', { checked: false })
      await phone.scroll('Show only', 25)
      await phone.press('3rd Person')
      await phone.see('3rd Person', { checked: true })
      await phone.pullSheet('Show only', 60)
      await phone.seeStill('Show only')
      await phone.pullSheet('Show only', 400)
      await phone.seeNoMore('Show only')
    },
  },

  'a sheet with a field, and a tap beside it': {
    isForMembers: true,
    async act(phone) {
      await phone.press('More options')
      await phone.press('Report')
      await phone.press('NEXT')
      const place = await phone.heightOf('Submit')
      await phone.type('Provide more details', 'owls')
      await phone.press('Report content')
      await phone.seeNoKeyboard()
      if ((await phone.heightOf('Submit')) !== place)
        throw new Error('The sheet stays where the keyboard was')
    },
  },

  'a comment that is edited': {
    isForMembers: true,
    async act(phone) {
      const readComments = async () => {
        await phone.press("The Inn That Wasn't There Yesterday")
        await phone.press('Comments')
      }
      await readComments()
      await phone.type('Comment input field', 'A tale of owls')
      await phone.press('Send')
      await phone.goBack()
      await readComments()
      await phone.pressBeside('A tale of owls', 'Comment options')
      await phone.press('Edit')
      await phone.seeKeyboard()
    },
  },

  'a long comment that is sent': {
    isForMembers: true,
    async act(phone) {
      await phone.press("The Inn That Wasn't There Yesterday")
      await phone.press('Comments')
      await phone.type('Comment input field', 'owls')
      await phone.type('Comment input field', 'owls\n'.repeat(40))
      await phone.press('Send')
      await phone.seeKeyboard()
    },
  },

  'a long opening': {
    isForMembers: true,
    link: 'quillmere://scenario/efd-iKql/new-multiplayer-adventure/edit',
    async act(phone) {
      await phone.press('Plot')
      await phone.type('Story opening', 'owls\n'.repeat(20))
    },
  },

  'a long card, in a dialog of a tablet held sideways': {
    isForMembers: true,
    device: 'tablet',
    link: 'quillmere://scenario/efd-iKql/new-multiplayer-adventure/edit',
    async act(phone) {
      await phone.press('Story Cards')
      await phone.press('Add a Story Card')
      await phone.type('Notes', 'owls\n'.repeat(20))
    },
  },

  'a reason in the lowest field of what scrolls within its sheet': {
    isForMembers: true,
    device: 'small',
    async act(phone) {
      await phone.press('More options')
      await phone.press('Moderate')
      await phone.type('Content Rating Lock Message', 'owls\n'.repeat(20))
    },
  },

  'words about oneself, before anything else in their sheet': {
    isForMembers: true,
    device: 'small',
    link: 'quillmere://profile',
    async act(phone) {
      await phone.press('Edit Profile')
      await phone.type('Bio', 'owls')
    },
  },

  'a tap right above a menu': {
    async act(phone) {
      await phone.press('More options')
      await phone.seeStill('Share')
      await phone.pressAboveSheet('Share')
      await phone.seeStill('Discover')
      await phone.seeNoMore('Comments', 1)
    },
  },

  'a story that is shared, and its visibility': {
    isForMembers: true,
    link: 'quillmere://scenario/1r0T3TXT/choose-a-world',
    async act(phone) {
      await phone.press('Share')
      await phone.press('Visibility')
      await phone.seeStill('Unlisted')
      await phone.press('Unlisted')
      await phone.seeNoMore('Private')
    },
  },

  'a list that opens in a sheet': {
    link: 'quillmere://discover',
    async act(phone) {
      await phone.press('Filters')
      await phone.hear('Mature')
      await phone.press('Sort by')
      await phone.hear('Popular')
      await phone.hearNoMore('Mature')
      await phone.press('Popular')
      await phone.hear('Mature')
    },
  },

  'a menu that is opened, closed and opened': {
    async act(phone) {
      await phone.press('More options')
      await phone.press('Close Dialog')
      await phone.seeNoMore('Share')
      await phone.hear('Discover')
      await phone.press('More options')
      await phone.hear('Share')
      await phone.hearNoMore('Discover')
    },
  },

  'a message that is swiped away': {
    link: 'quillmere://settings/dev-tools',
    async act(phone) {
      await phone.type('Cache type', 'Story')
      await phone.press('Invalidate Cache')
      const answers = ['The cache "Story" starts anew.', 'Only developers may do this.']
      const answer = await phone.seeOneOf(...answers)
      await phone.drag(answer, { y: 100 })
      // By itself it leaves after five.
      await phone.seeNoMore(answer, 3)
    },
  },

  'words in the search field that were never sent, and back': {
    async act(phone) {
      await phone.press('Search')
      await phone.type('Search', 'owls')
      await phone.goBack()
      await phone.seeNoMore('Erase search')
    },
  },

  'a story that is played, and left': {
    async act(phone) {
      await phone.press("The Inn That Wasn't There Yesterday")
      await phone.press('play')
      await phone.see('Loading the adventure')
      await phone.seeNoMore('Loading the adventure')
      await phone.seeInPage('title', "The Inn That Wasn't There Yesterday")
      phone.sayInPage({ message: 'exitGame' })
      await phone.seeNoMore('Comments')
    },
  },

  'a story and its menu by a screen reader': {
    async act(phone) {
      await phone.pressByReader("scenario The Inn That Wasn't There Yesterday")
      await phone.see('Comments')
      await phone.pressByReader('More options')
      await phone.see('Bookmark')
    },
  },

  'a world that gets another title': {
    isForMembers: true,
    link: 'quillmere://valorn/worlds',
    async act(phone) {
      await phone.press('Edit world')
      await phone.type('World Title', 'The Short Ebb')
      await phone.seeKeyboard()
    },
  },

  'words that could not be saved, and a return after long': {
    isForMembers: true,
    link: editor,
    async act(phone) {
      phone.loseNetwork()
      await phone.type('Scenario title', 'Choose a Tide')
      await phone.returnAfterLong(editor)
      await phone.see('Choose a Tide')
    },
  },

  'words that could not be saved before the phone ends the app': {
    isForMembers: true,
    link: 'quillmere://scenario/efd-iKql/new-multiplayer-adventure/edit',
    async act(phone) {
      phone.loseNetwork()
      await phone.type('Scenario title', 'Round the Fire')
    },
    async actLater(phone) {
      await phone.see('Round the Fire')
      await phone.seeNothingUnsaved()
    },
  },

  // One visit, since two games that somebody begins at once ask for the same slot.
  'a turn of Valorn, and one that could not be saved before the phone ends the app': {
    link: 'quillmere://valorn',
    async act(phone) {
      await phone.press('New Character')
      await phone.press('Randomize character')
      await phone.type('Character name', 'Wren')
      await phone.press('Character race')
      await phone.seeNoKeyboard()
      await phone.press('Close Dialog')
      await phone.seeNoMore('Close Dialog')
      await phone.press('Start game')
      const move = await phone.type('What do you do?', 'wave at the fery', 'wave at the ferry')
      await phone.press('Submit')
      await phone.see(`>    ${move}`)
      await phone.see('What do you do?')
      phone.loseNetwork()
      await phone.type('What do you do?', '/add heron bow')
      await phone.press('Submit')
      await phone.press('Inventory')
      await phone.see('Heron Bow')
    },
    async actLater(phone) {
      await phone.press('Wren')
      await phone.press('Inventory')
      await phone.see('Heron Bow')
      await phone.seeNothingUnsaved()
    },
  },
}

/** Also of an address that no route has an example for, such as "/profile/mira". */
export const visitOf = (name) => visits[name] ?? { link: `quillmere:/${name}` }
