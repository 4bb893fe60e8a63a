import type { ComponentProps } from 'react'

import { Column } from '../../kit'
import { AccountInput } from './AccountInput'

type FieldProps = ComponentProps<typeof AccountInput>

interface CredentialFieldsProps {
  emailField: FieldProps
  passwordField: FieldProps
}

/** Address and password, joined to one block. */
export function CredentialFields({ emailField, passwordField }: CredentialFieldsProps) {
  return (
    <Column>
      <AccountInput
        kind="email"
        placeholder="EMAIL"
        aria-label="Email"
        borderBottomLeftRadius={0}
        borderBottomRightRadius={0}
        {...emailField}
      />
      <AccountInput
        placeholder="PASSWORD"
        aria-label="Password"
        borderTopLeftRadius={0}
        borderTopRightRadius={0}
        marginTop={-1}
        {...passwordField}
      />
    </Column>
  )
}
