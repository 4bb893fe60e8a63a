/*
 * Checks how the chosen text size shows in the settings and in the width of the story column. The
 * slider tests render FontSizeRange and look at its labels, the saved setting and the reported
 * event; the width tests render a probe around useOutputWidth. Sizes are given by name and
 * compared by their place in the size list.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import type { TextStyle } from 'react-native'

import { styleOf } from '../../kit/testing/renderWithKit'
import { FontSizeRange } from './FontSizeRange'
import { renderPlayedStory, settle } from './renderPlayedStory'
import { useOutputWidth } from './useOutputWidth'

const BRIGHT = '#FFFFFF'
/**
 * Gives the positions of the bright labels, not the labels: [3] means that only the fourth is
 * bright, which is 'big'.
 */
const brightLabels = () =>
  screen
    .getAllByText('Aa', { includeHiddenElements: true })
    .flatMap((label, step) => ((styleOf(label) as TextStyle).color === BRIGHT ? [step] : []))

// No size counts as 'default', place 0. An unknown name has place -1, so no label is bright.
test.each([
  [undefined, [0]],
  ['big', [3]],
  ['gigantic', []],
])('with the size %s the labels %j are bright', async (accessibleTextSize, labels) => {
  await renderPlayedStory(<FontSizeRange />, { settings: { accessibleTextSize } })
  expect(brightLabels()).toEqual(labels)
})

test('the size that a moving slider stops at is saved and reported once, and a refusal is told', async () => {
  const { sent, answer, toast } = await renderPlayedStory(<FontSizeRange />)
  const move = (step: number) => fireEvent(screen.getByLabelText('Text size'), 'valueChange', [step])
  // Three moves in a row, then 249 ms: still too early to save. Ten more milliseconds bring one
  // save, with the last step, 3, as 'big'.
  await settle(() => [1, 2, 3].forEach(move), 249)
  expect(sent('useSettingsSaveSettings')).toEqual([])
  await settle(() => {}, 10)
  expect(sent('useSettingsSaveSettings')).toEqual([{ settings: { accessibleTextSize: 'big' } }])
  expect(sent('EventHookSendEventNative')).toMatchObject([
    { input: { eventName: 'slider_changed', eventVariation: 'adventurePlay_settings_accessibleTextSize' } },
  ])
  jest.spyOn(console, 'warn').mockReturnValue()
  await answer('useSettingsSaveSettings', { saveSettings: { success: false, message: 'Too big' } })
  expect(toast()?.title).toBe('Error saving settings: Too big')
})

// The size sets a column width and the window caps it: 'huge' gets 1500 of 2000, but only 390 of
// 390. An unknown name gets the 900 of the default.
test.each([
  [1000, 'big', 1000],
  [1000, 'larger', 996],
  [1000, undefined, 900],
  [1000, 'gigantic', 900],
  [2000, 'huge', 1500],
  [390, 'huge', 390],
])('in a window %i wide, text in the size %s gets %i', async (width, accessibleTextSize, column) => {
  const seen: number[] = []
  function Probe() {
    seen.push(useOutputWidth())
    return null
  }
  await renderPlayedStory(<Probe />, { width, settings: { accessibleTextSize } })
  expect(seen.at(-1)).toBe(column)
})
