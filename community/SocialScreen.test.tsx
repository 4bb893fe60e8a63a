import { screen } from '@testing-library/react-native'

import { press, renderScreen } from '../foundation/testing/renderScreen'
import { SocialScreen } from './SocialScreen'

beforeEach(() => jest.useFakeTimers())

const people = (kind: string, count: number) =>
  Array.from({ length: count }, (_, index) => ({ id: `${kind}-${index}`, title: `${kind} ${index}` }))

test('45 followers fill three pages, and another list begins at its first entry', async () => {
  const [followers, following] = [people('fan', 45), people('idol', 30)]
  const { path } = await renderScreen(<SocialScreen />, {
    path: '/profile/wren/social',
    answers: {
      SocialScreenGetUser: ({ offset }) => {
        const start = offset ?? 0
        const page = (list: object[]) => list.slice(start, start + 20)
        return {
          user: {
            id: 'wren',
            followersCount: 1234,
            followers: page(followers),
            following: page(following),
            friends: [],
          },
        }
      },
    },
  })
  expect(screen.getByText('1.2k')).toBeTruthy()
  expect(screen.queryByLabelText('Previous')).toBeNull()
  await press('Next')
  await press('Next')
  expect(screen.getByText('fan 44')).toBeTruthy()
  expect(screen.queryByText('Next')).toBeNull()
  await press('Previous')
  expect(screen.getByText('fan 20')).toBeTruthy()
  expect(screen.getByText('Next')).toBeTruthy()

  await press('Following')
  expect(screen.getByText('idol 0')).toBeTruthy()
  await press('View idol 3 profile')
  expect(path()).toBe('/profile?username=idol+3')
})

test('a further page that gets lost says so, and can be asked for again', async () => {
  const fans = people('fan', 40)
  const page = ({ offset = 0 }) => ({
    user: { id: 'wren', followers: fans.slice(offset, offset + 20), following: [], friends: [] },
  })
  const { answers } = await renderScreen(<SocialScreen />, {
    path: '/profile/wren/social',
    answers: { SocialScreenGetUser: ({ offset }) => page({ offset: offset ?? 0 }) },
  })
  const answer = answers.SocialScreenGetUser
  answers.SocialScreenGetUser = () => {
    throw new TypeError('Failed to fetch')
  }
  await press('Next')
  expect(screen.getByText("These people couldn't be loaded")).toBeTruthy()
  answers.SocialScreenGetUser = answer
  await press('Try again')
  expect(screen.getByText('fan 20')).toBeTruthy()
  await press('Next')
})
