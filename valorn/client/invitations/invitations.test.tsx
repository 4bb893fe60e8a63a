import { fireEvent, screen as app } from '@testing-library/react-native'

import { renderInGame } from '../testing/renderInGame'
import { InviteToPartyModal } from './InviteToPartyModal'
import { JoinPartyModal } from './JoinPartyModal'

jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn() }))

test('the party’s code is there to be passed on', async () => {
  await renderInGame(<InviteToPartyModal code="c0ffee00" open setOpen={() => {}} />)
  expect(app.getByLabelText('Invitation code').props.value).toBe('c0ffee00')
  expect(app.getByLabelText('Copy invitation code to clipboard')).toBeTruthy()
})

test('a party can be joined once its code is complete', async () => {
  await renderInGame(<JoinPartyModal open setOpen={() => {}} />)
  const field = app.getByLabelText('Enter invite code')
  fireEvent.changeText(field, 'c0ffee0')
  expect(app.queryByLabelText('Join party')).toBeNull()
  fireEvent.changeText(field, 'c0ffee00')
  expect(app.getByLabelText('Join party')).toBeTruthy()
})
