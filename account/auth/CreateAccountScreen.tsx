import { useMedia } from '../../kit'
import { AccountCard } from './AccountCard'
import { CreateAccount } from './CreateAccount'

export function CreateAccountScreen() {
  const { isMobile } = useMedia()
  return (
    <AccountCard size={isMobile ? '$tablet' : '$mobile'}>
      <CreateAccount />
    </AccountCard>
  )
}
