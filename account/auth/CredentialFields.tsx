import type { ComponentProps } from 'react'

import { Column, Input } from '../../kit'

type FieldProps = ComponentProps<typeof Input>

interface CredentialFieldsProps {
  emailField: FieldProps
  passwordField: FieldProps
}

/** Address and password, joined to one block. */
export function CredentialFields({ emailField, passwordField }: CredentialFieldsProps) {
  return (
    <Column>
      <Input
        kind="email"
        placeholder="EMAIL"
        aria-label="Email"
        borderBottomLeftRadius={0}
        borderBottomRightRadius={0}
        {...emailField}
      />
      <Input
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
