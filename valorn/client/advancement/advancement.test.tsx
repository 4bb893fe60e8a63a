import { act, fireEvent, screen as app } from '@testing-library/react-native'

import { press, renderScreen, wait } from '../../../foundation/testing/renderScreen'
import { newCharacter, newGame } from '../../engine/testing/newGame'
import { renderInGame } from '../testing/renderInGame'
import { AchievementModal } from './AchievementModal'
import { AdvanceClassModal } from './AdvanceClassModal'

test('a class is designed, chosen and taken on', async () => {
  const onClose = jest.fn()
  const ranger = {
    name: 'ranger',
    tier: 'Apprentice',
    description: 'Sees further.',
    skillBonuses: { stealth: 7, tracking: 3 },
  }
  const screen = await renderInGame(<AdvanceClassModal open onClose={onClose} />, {
    game: newGame({ players: { Mira: newCharacter({ characterLevel: 10, classAdvancementOptions: [] }) } }),
  })
  // The AI fails to design any.
  await press('Get class options')
  expect(screen.toast()?.title).toBe("The class options couldn't be written")
  screen.ai.rescript({ generateClassOptions: { classOptions: [ranger] } })
  await press('Get class options')
  await press('New class selection')
  await act(async () => fireEvent.press(app.getByText('ranger', { includeHiddenElements: true })))
  await wait()
  expect(app.getByText('Stealth: +7, Tracking: +3')).toBeTruthy()
  await press('Upgrade to ranger class')
  expect(onClose).toHaveBeenCalled()
  expect(screen.saves.get(1)?.players.Mira).toMatchObject({
    class: { name: 'ranger' },
    skills: { stealth: { level: 12 }, tracking: { level: 3 } },
  })
})

test('achievements are earned or still to be earned', async () => {
  const achievement = (name: string, count: number) => ({ id: name, name, description: null, count })
  const getAchievements = [
    achievement('talk of a town', 2),
    achievement('first steps', 1),
    achievement('rich', 0),
  ]
  await renderScreen(<AchievementModal state={{}} setState={() => {}} />, {
    answers: { GetAchievements: () => ({ getAchievements }) },
  })
  expect(app.getByText('Achievements  (2 / 3)')).toBeTruthy()
  expect(app.getByText('Talk of a Town')).toBeTruthy()
  expect(app.getAllByLabelText('Achieved')).toHaveLength(2)
  await press('Unearned')
  expect(app.getByText('Rich')).toBeTruthy()
  expect(app.queryByLabelText('Achieved')).toBeNull()
})
