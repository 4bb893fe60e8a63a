import { gql } from '@apollo/client'
import { useMutation, useQuery } from '@apollo/client/react'
import { screen } from '@testing-library/react-native'
import { GraphQLError } from 'graphql'
import { Text } from 'react-native'

import { useRouteParams } from '../paths/useRouteParams'
import { useSettings } from '../settings/SettingsProvider'
import { useUser } from '../user/useUser'
import { press, renderScreen } from './renderScreen'
import { takeProblems } from './serviceSchema'

const GET_ADVENTURE = gql`
  query GetAdventure($shortId: String) {
    adventure(shortId: $shortId) {
      id
      title
      tags
      user {
        id
        username
      }
    }
  }
`

function Story() {
  const { shortId } = useRouteParams<'shortId'>()
  const { data, error } = useQuery(GET_ADVENTURE, { variables: { shortId } })
  return <Text>{error?.message ?? (data ? JSON.stringify(data) : 'Loading')}</Text>
}

const path = '/adventure/ab12/the-inn'

test('an answer says what matters, and the schema the rest', async () => {
  const GetAdventure = () => ({ adventure: { title: 'The Inn', user: {} } })
  const { sent } = await renderScreen(<Story />, { path, answers: { GetAdventure } })
  expect(sent('GetAdventure')).toEqual([{ shortId: 'ab12' }])
  const user = { __typename: 'User', id: 'adventure.user', username: null }
  const story = { __typename: 'Adventure', id: 'adventure', title: 'The Inn', tags: [], user }
  screen.getByText(JSON.stringify({ adventure: story }))
})

test('a question without a script waits for its answer', async () => {
  const { answer } = await renderScreen(<Story />, { path })
  screen.getByText('Loading')
  await answer('GetAdventure', new GraphQLError('Not authorized'))
  screen.getByText('Not authorized')
  await expect(answer('GetAdventure', {})).rejects.toThrow('Nobody waits for GetAdventure.')
})

test.each([
  [{ adventure: { heading: 'The Inn' } }, 'The type Adventure has no field "heading".'],
  [{ story: null }, 'The type Query has no field "story".'],
  [{ adventure: { __typename: 'Scenario' } }, 'A Scenario stands in place of a Adventure.'],
  [{ adventure: { tags: null } }, 'Cannot return null for non-nullable field Adventure.tags.'],
])('the answer %j fails the test', async (facts, problem) => {
  await renderScreen(<Story />, { path, answers: { GetAdventure: () => facts } })
  screen.getByText(problem)
  expect(takeProblems()).toEqual([`GetAdventure: ${problem}`])
})

test('so does a request that the service would refuse', async () => {
  const SAVE = gql`
    mutation Save($settings: JSONObject!) {
      saveSettings(settings: $settings) {
        success
      }
    }
  `
  function Button() {
    const [save, { error }] = useMutation(SAVE)
    return <Text onPress={() => save().catch(() => {})}>{error ? 'Not saved' : 'Save'}</Text>
  }
  await renderScreen(<Button />)
  await press('Save')
  screen.getByText('Not saved')
  expect(takeProblems()).toEqual([expect.stringMatching(/^Save: .*"\$settings"/)])
})

test('a setting that is changed shows at once', async () => {
  function Theme() {
    const { settings, setSettings } = useSettings()
    const { user } = useUser()
    return (
      <Text onPress={() => setSettings({ theme: 'dark' })}>{`${user?.username}: ${settings?.theme}`}</Text>
    )
  }
  await renderScreen(<Theme />, { person: { username: 'ann' }, settings: { theme: 'light' } })
  await press('ann: light')
  screen.getByText('ann: dark')
})

test('an address that the app lacks is no place for a screen', async () => {
  await expect(renderScreen(<Story />, { path: '/inn' })).rejects.toThrow('The app has no page at /inn.')
})
