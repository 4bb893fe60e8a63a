import { fireEvent, screen } from '@testing-library/react-native'

import { press, renderScreen } from '../../foundation/testing/renderScreen'
import { useToastStore } from '../../kit/toasts/toastStore'
import { ProfileEditScreen } from '../ProfileEditScreen'

beforeEach(() => jest.useFakeTimers())

const field = (label: string) => screen.getByLabelText(label)

test('what is typed while the rest is being saved stays to be saved', async () => {
  const { sent, answer, path } = await renderScreen(<ProfileEditScreen />, { path: '/profile/edit' })
  fireEvent.changeText(field('Bio'), 'Endings')
  await press('Save')
  fireEvent.changeText(field('Bio'), 'Endings, mostly unhappy.')
  await answer('UpdateProfile', { updateProfile: { success: true } })
  expect(path()).toBe('/profile/edit')
  expect(field('Bio').props.value).toBe('Endings, mostly unhappy.')
  await press('Save')
  expect(sent('UpdateProfile')).toHaveLength(2)
  await answer('UpdateProfile', { updateProfile: { success: true } })
  expect(path()).toBe('/')
})

test('a refused name stays to be changed; a saved bio lets the name follow its record again', async () => {
  const user = {
    username: 'mira',
    profile: { id: 'page', title: 'mira', description: 'Endings.', thumbImageUrl: null },
  }
  const { sent, answer, path, answers } = await renderScreen(<ProfileEditScreen />, {
    path: '/profile/edit',
    person: user as object,
  })
  fireEvent.changeText(field('Username'), 'ines')
  await press('Save')
  expect(sent('UpdateProfile')).toEqual([{ input: { username: 'ines', bio: 'Endings.' } }])
  // Until it is answered, another press does nothing.
  await press('Save')
  await answer('UpdateProfile', { updateProfile: { success: false, message: 'That username is taken' } })
  expect(useToastStore.getState().current?.title).toBe('That username is taken')
  expect(path()).toBe('/profile/edit')
  expect(field('Username').props.value).toBe('ines')

  const renamed = { ...user, username: 'mira2' }
  answers.UserContextGetUser = () => ({ user: { id: 'user', ...renamed } })
  fireEvent.changeText(field('Username'), 'mira2')
  await press('Save')
  expect(sent('UpdateProfile')).toHaveLength(2)
  await answer('UpdateProfile', {
    updateProfile: { success: true, profile: { ...user.profile, title: 'mira2' } },
  })
  expect(path()).toBe('/')
})

test('a new name leaves the bio that another device has written meanwhile', async () => {
  const profile = { id: 'page', title: 'mira', description: 'Endings.', thumbImageUrl: null }
  const { sent, answers } = await renderScreen(<ProfileEditScreen />, {
    path: '/profile/edit',
    person: { username: 'mira', profile } as object,
  })
  const elsewhere = { id: 'user', username: 'mira', profile: { ...profile, description: 'Beginnings.' } }
  answers.UserContextGetUser = () => ({ user: elsewhere })
  fireEvent.changeText(field('Username'), 'ines')
  await press('Save')
  expect(sent('UpdateProfile')).toEqual([{ input: { username: 'ines', bio: 'Beginnings.' } }])
})
