import { useMedia } from '../../kit'
import { CreateAccount } from './CreateAccount'

export function CreateAccountScreen() {
  const { isMobile } = useMedia()
  return <CreateAccount size={isMobile ? '$tablet' : '$mobile'} />
}
