import { act, fireEvent, screen } from '@testing-library/react-native'
import { router } from 'expo-router'

import { searchCaches } from '../../discovery/search/searchCaches'
import { ownProfileInput } from '../../discovery/search/searchInput'
import { scenarioOf } from '../../discovery/card/fakeStories'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { Masonry } from '../../kit'
import { NewScenarioTemplateScreen } from '../NewScenarioTemplateScreen'
import { randomTemplate, writtenTemplates } from './templates'

async function open(created: object | null) {
  const app = await renderScreen(<NewScenarioTemplateScreen />, {
    path: '/scenario/template',
    answers: {
      NewMenuCreateScenario: () => ({ createScenario: { success: created !== null, scenario: created } }),
    },
  })
  measureGrid()
  return app
}

/** Until it knows its width, the grid shows nothing. */
function measureGrid() {
  const [grid] = screen.UNSAFE_getByType(Masonry).findAll(({ props }) => props.onLayout)
  fireEvent(grid, 'layout', { nativeEvent: { layout: { width: 374 } } })
}

test('a template becomes a scenario, which opens and leads the lists of its author', async () => {
  const created = { id: '9', contentType: 'scenario', shortId: 'new1', title: 'Mystery' }
  const { sent, path, client } = await open(created)
  const [{ query, key }] = searchCaches
  const list = { query, variables: { input: ownProfileInput('mira', 'scenario') } }
  client.writeQuery({ ...list, data: { [key]: [scenarioOf('1')] } })

  await press('Mystery')
  const { title, prompt, authorsNote } = writtenTemplates[1]
  expect(sent('NewMenuCreateScenario')).toEqual([
    { skipRetryLink: true, input: { title, prompt, authorsNote } },
  ])
  expect(path()).toBe('/scenario/new1/mystery/edit?new=true')
  expect(client.readQuery(list)?.[key]).toMatchObject([{ id: '9' }, { id: '1' }])
})

test('a scenario that could not be created leaves the templates to choose from', async () => {
  const { path, toast } = await open(null)
  await press('Mystery')
  await wait()
  expect(toast()).toMatchObject({ title: 'Failed to create scenario' })
  expect(path()).toBe('/scenario/template')
  expect(screen.getByText('Choose a template')).toBeVisible()
})

test('whoever has gone back meanwhile finds the quill there until the scenario is made, and then the templates', async () => {
  jest.useFakeTimers()
  const pages = { '[contentType]/template': NewScenarioTemplateScreen }
  const { answer, path } = await renderScreen(<></>, { path: '/rewards', pages })
  const openTemplates = async () => {
    await act(async () => router.push('/scenario/template'))
    await wait()
  }
  await openTemplates()
  measureGrid()
  await press('Mystery')
  await act(async () => router.back())
  await openTemplates()
  expect(screen.queryByText('Choose a template')).toBeNull()

  const scenario = { id: '9', contentType: 'scenario', shortId: 'new1', title: 'Mystery' }
  await answer('NewMenuCreateScenario', { createScenario: { scenario } })
  expect(screen.getByText('Choose a template')).toBeVisible()
  expect(path()).toBe('/scenario/template')
})

test('a scenario without an answer may be there, so its author is told to look first', async () => {
  const { answers, toast } = await open(null)
  answers.NewMenuCreateScenario = () => {
    throw new Error('No connection')
  }
  await press('Mystery')
  expect(toast()?.title).toMatch(/^No answer came.*among your own stories/)
})

test('chance picks any template that says something', () => {
  const picked = [0, 0.2, 0.4, 0.6, 0.999].map((random) => randomTemplate(random).name)
  expect(picked).toEqual(['Fantasy', 'Mystery', 'Zombie', 'Cyberpunk', 'Apocalyptic'])
})
