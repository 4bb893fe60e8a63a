import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { createContext, useContext, useEffect, useMemo, useState, type ReactNode } from 'react'

import { useFlag } from '../../../../foundation/flags/useFlag'
import { timeLimits } from '../../../../foundation/graphql/lostRequests'
import { once } from '../../../../foundation/graphql/once'
import type { Operation } from '../../../../foundation/graphql/operations'
import { usePath } from '../../../../foundation/paths/usePath'
import { useEvent } from '../../../../kit'
import { Narrator, type Narration } from './Narrator'
import { stringToAudio } from './stringToAudio'

const TEXT_TO_SPEECH: Operation<'AudioManagerTextToSpeech'> = gql`
  mutation AudioManagerTextToSpeech($text: String!) {
    textToSpeech(text: $text) {
      success
      message
      audio
    }
  }
`

type Operations = Pick<
  Narrator,
  'addAudio' | 'playAudio' | 'setVolume' | 'adjustVolume' | 'adjustMasterVolume'
>

interface NarrationContext extends Narration, Operations {
  /** Has the text read aloud, after whatever is being read. */
  getAudioForText: (text: string) => Promise<void>
}

const initial: Narration = { playing: false, volume: 0.5 }

const AudioManagerContext = createContext<NarrationContext>({
  ...initial,
  async getAudioForText() {},
  addAudio() {},
  playAudio() {},
  setVolume() {},
  adjustVolume() {},
  adjustMasterVolume() {},
})

/** Reads the story aloud for as long as it is mounted. */
export function AudioManagerProvider({ children }: { children: ReactNode }) {
  const client = useApolloClient()
  const { getFlagVariation } = useFlag()
  const [narration, setNarration] = useState(initial)
  const [narrator] = useState(
    () => new Narrator((change) => setNarration((current) => ({ ...current, ...change }))),
  )

  // The story may still lie below a page outside the mode.
  const isInMode = usePath().includes('valorn')
  useEffect(() => {
    if (!isInMode) return
    narrator.begin()
    return () => narrator.end()
  }, [narrator, isInMode])

  const isOn = () => getFlagVariation('valorn_tts') === 'true'

  const getAudioForText = useEvent(async (text: string) => {
    if (!isOn()) return
    try {
      const { data } = await client.mutate({
        mutation: TEXT_TO_SPEECH,
        variables: once({ text }),
        fetchPolicy: 'no-cache',
        context: { timeLimit: timeLimits.work },
      })
      const clip = stringToAudio(data?.textToSpeech.audio)
      if (clip) narrator.addAudio(clip)
    } catch (error) {
      console.error('Error:', error)
    }
  })
  const addAudio = useEvent<Operations['addAudio']>((clip) => {
    if (isOn()) narrator.addAudio(clip)
  })
  const playAudio = useEvent<Operations['playAudio']>((clip, restart) => {
    if (isOn()) narrator.playAudio(clip, restart)
  })

  const value = useMemo(() => {
    const { setVolume, adjustVolume, adjustMasterVolume } = narrator
    return {
      ...narration,
      getAudioForText,
      addAudio,
      playAudio,
      setVolume,
      adjustVolume,
      adjustMasterVolume,
    }
  }, [narration, narrator, getAudioForText, addAudio, playAudio])

  return <AudioManagerContext value={value}>{children}</AudioManagerContext>
}

AudioManagerProvider.displayName = 'AudioManagerProvider'

/** The voice that reads the story. */
export const useAudioManager = () => useContext(AudioManagerContext)
