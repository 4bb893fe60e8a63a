/*
 * Renders the home screen against scripted answers and checks what its reader sees, where presses
 * lead and which events are sent. Each test passes only the answers it cares about to `openHome`,
 * which fills in empty ones for the rest. The chosen carousels appear only after `measure` has
 * reported a width, so tests about them call it before they look. Later plays are imitated by
 * writing to the Apollo cache.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { FlatList, Linking } from 'react-native'

import type { SearchInput } from '../../foundation/graphql/operations'
import { Index } from '../../foundation/paths/Index'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import type { Answers } from '../../foundation/testing/scriptedService'
import { GET_RECENTLY_PLAYED, RECENTLY_PLAYED } from '../actions/recentlyPlayed'
import type { CarouselDisplay } from '../carousels/carousel'
import { HomeScreen } from '../HomeScreen'
import { scenarioOf } from '../card/fakeStories'

/**
 * With "oneDay" as the default, a row's stories are asked for through the day cache query unless a
 * test says otherwise.
 */
const carousel = (id: string, display: CarouselDisplay = {}) => ({
  id,
  details: {},
  display: { title: `Row ${id}`, cachingBehavior: 'oneDay', ...display },
})

const banner = (title: string, facts: object) => ({
  id: title,
  bannerName: title,
  title,
  callToAction: `Open ${title}`,
  buttonUrl: '/discover',
  buttonUrlType: 'internal',
  ...facts,
})

/**
 * Used as an answer, it makes that one query fail while the others still succeed.
 */
const lost = () => {
  throw new Error('The connection was lost')
}

/** Mira opens the app. */
async function openHome(answers: Answers, { path = '/', width = 390 } = {}) {
  // The default width of 390 gives the phone's layout; tests of wide rows pass 1280.
  const app = await renderScreen(<HomeScreen />, {
    path,
    width,
    pages: { index: Index },
    answers: {
      GetCarousels: () => ({ carousels: [] }),
      GetBanners: () => ({ banners: [] }),
      GetRecentlyPlayed: () => ({ recentlyPlayed: [] }),
      ...answers,
    },
  })
  return {
    ...app,
    // Reduces each event to its name and variation; an event sent without a variation has
    // `undefined` in second place.
    sentEvents: () =>
      app.sent('EventHookSendEventNative').map(({ input }) => {
        const { eventName, eventVariation } = input as Record<string, string>
        return [eventName, eventVariation]
      }),
  }
}

/** The layout is measured on a device; here it has to be told. */
async function measure(width: number) {
  // Finds the outer view of `HomeContent` by its layout handler and its `zIndex` of 3, so changing
  // that style there breaks this search.
  const column = screen.UNSAFE_root.findAll(
    (node) => node.props.onLayout && node.props.style?.zIndex === 3,
  )[0]
  fireEvent(column, 'layout', { nativeEvent: { layout: { width } } })
  await wait()
}

/**
 * Both row titles and story titles are headings, so the list shows rows and cards in the order
 * they are rendered.
 */
const headings = () => screen.queryAllByRole('heading').map(({ props }) => props.children)

/** Finds one story for each row, named after it. */
const storyOf = ({ input }: Record<string, unknown>) => {
  // Row "first" gets a scenario with the id "first", which is how a test can tell whose stories a
  // row shows.
  const { carouselId } = input as SearchInput
  return { searchDayCache: [scenarioOf(`${carouselId}`)] }
}

beforeEach(() => {
  jest.spyOn(console, 'warn').mockReturnValue()
})

test('the first four news are shown by their priority, equal ones as the service has them', async () => {
  // Sorted by priority this is a, b, c, d, e, f, and the cut after four drops e and f. As a and b
  // share priority 1, they also prove that equal ones keep their order.
  const priorities = { d: 3, a: 1, c: 2, b: 1, f: 5, e: 4 }
  await openHome({
    GetBanners: () => ({
      banners: Object.entries(priorities).map(([id, priority]) => banner(id, { priority })),
    }),
  })
  expect(headings()).toEqual(['a', 'b', 'c', 'd'])
})

test('the rows stand in their order, without those that have nothing to show', async () => {
  await openHome({
    GetBanners: lost,
    // Two rows have stories: "first", without a display order, comes before "last" with 60. The
    // other three drop out because their query fails, finds nothing, or does not exist for
    // "oneYear". The lost banners show that failed news does not hold the rows back.
    GetCarousels: () => ({
      carousels: [
        carousel('last', { displayOrder: 60 }),
        carousel('failed', { cachingBehavior: 'oneHour' }),
        carousel('empty', { cachingBehavior: 'oneMinute' }),
        carousel('unheard of', { cachingBehavior: 'oneYear' }),
        carousel('first'),
      ],
    }),
    GetCarouselContentDayCache: storyOf,
    GetCarouselContentHourCache: lost,
    GetCarouselContentMinuteCache: () => ({ searchMinuteCache: [] }),
  })
  // Before the layout is measured the width is 0, so no carousel is rendered yet.
  expect(headings()).toEqual([])
  await measure(374)
  expect(headings()).toEqual(['Row first', 'Story first', 'Row last', 'Story last'])
})

test("a row's heading leads to everything like it", async () => {
  const { path, sentEvents } = await openHome({
    GetCarousels: () => ({ carousels: [carousel('new', { searchParams: 'sort=new&timeRange=30' })] }),
    GetCarouselContentDayCache: storyOf,
  })
  await measure(374)
  await press('Row new')
  // The row's search parameters are carried over unchanged into the address.
  expect(path()).toBe('/discover?sort=new&timeRange=30')
  expect(sentEvents()).toContainEqual(['carousel_title_pressed', undefined])
})

