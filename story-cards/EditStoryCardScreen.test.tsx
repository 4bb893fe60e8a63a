import { act, fireEvent, screen } from '@testing-library/react-native'
import { router } from 'expo-router'

import type { Answers } from '../foundation/testing/scriptedService'
import { press, renderScreen, wait } from '../foundation/testing/renderScreen'
import { EditStoryCardScreen } from './EditStoryCardScreen'

const maud = {
  id: '7',
  type: 'character',
  title: 'Maud',
  value: 'Keeps the inn',
  keys: 'Maud',
  description: '',
}

beforeEach(() => jest.useFakeTimers())

const scenario = { id: 'inn', shortId: 'inn', title: 'The Inn', isOwner: true, storyCards: [maud] }

async function openCard(id: string, answers: Answers = {}) {
  const app = await renderScreen(<EditStoryCardScreen />, {
    path: `/scenario/inn/the-inn/edit/story-card/${id}`,
    answers: {
      GetScenario: () => ({ scenario }),
      UseAutoSaveStoryCard({ input: { shortId: _shortId, contentType: _contentType, ...storyCard } }) {
        return { updateStoryCard: { success: true, storyCard } }
      },
      ...answers,
    },
  })
  await wait(1000)
  return { ...app, saved: () => app.sent('UseAutoSaveStoryCard').map(({ input }) => input as object) }
}

const name = () => screen.getByLabelText('Enter a name.')
const entry = () => screen.getByLabelText('Value')

test('a new card comes to the service once somebody pauses, whole', async () => {
  const { saved } = await openCard('new')
  fireEvent.changeText(name(), 'Pe')
  await wait(400)
  fireEvent.changeText(name(), 'Pell')
  fireEvent.changeText(entry(), 'Plays the fiddle')
  await wait(400)
  expect(saved()).toEqual([])
  await wait(200)
  const whole = { type: 'character', title: 'Pell', value: 'Plays the fiddle', keys: '', shortId: 'inn' }
  expect(saved()).toMatchObject([whole])
  await press('Finish')
  expect(saved()).toHaveLength(1)
})

test('a card whose entry is written first still waits for its name', async () => {
  const { saved } = await openCard('new')
  fireEvent.changeText(entry(), 'Plays the fiddle')
  await wait(600)
  expect(saved()).toMatchObject([{ title: 'Untitled' }])
  expect(name().props.value).toBe('')
  expect(screen.getByText('New Story Card')).toBeVisible()
})

test('a refused save keeps the editor open with its text, and the next one sends it', async () => {
  const refuse = () => ({ updateStoryCard: { success: false, message: 'Too many cards' } })
  const app = await openCard('7', { UseAutoSaveStoryCard: refuse })
  fireEvent.changeText(entry(), 'Owns the inn')
  await press('Finish')
  expect(app.toast()?.title).toContain('Too many cards')
  expect(entry().props.value).toBe('Owns the inn')

  app.answers.UseAutoSaveStoryCard = () => ({ updateStoryCard: { success: true } })
  await press('Finish')
  expect(app.saved().at(-1)).toMatchObject({ value: 'Owns the inn' })
  expect(app.path()).toBe('/')
})

test('a refused Finish is not sent again by leaving', async () => {
  const refuse = () => ({ updateStoryCard: { success: false, message: 'Too many cards' } })
  const { saved, path } = await openCard('7', { UseAutoSaveStoryCard: refuse })
  fireEvent.changeText(entry(), 'Owns the inn')
  await press('Finish')
  await act(async () => router.replace('/'))
  await wait(5000)
  expect(path()).toBe('/')
  expect(saved()).toHaveLength(1)
})

test('a card that nobody has received is not told as saved', async () => {
  const lose = () => {
    throw new TypeError('Failed to fetch')
  }
  const { toast } = await openCard('7', { UseAutoSaveStoryCard: lose })
  fireEvent.changeText(entry(), 'Owns the inn')
  await press('More')
  await press('Finish and Start New Card')
  await wait(1100)
  expect(name().props.value).toBe('')
  expect(toast()?.title).toMatch(/only on this device/)
})

test('a story that was asked for before the save brings no old text back', async () => {
  const delays = [0, 3000]
  await openCard('7', {
    GetScenario: () => new Promise((answer) => setTimeout(() => answer({ scenario }), delays.shift())),
  })
  fireEvent.changeText(entry(), 'Owns the inn')
  await wait(600)
  fireEvent(entry(), 'blur')
  await wait(3000)
  expect(entry().props.value).toBe('Owns the inn')
})

test('the AI’s answer leaves alone what was typed since it was asked', async () => {
  const { answer, saved } = await openCard('7')
  await press('Generate New Name & Entry with AI')
  fireEvent.changeText(entry(), 'My own words')
  const storyCard = { ...maud, title: 'Odo', value: 'Written by the AI', keys: 'Odo' }
  await answer('GenerateStoryCard', { generateStoryCard: { success: true, storyCard } })
  await wait(600)
  expect(saved()).toMatchObject([{ title: 'Odo', keys: 'Odo', value: 'My own words' }])
  expect(name().props.value).toBe('Odo')
})

test('an answer for a card that the editor has left is dropped', async () => {
  const { answer, saved } = await openCard('7', {})
  await press('Generate New Entry with AI')
  await press('More')
  await press('Finish and Start New Card')
  await wait(1100)
  await answer('GenerateStoryCard', { generateStoryCard: { success: true, storyCard: maud } })
  await wait(600)
  expect(name().props.value).toBe('')
  expect(saved()).toEqual([])
})
