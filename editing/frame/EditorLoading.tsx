import { useLeavePage } from '../../foundation/paths/useLeavePage'
import { Center, LoadingFlame, PageTrouble } from '../../kit'

interface EditorLoadingProps {
  /** The story's kind. */
  kind: 'adventure' | 'scenario'
  isLoading: boolean
  /** The service knows no such story, or keeps it from this person. */
  isMissing?: boolean
  retry: () => void
  leave?: () => void
}

/** Takes the place of an editor whose story isn't there yet, or doesn't come. */
export function EditorLoading({ kind, isLoading, isMissing, retry, leave }: EditorLoadingProps) {
  const leavePage = useLeavePage()
  return (
    <Center flex={1}>
      {isLoading ? (
        <LoadingFlame />
      ) : (
        <PageTrouble
          title={`This ${kind} didn’t load`}
          reason={isMissing ? 'It may have been deleted, or isn’t yours to edit.' : undefined}
          retry={retry}
          leave={leave ?? leavePage}
        />
      )}
    </Center>
  )
}
