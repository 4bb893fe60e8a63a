import { useLeavePage } from '../../foundation/paths/useLeavePage'
import { Center, LoadingFlame, PageTrouble } from '../../kit'

interface EditorLoadingProps {
  /** The story's kind. */
  kind: 'adventure' | 'scenario'
  isLoading: boolean
  retry: () => void
  leave?: () => void
}

/** Takes the place of an editor whose story isn't there yet, or doesn't come. */
export function EditorLoading({ kind, isLoading, retry, leave }: EditorLoadingProps) {
  const leavePage = useLeavePage()
  return (
    <Center flex={1}>
      {isLoading ? (
        <LoadingFlame />
      ) : (
        <PageTrouble title={`This ${kind} didn’t load`} retry={retry} leave={leave ?? leavePage} />
      )}
    </Center>
  )
}
