import { Suspense, useState, type ReactNode } from 'react'

import { usePath } from '../../../../foundation/paths/usePath'
import { Musician } from '../../laterMode'
import { MusicContext, silence } from './useAudioManager'

/** Gives the mode its background music. Other pages are silent, and don't load what plays it. */
export function AudioManagerProvider({ children }: { children: ReactNode }) {
  const isInMode = usePath().includes('valorn')
  const [music, setMusic] = useState(silence)

  return (
    <MusicContext value={isInMode ? music : silence}>
      {children}
      {isInMode && (
        <Suspense fallback={null}>
          <Musician onChange={setMusic} />
        </Suspense>
      )}
    </MusicContext>
  )
}
