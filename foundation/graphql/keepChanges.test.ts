import { ApolloClient, ApolloLink, gql } from '@apollo/client'
import { Subject } from 'rxjs'

import { createCache } from './cache'
import { keepChanges, removeRecord } from './keepChanges'

const STORY = gql`
  query Story {
    scenario {
      id
      title
      published
      details
      memory
    }
  }
`

const SAVE = gql`
  mutation Save($input: Input) {
    save(input: $input) {
      scenario {
        id
        title
        published
        details
      }
    }
  }
`

const PUBLISH = gql`
  mutation Publish($visibility: String) {
    publish(visibility: $visibility) {
      scenario {
        id
        published
      }
    }
  }
`

const old = {
  __typename: 'Scenario',
  id: '1',
  title: 'Old inn',
  published: false,
  details: { summary: 'old' },
  memory: '',
}

/** A service that answers when it is told to. */
function openStory() {
  const waiting: { name?: string; answer: Subject<ApolloLink.Result> }[] = []
  const service = new ApolloLink(({ operationName: name }) => {
    const answer = new Subject<ApolloLink.Result>()
    waiting.push({ name, answer })
    return answer
  })
  const client = new ApolloClient({
    cache: createCache(),
    link: keepChanges.concat(service),
    devtools: { enabled: false },
  })
  client.writeQuery({ query: STORY, data: { scenario: old } })
  return {
    load: () =>
      void client.query({
        query: STORY,
        fetchPolicy: 'network-only',
        context: { queryDeduplication: false },
      }),
    save: (input: object) => void client.mutate({ mutation: SAVE, variables: { input } }),
    publish: () => void client.mutate({ mutation: PUBLISH, variables: { visibility: 'public' } }),
    /** Answers the first request of this name that waits. */
    async answer(name: string, facts: object) {
      const [{ answer }] = waiting.splice(
        waiting.findIndex((one) => one.name === name),
        1,
      )
      const { memory, ...saved } = { ...old, ...facts }
      const data =
        name === 'Story'
          ? { scenario: { ...saved, memory } }
          : { [name.toLowerCase()]: { __typename: 'Response', scenario: saved } }
      answer.next({ data })
      answer.complete()
      await new Promise((resolve) => setTimeout(resolve))
    },
    /** What the answer brings to whoever asked, as it is. */
    loadDetails: () =>
      client
        .query<{ scenario: typeof old }>({ query: STORY, fetchPolicy: 'no-cache' })
        .then(({ data }) => data?.scenario.details),
    remove: () => removeRecord(client.cache, 'Scenario:1'),
    shown: () => client.readQuery<{ scenario: typeof old }>({ query: STORY })?.scenario,
  }
}

test('an answer to a question from before a change brings all but what the change has made', async () => {
  const { load, save, answer, shown } = openStory()
  load()
  save({ title: 'New inn' })
  await answer('Save', { title: 'New inn' })
  await answer('Story', { memory: 'It burns.' })
  expect(shown()).toMatchObject({ title: 'New inn', memory: 'It burns.' })

  load()
  await answer('Story', { title: 'Renamed elsewhere' })
  expect(shown()?.title).toBe('Renamed elsewhere')
})

test('a change that only mentions a field gives way to the one that was about it', async () => {
  const { save, publish, answer, shown } = openStory()
  save({ title: 'New inn' })
  save({ details: { summary: 'new' } })
  publish()
  await answer('Publish', { published: true })
  // The service made them all at once, each as if the others hadn't come yet.
  await answer('Save', { title: 'New inn' })
  await answer('Save', { details: { summary: 'new' } })
  expect(shown()).toMatchObject({ title: 'New inn', details: { summary: 'new' }, published: true })
})

test('what was removed stays away from answers to earlier questions, unless a change has brought it back', async () => {
  const { load, publish, remove, answer, shown } = openStory()
  load()
  load()
  remove()
  await answer('Story', {})
  expect(shown()).toBeNull()
  publish()
  await answer('Publish', { published: true })
  await answer('Story', {})
  expect(shown()).toMatchObject({ title: 'Old inn', published: true })
})

test('free JSON is handed on as it is, since it may be long', async () => {
  const { save, loadDetails, answer } = openStory()
  save({ title: 'New inn' })
  await answer('Save', { title: 'New inn' })
  const game = { summary: 'long' }
  const details = loadDetails()
  save({ title: 'Newer inn' })
  await answer('Save', { title: 'Newer inn' })
  await answer('Story', { details: game })
  expect(await details).toBe(game)
})
