import { fireEvent, screen } from '@testing-library/react-native'
import { TextInput } from 'react-native'

import { renderWithKit } from '../testing/renderWithKit'
import { Input } from './Input'
import { useFieldOrder } from './useFieldOrder'

test('the return key leads from field to field, and submits at the last', () => {
  const submit = jest.fn()
  const focus = jest.spyOn(TextInput.prototype as TextInput, 'focus')
  function Form() {
    const [email, password] = useFieldOrder(2, submit)
    return (
      <>
        <Input {...email} kind="email" aria-label="Email" />
        <Input {...password} kind="password" aria-label="Password" />
      </>
    )
  }
  renderWithKit(<Form />)
  const press = (field: string) => fireEvent(screen.getByLabelText(field), 'submitEditing')

  press('Email')
  expect(focus.mock.contexts).toMatchObject([{ props: { 'aria-label': 'Password' } }])
  expect(submit).not.toHaveBeenCalled()
  press('Password')
  expect(submit).toHaveBeenCalledTimes(1)

  expect(screen.getByLabelText('Email').props).toMatchObject({ inputMode: 'email', autoComplete: 'email' })
  expect(screen.getByLabelText('Password').props).toMatchObject({ secureTextEntry: true })
})
