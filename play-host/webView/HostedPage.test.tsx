/*
 * Checks on both systems what the hosted page tells its screen, using a scripted web view that
 * sends the callbacks in each system's own order. `openPage` collects loads and addresses in one
 * list, so the tests can compare their order as well as their number.
 */
import { act, render } from '@testing-library/react-native'
import { createRef } from 'react'
import { Linking, Platform } from 'react-native'

import { latestPage } from '../testing/scriptedWebView'
import { HostedPage } from './HostedPage'
import type { HostedPageHandle } from './hostedPageProps'

jest.mock('react-native-webview', () => jest.requireActual('../testing/scriptedWebView'))

/**
 * The slash at the end counts: addresses are compared by prefix, and without it a longer host name
 * could match.
 */
const base = 'https://play.quillmere.test/'
const home = `${base}home`
const elsewhere = 'https://elsewhere.test/'

/** Sends every page back that isn't the web app's, as the screens do. */
function openPage(system: 'ios' | 'android') {
  // Set before the render, because the component and the scripted view both read the system as
  // they go.
  jest.replaceProperty(Platform, 'OS', system)
  const events: string[] = []
  const handle = createRef<HostedPageHandle>()
  render(
    <HostedPage
      ref={handle}
      address={home}
      base={base}
      onLoad={() => events.push('loaded')}
      onLoadEnd={() => events.push('ended')}
      onAddressChange={(address) => {
        events.push(address)
        if (!address.startsWith(base)) handle.current!.goBack()
      }}
    />,
  )
  // The handle is rebuilt only when `base` changes, so `runScript` may be taken out of it here.
  return { events, page: latestPage(), runScript: handle.current!.runScript }
}

// Also puts back the replaced `Platform.OS`.
afterEach(() => jest.restoreAllMocks())

describe.each(['ios', 'android'] as const)('on %s', (system) => {
  test('only a load counts as one, and each address is told once', async () => {
    const { events, page } = openPage(system)
    await page.load()
    await page.goTo(`${base}discover`)
    await page.goTo(`${base}search`)
    await act(async () => page.goBack())
    await page.followLink(`${base}settings`)
    // The first load tells no address, since `home` is already the one shown. The next three
    // steps, including the one back to `discover`, load nothing and give an address alone. Only
    // the link to `settings` gives an address and a load.
    expect(events).toEqual([
      ...['loaded', 'ended'],
      `${base}discover`,
      `${base}search`,
      `${base}discover`,
      ...[`${base}settings`, 'loaded', 'ended'],
    ])
  })

  test('a page that gave way to another site comes back', async () => {
    const { events, page } = openPage(system)
    await page.load()
    await page.followLink(elsewhere)
    // The step back must start from the other site. On iOS, going back at the start of the load
    // would find only `home` in the history and do nothing.
    expect(page.history).toEqual([home])
    expect(events.filter((event) => event.startsWith('https'))).toEqual([elsewhere, home])
  })

  test('no other site gets a script, even before the client has heard of it', async () => {
    const { page, runScript } = openPage(system)
    await page.load()
    // Changes the history without a callback, so the client still believes it is at `home` and
    // injects the script. The origin check inside the script is what stops it.
    page.history.push(elsewhere)
    runScript('localStorage.setItem("token", "1")')
    expect(page.storage.size).toBe(0)
    page.history.pop()
    runScript('localStorage.setItem("token", "1")')
    expect(page.storage.get('token')).toBe('1')
  })
})

test('on iOS the client opens new windows outside, or they would take the place of the page', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
  const { page } = openPage('ios')
  await page.openWindow(elsewhere)
  expect(openURL).toHaveBeenCalledWith(elsewhere)
  // Without a handler for new windows the scripted view would follow the link, and the history
  // would hold two entries.
  expect(page.history).toEqual([home])
})
