import { gql } from '@apollo/client'
import { useRouter } from 'expo-router'

import { once } from '../../foundation/graphql/once'
import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useAuthContext } from '../../foundation/identity/AuthContext'
import { isForgotten } from '../../foundation/identity/identityService'
import { Button, LoadingFlame, Modal, Text, TitledModal, useToastController } from '../../kit'

const DELETE_ACCOUNT: Operation<'DeleteAccount'> = gql`
  mutation DeleteAccount {
    deleteAccount {
      code
      success
      message
    }
  }
`

interface DeleteAccountModalProps {
  state: boolean
  setState: (open: boolean) => void
}

/** The last question before an account is gone for good. */
export function DeleteAccountModal({ state, setState }: DeleteAccountModalProps) {
  const router = useRouter()
  const toast = useToastController()
  const { firebaseUser, requestLogout } = useAuthContext()
  const [deleteAccount, isDeleting] = useServiceChange(DELETE_ACCOUNT)
  const close = () => setState(false)

  async function confirm() {
    const { outcome } = await deleteAccount(once({}), { failure: 'Error deleting account' })
    if (outcome !== 'accepted') {
      const isDeleted = outcome === 'lost' && firebaseUser && (await isForgotten(firebaseUser))
      if (!isDeleted) return
      toast.show('Your account is deleted')
    }
    close()
    router.dismissTo('/')
    await requestLogout()
  }

  return (
    <TitledModal title="Are you sure?" open={state} setOpen={setState}>
      <Modal.Content>
        <Text textAlign="center">
          Once you delete your account, any content associated with this account will be unrecoverable.
        </Text>
      </Modal.Content>
      <Modal.Footer justifyContent="center">
        {isDeleting ? (
          <LoadingFlame />
        ) : (
          <>
            <Button flex={1} onPress={confirm}>
              <Button.Text color="$redL1">Delete</Button.Text>
            </Button>
            <Button flex={1} theme="primary" onPress={close}>
              <Button.Text>Cancel</Button.Text>
            </Button>
          </>
        )}
      </Modal.Footer>
    </TitledModal>
  )
}
