import { loadAsync, useFonts } from 'expo-font'
import { DarkTheme, ThemeProvider } from 'expo-router'
import { Suspense, useEffect, useState } from 'react'
import type { ReactNode } from 'react'
import { Platform } from 'react-native'

import { useLoadingContext, withLoadingContextProvider } from '../../app/src/provider/loading/LoadingContext'
import { laterPiece } from '../../kit/loading/laterPiece'
import { useKeptRoot } from '../platform/keepRoot'
import { lockToPortrait } from '../platform/lockToPortrait'
import { paintSystemBars } from '../platform/paintSystemBars'
import { deviceType } from '../platform/platform'
import { ErrorBoundary } from '../release/ErrorBoundary'
import { RootStack } from './RootStack'
import { WarmUp } from './WarmUp'

/** The providers bring most of the app's code, and running it takes a while. */
const { load: loadProviders, component } = laterPiece(
  // eslint-disable-next-line @typescript-eslint/no-require-imports -- `import()` would fetch them apart from the rest.
  async () => require('./Providers') as typeof import('./Providers'),
)
const Providers = component('Providers')

const sans = require('../../assets/fonts/IBMPlexSans-Medium.ttf')
const mono = require('../../assets/fonts/IBMPlexMono-Medium.ttf')

const faces = {
  IBMPlexSans: sans,
  IBMPlexSerif: require('../../assets/fonts/IBMPlexSerif-Medium.ttf'),
  IBMPlexSerifGameplay: require('../../assets/fonts/IBMPlexSerif-Regular.ttf'),
  AmbrelIcons: require('../../assets/fonts/AmbrelIcons-Regular.ttf'),
  // A browser draws the medium weight bolder by itself.
  ...(Platform.OS !== 'web' && { IBMPlexSansBold: require('../../assets/fonts/IBMPlexSans-Bold.ttf') }),
}

/** Only stories are set in these, so the start doesn't wait for them. */
const storyFaces = { IBMPlexSansGameplay: sans, IBMPlexMono: mono, IBMPlexMonoGameplay: mono }

function LayoutImpl() {
  const { setLoadingMounted } = useLoadingContext()
  const [areFacesLoaded, faceError] = useFonts(faces)
  const [hasBackgroundFailed, setHasBackgroundFailed] = useState(false)
  const [areProvidersLoaded, setAreProvidersLoaded] = useState(false)

  useKeptRoot()

  useEffect(() => setLoadingMounted(false), [setLoadingMounted])

  useEffect(() => {
    // Where that fails, drawing them tells why.
    const draw = () => setAreProvidersLoaded(true)
    // Beside the fonts, but not before the splash has been painted.
    const timer = requestAnimationFrame(() => setTimeout(() => loadProviders().then(draw, draw)))
    return () => cancelAnimationFrame(timer)
  }, [])

  useEffect(() => {
    paintSystemBars().catch(() => setHasBackgroundFailed(true))
  })

  useEffect(() => {
    if (deviceType === 'phone') lockToPortrait().catch((error) => console.warn('The screen may turn:', error))
    loadAsync(storyFaces).catch((error) => console.warn('Stories are set in another typeface:', error))
  }, [])

  // The stack keeps its routes while a gate below it is closed, so a page asked for meanwhile opens afterwards.
  // React would hold back for 300 ms what is drawn before its code is there.
  const isReady = areProvidersLoaded && (areFacesLoaded || faceError !== null || hasBackgroundFailed)
  const gates = ({ children }: { children: ReactNode }) => (
    <ErrorBoundary>
      <Suspense fallback={<WarmUp />}>{isReady ? <Providers>{children}</Providers> : <WarmUp />}</Suspense>
    </ErrorBoundary>
  )
  return (
    <ThemeProvider value={DarkTheme}>
      <RootStack layout={gates} />
    </ThemeProvider>
  )
}

export const RootLayout = withLoadingContextProvider(LayoutImpl)
