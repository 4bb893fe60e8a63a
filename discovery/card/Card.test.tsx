/*
 * Renders cards against a stubbed answer to the recently-played query and checks where presses
 * lead, which events they send, and how hidden, incomplete and reused cards behave. Tests that
 * look at the path or the events go through show, which reads the story back out of a query; the
 * others render Card directly because they only look at what is drawn.
 */
import { useQuery } from '@apollo/client/react'
import { act, fireEvent, screen } from '@testing-library/react-native'
import { useState } from 'react'

import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { GET_RECENTLY_PLAYED, RECENTLY_PLAYED } from '../actions/recentlyPlayed'
import { Card, type CardProps } from './Card'
import type { CardContent } from './CardSearchable'
import { adventure, scenario } from './fakeStories'

/** Shows the card as a list does, with the record that the cache holds. */
function show(story: CardContent, props: Partial<CardProps> = {}) {
  function List() {
    const { data } = useQuery(GET_RECENTLY_PLAYED, { variables: RECENTLY_PLAYED })
    // Until the answer arrives data is undefined and nothing is drawn. Because the card gets the
    // held record and not the literal story, a change to that record redraws it, which the Undo
    // test below relies on.
    return data?.recentlyPlayed?.map((held) => <Card key={held.id} data={held} {...props} />)
  }
  return renderScreen(<List />, { answers: { GetRecentlyPlayed: () => ({ recentlyPlayed: [story] }) } })
}

const title = 'The Last Lamp'

// Each row gives a name, the story, the text to press, the path afterwards and the event names in
// the order they are sent. The path "/" with an empty last string means that the press did
// nothing, as for a card in the trash.
test.each<[string, CardContent, string, string, string]>([
  [
    'the card',
    scenario(),
    title,
    '/scenario/short1/the-last-lamp',
    'content_card_view_button_pressed carousel_card_viewed',
  ],
  [
    'an untitled card',
    scenario({ title: '' }),
    'Untitled',
    '/scenario/short1/untitled',
    'content_card_view_button_pressed carousel_card_viewed',
  ],
  ['a card in the trash', scenario({ deletedAt: '2026-01-01' }), title, '/', ''],
  [
    'Play',
    scenario(),
    'Play',
    '/scenario/short1/the-last-lamp/play',
    'card_play_scenario carousel_card_played',
  ],
  [
    'Continue',
    adventure({ userJoined: true }),
    'Continue',
    '/adventure/short1/the-last-lamp/play',
    'card_play_adventure carousel_card_played',
  ],
  [
    'Read',
    adventure(),
    'Read',
    '/adventure/short1/the-last-lamp/read',
    'card_play_adventure carousel_card_played',
  ],
  ['the author', scenario(), 'Ann', '/profile?username=Ann', 'carousel_card_profile_viewed'],
])('pressing %s opens one place', async (_, story, text, place, reported) => {
  // With a carousel id the carousel events are sent too; without one the first two rows would
  // report only content_card_view_button_pressed.
  const { events, path } = await show(story, { carouselId: 'week' })
  await press(text)
  expect(path()).toBe(place)
  expect(events().join(' ')).toBe(reported)
})

test.each(['grid', 'list', 'compact'] as const)(
  'a hidden scenario in the %s view only offers itself back',
  async (view) => {
    const { path } = await show(scenario({ isDisliked: true }), { view })
    expect(screen.queryByText(title)).toBeNull()
    // The notice lies inside the card's own Pressable, so this press reaches openPage, which must
    // return early for a hidden story.
    await press("You've hidden this content.")
    expect(path()).toBe('/')

    await press('Undo')
    expect(screen.getByText(title)).toBeTruthy()
  },
)

test("a guest's own adventure names no author, and leads to no profile", async () => {
  const user = { __typename: 'User', id: 'guest', profile: null } as const
  await renderScreen(<Card data={adventure({ user, isOwner: true })} view="list" />)
  // Seeing this text first proves that the card was drawn, so the missing profile label below
  // means something.
  expect(screen.getByText(/ago$/)).toBeVisible()
  expect(screen.queryByLabelText(/profile/)).toBeNull()
})

test('a count that the service leaves out is shown as none', async () => {
  // The story has a publishedAt, so the vote counter is still pushed, with null as its amount. No
  // other count of this story is 0, and getByText throws unless exactly one text matches.
  await renderScreen(<Card data={scenario({ voteCount: null as never })} view="list" />)
  screen.getByText('0')
})

test('a menu that was closed stays closed when its row comes back from other stories', async () => {
  let reuseFor: (id: string) => void = () => {}
  function Row() {
    const [id, setId] = useState('first')
    reuseFor = setId
    return <Card data={scenario({ id })} view="list" />
  }
  await renderScreen(<Row />)
  await press('More options')
  await press('Share')
  await wait(1000)
  // Checks under "first", moves to "second", checks again and moves back. CardMenuButton compares
  // the story's id with the one it remembers, so on the return to "first" its old state counts
  // again and must say closed.
  for (const id of ['second', 'first']) {
    expect(screen.queryByText('Share')).toBeNull()
    act(() => reuseFor(id))
  }
  expect(screen.queryByText('Share')).toBeNull()
})

test('a screen reader opens a card, which is one element, and reaches its buttons', async () => {
  const { path } = await show(scenario(), { view: 'list' })
  const card = screen.getByRole('link', { name: 'scenario The Last Lamp' })
  // Within this test the name hides the library's act. It sends the event that a screen reader
  // sends when somebody picks an action from the card's list.
  const act = async (name: string) => {
    fireEvent(card, 'accessibilityAction', { nativeEvent: { actionName: name } })
    await wait()
  }
  expect(card.props.accessibilityActions).toEqual([
    { name: 'play', label: 'Play scenario The Last Lamp' },
    { name: 'more', label: 'More options' },
  ])
  await act('more')
  expect(screen.getByText('Share')).toBeVisible()
  await act('play')
  expect(path()).toBe('/scenario/short1/the-last-lamp/play')
})
