import { act } from '@testing-library/react-native'
import { router } from 'expo-router'

import { useAudioManager, AudioManagerProvider } from './AudioManagerProvider'
import { press, renderScreen, wait } from '../../../../foundation/testing/renderScreen'
import { DialogModal } from '../../../../foundation/modals/DialogModal'
import { Button } from '../../../../kit'
import { failures, opened } from '../testing/fakeTracks'

jest.mock('../openTrack', () => jest.requireActual('../testing/fakeTracks'))

beforeEach(() => {
  jest.useFakeTimers()
  opened.length = failures.length = 0
})

function Story() {
  const narration = useAudioManager()
  const { getAudioForText, adjustVolume, adjustMasterVolume, setVolume } = narration
  return (
    <>
      {['first', 'second', 'third'].map((text) => (
        <Button key={text} aria-label={text} onPress={() => getAudioForText(text)} />
      ))}
      <Button aria-label="half" onPress={() => adjustMasterVolume(0.5)} />
      <Button aria-label="quiet" onPress={() => adjustVolume(0.2)} />
      <Button aria-label="later" onPress={() => setVolume(0.6)} />
    </>
  )
}

async function listen(variation = 'true') {
  const flag = { id: 'f', flagName: 'valorn_tts', variationName: variation }
  return renderScreen(
    <AudioManagerProvider>
      <Story />
      <DialogModal />
    </AudioManagerProvider>,
    {
      path: '/valorn',
      answers: {
        GetFlagVariations: () => ({ flagVariations: { success: true, message: '', flagVariations: [flag] } }),
        AudioManagerTextToSpeech: ({ text }) => ({
          textToSpeech: { success: true, message: '', audio: btoa(String(text)) },
        }),
      },
    },
  )
}

const end = (clip: number) => act(async () => opened[clip].finish())

const clips = () =>
  opened.map(({ address, state, volume }) => `${atob(address.split(',')[1])} ${state} ${volume.toFixed(1)}`)

test('passages are read one after another, as loud as the listener wants', async () => {
  await listen()
  await press('first')
  await press('second')
  expect(clips()).toEqual(['first playing 0.8', 'second new 0.8'])
  await press('half')
  await press('later')
  expect(clips()[0]).toBe('first playing 0.4')
  await end(0)
  expect(clips()).toEqual(['first released 0.4', 'second playing 0.3'])
  await end(1)
  await press('third')
  await press('quiet')
  expect(clips()[2]).toBe('third playing 0.1')
})

test.each([['Cancel'], ['Close Dialog']])(
  'a clip that the browser refuses is dropped by "%s", alone',
  async (answer) => {
    await listen()
    failures.push(new Error('Not yet'))
    await press('first')
    await press('second')
    expect(clips()).toEqual(['first new 0.8', 'second new 0.8'])
    await press(answer)
    expect(clips()).toEqual(['first released 0.8', 'second playing 0.8'])
  },
)

test('a clip that the browser refuses is tried again once', async () => {
  await listen()
  failures.push(new Error('Not yet'), new Error('Never'))
  await press('first')
  await press('OK')
  expect(clips()).toEqual(['first new 0.8'])
  await press('OK')
  expect(clips()).toEqual(['first released 0.8'])
})

test('leaving the mode silences what is read, and what arrives late', async () => {
  const { answers, answer } = await listen()
  await press('first')
  delete answers.AudioManagerTextToSpeech
  await press('second')
  act(() => router.push('/discover'))
  await wait()
  await answer('AudioManagerTextToSpeech', { textToSpeech: { success: true, audio: btoa('second') } })
  expect(clips()).toEqual(['first released 0.8', 'second released 1.0'])
})

test('nothing is read where narration is off', async () => {
  const { sent } = await listen('false')
  await press('first')
  expect(sent('AudioManagerTextToSpeech')).toEqual([])
})
