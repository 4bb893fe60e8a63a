/*
 * Mounts two hosted pages over a scripted web view and a deletion that the test ends by hand. The
 * shared storage must be cleared before the first page loads and after the last one closes, but
 * not in between.
 */
import { act, render } from '@testing-library/react-native'

import { openedPages } from '../testing/scriptedWebView'
import { HostedPage } from './HostedPage'

jest.mock('react-native-webview', () => jest.requireActual('../testing/scriptedWebView'))

/**
 * Holds the resolver of each deletion; its length counts how often clearing was asked for.
 */
const mockDeletions: (() => void)[] = []
jest.mock('expo', () => ({
  ...jest.requireActual('expo'),
  requireOptionalNativeModule: (name: string) =>
    name === 'WebStorage'
      ? { deleteAllData: () => new Promise<void>((resolve) => mockDeletions.push(resolve)) }
      : null,
}))

const page = <HostedPage address="http://localhost:8002/play" base="http://localhost:8002/" />

test('a page finds nothing that an earlier one has stored, and leaves nothing to a later one', async () => {
  const first = render(page)
  expect([openedPages.length, mockDeletions.length]).toEqual([0, 1])
  await act(async () => mockDeletions[0]())
  expect(openedPages).toHaveLength(1)

  const second = render(page)
  // Even without a deletion the page enters the storage asynchronously, so it needs this turn to
  // open.
  await act(async () => {})
  expect([openedPages.length, mockDeletions.length]).toEqual([2, 1])

  first.unmount()
  expect(mockDeletions).toHaveLength(1)
  second.unmount()
  expect(mockDeletions).toHaveLength(2)
})
