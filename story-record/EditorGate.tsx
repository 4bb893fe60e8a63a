import { useIsFocused, useRouter } from 'expo-router'
import type { Href } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import type { ReactNode } from 'react'

import { useLastShown } from '../foundation/modals/useLastShown'
import { useLeavePage } from '../foundation/paths/useLeavePage'
import { useReleaseContext } from '../foundation/release/ReleaseContext'
import { Center, LoadingFlame, PageTrouble } from '../kit'

interface EditorGateProps<Story> {
  kind: 'adventure' | 'scenario'
  /** Null when the service knows no such story, or keeps it from this person. */
  story: Story | null | undefined
  isLoading: boolean
  /** Asks for the story again. */
  reload: () => Promise<unknown>
  /** The editor that this story has in place of this one. */
  otherEditor?: Href
  leave?: () => void
  children: (story: Story) => ReactNode
}

/** Lets in whoever may edit a story, once it is there. */
export function EditorGate<Story extends { isOwner: boolean }>({
  kind,
  story,
  isLoading,
  reload,
  otherEditor,
  leave,
  children,
}: EditorGateProps<Story>) {
  const leavePage = useLeavePage()
  const { releaseChannel } = useReleaseContext()
  const isOthers = Boolean(story && !story.isOwner && releaseChannel !== 'internal')
  const isElsewhere = useReplacement(isOthers ? '/' : otherEditor)

  // Whoever cancels a story leaves its editor, which keeps its look until it is out of sight.
  const isFocused = useIsFocused()
  const lastSeen = useLastShown(story ?? null)
  const shown = story ?? (isFocused ? null : lastSeen)

  if (shown && !isElsewhere) return children(shown)
  return (
    <Center flex={1} minHeight={400}>
      {isLoading || isElsewhere ? (
        <LoadingFlame />
      ) : (
        <PageTrouble
          title={`This ${kind} didn’t load`}
          reason={story === null ? 'It may have been deleted, or isn’t yours to edit.' : undefined}
          retry={() => void reload().catch((error) => console.warn('Loading a story to edit failed:', error))}
          leave={leave ?? leavePage}
        />
      )}
    </Center>
  )
}

/** Puts another page in the place of this one, once there is a path to it. Tells whether there is. */
function useReplacement(path?: Href) {
  const router = useRouter()
  const open = useEffectEvent(() => path && router.replace(path))
  const isElsewhere = path !== undefined
  useEffect(() => {
    if (isElsewhere) open()
  }, [isElsewhere])
  return isElsewhere
}
