import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { ConnectingButton } from '../connecting/ConnectingButton'
import { ErrorBoundaryError } from './ErrorBoundary'
import { NativeUpdateStatus } from './NativeUpdateStatus'
import type { NativeUpdateStatusProps } from './NativeUpdateStatus'

interface ReleaseOverlayProps {
  status: NativeUpdateStatusProps
  /** What closed the app, when a screen could not be drawn. */
  failure?: Error
  onRetry: () => void
}

/** Stands in for the app while its release channel changes, an update comes in, or after a failure. */
export function ReleaseOverlay({ status, failure, onRetry }: ReleaseOverlayProps) {
  const { width, height } = useWindowDimensions()
  return (
    <View style={[styles.overlay, { width, height }]}>
      {failure && (
        <View style={styles.failure}>
          <ErrorBoundaryError error={failure} />
          <ConnectingButton label="RETRY" icon="retry" onPress={onRetry} />
        </View>
      )}
      <NativeUpdateStatus {...status} />
    </View>
  )
}

const styles = StyleSheet.create({
  overlay: {
    position: 'absolute',
    top: 0,
    left: 0,
    zIndex: 9999,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#181819',
  },
  failure: { alignItems: 'center', gap: 24, padding: 24, maxWidth: 480 },
})
