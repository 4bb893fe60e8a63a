/*
 * Fills the screen with a bar of placeholder shapes and, below it, either a quiet logo or a notice
 * of trouble with buttons. Whether the caller can retry decides between the two, and timers
 * started at mount decide when the notice and its later buttons appear. The window's width picks
 * the narrow or the wide layout, and the release context adds a way back to production on other
 * channels.
 */
import { useEffect, useState } from 'react'
import { Image, Linking, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { growsLittle } from '../../kit/text/growth'
import { config } from '../config/config'
import { useReleaseContext } from '../release/ReleaseContext'
import { ConnectingButton, Ghost } from './ConnectingButton'
import { FakeButton, FakeCircle, FakeLabel } from './FakeSkeleton'

/**
 * `onRetry` chooses between the two faces of the screen; the other three props have an effect only
 * beside it.
 */
export interface ConnectingProps {
  /** Offers RETRY and, after a few seconds, says that there is trouble. */
  onRetry?: () => void
  /** For an anonymous identity that can't be got back: offers to start over with a new account. */
  onStartOver?: () => void
  statusText?: string
  errorText?: string
}

/** Holds the place of the app while a gate is closed. Drawn without the kit, whose theme isn't there yet. */
export function Connecting({ onRetry, onStartOver, statusText, errorText }: ConnectingProps) {
  // A width of 687 is narrow, 688 is wide. The hook renders again when the window changes, so
  // turning the device can switch the layout.
  const isNarrow = useWindowDimensions().width < 688
  // Both clocks run from mount, not one after the other, and whether or not `onRetry` is there. If
  // it arrives after 5 s, the notice shows at once and RETRY 2 s later.
  const isInTrouble = useElapsed(3000)
  // Nothing sets this back, so RETRY stays on offer after a press for as long as the screen is
  // mounted.
  const canRetry = useElapsed(7000)
  const { releaseChannel, selectDeployment } = useReleaseContext()

  // With `onRetry` the middle stays empty for the first 3 s, so a short wait passes without a
  // word. Support and the way back to production come with the notice; RETRY and starting over
  // wait for 7 s. The `!!` keeps an empty text from reaching the `View` as a bare string, which
  // React Native doesn't allow outside `Text`.
  return (
    <SafeAreaView edges={['top', 'bottom']} style={styles.screen}>
      <TopBar isNarrow={isNarrow} />
      <View style={styles.middle}>
        {!onRetry && (
          <View style={styles.quiet}>
            <Image source={require('../../assets/mark.png')} style={styles.mark} alt="Quillmere Logo" />
            <Text {...growsLittle} style={styles.connecting}>
              Connecting to Quillmere
            </Text>
          </View>
        )}
        {onRetry && isInTrouble && (
          <View style={styles.notice} aria-live="polite">
            <Text {...growsLittle} style={styles.warning} aria-hidden>
              w_triangle_warn
            </Text>
            <Text {...growsLittle} style={styles.title}>
              {"We're having a little trouble connecting to the AI."}
            </Text>
            {!!statusText && (
              <Text {...growsLittle} style={styles.detail}>
                {statusText}
              </Text>
            )}
            {!!errorText && (
              <Text {...growsLittle} style={styles.detail}>
                {errorText}
              </Text>
            )}
            <View style={styles.buttons}>
              {canRetry && <ConnectingButton label="RETRY" icon="retry" onPress={onRetry} />}
              {releaseChannel !== 'production' && (
                <Ghost label="BACK TO PRODUCTION" onPress={() => selectDeployment('production')} />
              )}
              {canRetry && onStartOver && (
                <Ghost label="START OVER WITH A NEW ACCOUNT" onPress={onStartOver} />
              )}
              <Ghost label="CONTACT SUPPORT" onPress={() => Linking.openURL(config.SUPPORT_URL)} />
            </View>
          </View>
        )}
      </View>
      {isNarrow && <View style={styles.bottomBar} />}
    </SafeAreaView>
  )
}

/**
 * The wide bar has two labels beside the wordmark and three circles and a button at the right; the
 * narrow one keeps the wordmark and a single circle. On narrow screens an empty bar of the same
 * height, 58, closes the page below, so the middle stays centred between the two.
 */
function TopBar({ isNarrow }: { isNarrow: boolean }) {
  return (
    <View style={[styles.topBar, isNarrow ? styles.narrowBar : styles.wideBar]}>
      <View style={styles.group}>
        <Image source={require('../../assets/wordmark.png')} style={styles.wordmark} alt="Quillmere Logo" />
        {!isNarrow && (
          <>
            <FakeLabel width={100} marginLeft={40} />
            <FakeLabel width={100} marginLeft={40} />
          </>
        )}
      </View>
      {isNarrow ? (
        <FakeCircle />
      ) : (
        <View style={styles.group}>
          <FakeCircle marginRight={8} />
          <FakeCircle marginRight={8} />
          <FakeCircle marginRight={24} />
          <FakeButton width={73} />
        </View>
      )}
    </View>
  )
}

/**
 * Turns true once `ms` have passed since mount, and stays so. Another `ms` would start a new
 * timer, but not take back a true that was already reached.
 */
function useElapsed(ms: number) {
  const [isOver, setIsOver] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setIsOver(true), ms)
    // A gate that opens before the time is up unmounts the screen, and its timer must not fire
    // after that.
    return () => clearTimeout(timer)
  }, [ms])
  return isOver
}

/**
 * Colours, fonts and sizes are spelled out, as no theme supplies them here. In `quiet`, `top: -16`
 * lifts the logo and its line above the centre without moving anything else.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#000' },
  topBar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  narrowBar: { height: 58, paddingHorizontal: 8 },
  wideBar: { height: 80, paddingHorizontal: 24 },
  bottomBar: { height: 58 },
  group: { flexDirection: 'row', alignItems: 'center' },
  // As large as in the bar that follows.
  wordmark: { width: 112, height: 24, resizeMode: 'contain' },
  middle: { flex: 1, padding: 32, alignItems: 'center', justifyContent: 'center' },
  quiet: { alignItems: 'center', top: -16 },
  mark: { width: 52, height: 52, resizeMode: 'cover' },
  connecting: {
    marginTop: 8,
    fontFamily: 'IBMPlexSerif',
    fontSize: 18,
    color: 'rgba(224,240,255,0.58)',
    textAlign: 'center',
  },
  notice: { alignItems: 'center' },
  warning: { marginBottom: 8, fontFamily: 'AmbrelIcons', fontSize: 24, color: '#fff' },
  title: { marginBottom: 8, fontFamily: 'IBMPlexSerif', fontSize: 24, color: '#fff', textAlign: 'center' },
  detail: { fontFamily: 'IBMPlexSans', color: '#fff', opacity: 0.5, textAlign: 'center' },
  buttons: { marginTop: 16 },
})
