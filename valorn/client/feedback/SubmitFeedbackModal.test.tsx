import { fireEvent, screen as app } from '@testing-library/react-native'
import { setStringAsync } from 'expo-clipboard'

import { press } from '../../../foundation/testing/renderScreen'
import { newGame } from '../../engine/testing/newGame'
import { renderInGame } from '../testing/renderInGame'
import { SubmitFeedbackModal } from './SubmitFeedbackModal'

jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn() }))

test('a rating goes out with its reason, and comes back as an id to quote', async () => {
  const gameState = newGame()
  const sent = jest.fn()
  let success = false
  const screen = await renderInGame(
    <SubmitFeedbackModal
      state={{ feedbackType: 'bad', gameState, getPreviousState: () => undefined }}
      setState={() => {}}
    />,
    {
      answers: {
        ValornSubmitFeedback: (variables) => {
          sent(variables)
          return { valornSubmitFeedback: { success, message: null } }
        },
      },
    },
  )
  fireEvent.changeText(app.getByLabelText('Feedback reason'), 'Too many ferries')
  await press('Submit feedback')
  expect(screen.toast()?.title).toBe('Failed to submit feedback. Please try again.')
  expect(app.queryByLabelText('Feedback ID')).toBeNull()

  success = true
  await press('Submit feedback')
  expect(app.getByText('Feedback Submitted')).toBeTruthy()
  const uuid = app.getByLabelText('Feedback ID').props.value
  expect(uuid).toMatch(/^[0-9A-F]{8}$/)
  expect(sent).toHaveBeenLastCalledWith({
    newGameState: gameState,
    oldGameState: null,
    feedback: { rating: 'bad', systemType: '', reason: 'Too many ferries', failureType: '', uuid },
    skipRetryLink: true,
  })
  await press('Copy feedback ID to clipboard')
  expect(setStringAsync).toHaveBeenCalledWith(uuid)
})