// The last two columns are the address afterwards and how often the app is left. A kind that is
// neither internal nor external does neither, yet its press is still reported.
test.each([
  ['internal', '/discover?tags=cozy', '/discover?tags=cozy', 0],
  ['external', 'https://help.quillmere.test/news', '/', 1],
  ['odd', '/discover', '/', 0],
])('the button of news of an %s kind', async (buttonUrlType, buttonUrl, address, timesLeft) => {
  // Spying on a method that is already spied on returns the same mock, so the reset keeps calls
  // from an earlier case out of the count.
  const leaveApp = jest.spyOn(Linking, 'openURL').mockReset().mockResolvedValue(true)
  const { path, sentEvents } = await openHome({
    GetBanners: () => ({ banners: [banner('news', { buttonUrl, buttonUrlType })] }),
  })
  await press('Open news')
  expect(path()).toBe(address)
  expect(leaveApp).toHaveBeenCalledTimes(timesLeft)
  expect(sentEvents()).toContainEqual(['banner_pressed', 'news'])
})

test('the stories played last end in the way to all of them', async () => {
  const { path, sentEvents } = await openHome(
    {
      GetRecentlyPlayed: () => ({
        recentlyPlayed: [scenarioOf('mine', { isOwner: true }), scenarioOf('foreign')],
      }),
    },
    { width: 1280 },
  )
  await measure(1232)
  // The foreign scenario has no `isOwner` and gets no heading, although the service returned it.
  expect(headings()).toEqual(['Story mine'])
  await press('View your Adventures')
  expect(path()).toBe('/profile/mira?contentType=adventure')
  expect(sentEvents()).toContainEqual(['profile_opened', 'profile_menu'])

  // Back at home, the row's title is tried as well; it leads to the same content by an address of
  // another form.
  act(() => router.back())
  await press('Recently Played')
  expect(path()).toBe('/profile?contentType=adventure&username=mira')
})

/**
 * The ids go from newest to oldest: the first is edited on the ninth of the month, the second on
 * the eighth. The single digit allows for nine ids at most.
 */
const played = (...ids: string[]) => ({
  recentlyPlayed: ids.map((id, index) =>
    scenarioOf(id, { isOwner: true, editedAt: `2026-01-0${9 - index}T00:00:00Z` }),
  ),
})

test('a wide row shows the story that was just played, however far it had moved', async () => {
  const { client } = await openHome(
    { GetRecentlyPlayed: () => played('1', '2', '3', '4', '5') },
    { width: 1280 },
  )
  await measure(1232)
  // The touch brings out the arrows, without which there is no "forward" to press.
  fireEvent(screen.getByText('Recently Played'), 'touchStart')
  await wait()
  await press('forward')

  // Writing the query's result stands for a story played meanwhile: story 6 arrives in front while
  // the row is still moved on.
  act(() => {
    client.writeQuery({ query: GET_RECENTLY_PLAYED, variables: RECENTLY_PLAYED, data: played('6', '1') })
  })
  await wait()
  expect(headings()).toContain('Story 6')
})

test('a strip on a phone returns to its start for the story that was just played', async () => {
  const { client } = await openHome({ GetRecentlyPlayed: () => played('1', '2') })
  // The spy is set after the screen has opened, so it records only what the changed order causes.
  const scroll = jest.spyOn(FlatList.prototype, 'scrollToOffset')
  act(() => {
    client.writeQuery({ query: GET_RECENTLY_PLAYED, variables: RECENTLY_PLAYED, data: played('2', '1') })
  })
  await wait()
  expect(scroll).toHaveBeenCalledWith({ offset: 0, animated: false })
})

test('a wide row moves on to its end', async () => {
  await openHome(
    {
      GetCarousels: () => ({ carousels: [carousel('long')] }),
      GetCarouselContentDayCache: () => ({
        searchDayCache: ['1', '2', '3', '4', '5'].map((id) => scenarioOf(id)),
      }),
    },
    { width: 1280 },
  )
  await measure(1232)
  const cards = () => headings().join(' ')
  // Four cards fit into the width of 1232, which leaves the fifth for the next step.
  expect(cards()).toBe('Story 1 Story 2 Story 3 Story 4')
  expect(screen.queryByLabelText('forward')).toBeNull()

  fireEvent(screen.getByLabelText('Row long'), 'touchStart')
  await wait()
  // At the start of the row there is nothing to go back to, so even a touched row has only the
  // forward arrow.
  expect(screen.queryByLabelText('back')).toBeNull()
  await press('forward')
  expect(cards()).toContain('Story 5')
  expect(screen.getByText('Discover more content')).toBeTruthy()
  expect(screen.getByLabelText('back')).toBeTruthy()
})

test('who is sent home learns why, each time', async () => {
  const why = 'Connection timeout. Please try again.'
  const { path, toast } = await openHome({}, { path: `/?error=${encodeURIComponent(why)}` })
  const first = toast()
  expect(first).toMatchObject({ title: why, duration: 10_000, customData: { type: 'error' } })

  act(() => router.push('/profile'))
  // The same message arrives a second time; the differing toast ids below prove that it is shown
  // anew and not left over.
  act(() => router.replace({ pathname: '/', params: { error: why } }))
  await wait()
  expect(toast()).toMatchObject({ title: why })
  expect(toast()?.id).not.toBe(first?.id)
  // The message is gone from the address once it has been shown.
  expect(path()).not.toContain('timeout')
})
