import { StyleSheet, Text, View } from 'react-native'

import { growsLittle } from '../../kit/text/growth'
import { applicationVersion, buildVersion } from '../platform/installedApp'

export interface NativeUpdateStatusProps {
  statusMessage: string
  receivedBytes: number
  totalBytes: number
  updateVersion?: string
}

export function NativeUpdateStatus(props: NativeUpdateStatusProps) {
  const { statusMessage, receivedBytes, totalBytes, updateVersion } = props
  const percent = totalBytes > 0 ? Math.round((receivedBytes / totalBytes) * 100) : 0

  return (
    <View style={styles.column}>
      <Text {...growsLittle} style={styles.versions}>
        {`${applicationVersion ?? ''} (${buildVersion ?? ''})`}
        {updateVersion && `\nUpdate Version: ${updateVersion}`}
        {totalBytes > 0 && `\nProgress: ${receivedBytes} / ${totalBytes} (${percent}%)`}
      </Text>
      <Text {...growsLittle} style={styles.status}>
        {statusMessage}
      </Text>
      {totalBytes > 0 && (
        <View style={styles.track}>
          <View style={[styles.fill, { width: `${percent}%` }]} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { width: '100%', alignItems: 'center', marginTop: 10 },
  versions: {
    paddingHorizontal: 16,
    fontFamily: 'IBMPlexSans',
    color: '#fff',
    opacity: 0.5,
    textAlign: 'center',
  },
  status: {
    zIndex: 1000,
    marginBottom: 8,
    paddingHorizontal: 16,
    fontFamily: 'IBMPlexSans',
    fontSize: 16,
    color: 'rgba(224,240,255,0.3)',
    textAlign: 'center',
  },
  track: {
    width: '80%',
    height: 10,
    marginTop: 8,
    borderRadius: 5,
    backgroundColor: 'rgba(255,255,255,0.3)',
  },
  fill: { height: 10, borderRadius: 5, backgroundColor: '#fff' },
})
