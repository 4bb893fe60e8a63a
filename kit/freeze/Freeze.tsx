import { useIsFocused } from 'expo-router'
import { Suspense, use, useState, type ReactNode } from 'react'

interface FreezeProps {
  /** Stops the children from updating and shows their last contents. */
  freeze: boolean
  children: ReactNode
  placeholder?: ReactNode
}

/** While frozen, the screen shows the contents as they were, and no update reaches the live ones. */
export function FreezeToLastContents({ freeze, children, placeholder }: FreezeProps) {
  const [lastContents, setLastContents] = useState<ReactNode>(null)
  if (!freeze && lastContents !== children) setLastContents(children)

  return (
    <Suspense fallback={placeholder ?? lastContents}>
      <Contents freeze={freeze}>{children}</Contents>
    </Suspense>
  )
}

/** Frozen while another screen has the focus. */
export function FreezeWhenPageNotFocused(props: Omit<FreezeProps, 'freeze'> & Partial<FreezeProps>) {
  const isFocused = useIsFocused()
  return <FreezeToLastContents freeze={!isFocused} {...props} />
}

const never = new Promise<never>(() => {})

function Contents({ freeze, children }: FreezeProps) {
  if (freeze) use(never)
  return children
}
