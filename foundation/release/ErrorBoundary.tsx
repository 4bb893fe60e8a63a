import { Component } from 'react'
import type { ErrorInfo, ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'

import { growsLittle } from '../../kit/text/growth'
import { config } from '../config/config'

interface ErrorBoundaryProps {
  children: ReactNode
  onError?: (error: Error, info: ErrorInfo) => void
}

interface ErrorBoundaryState {
  error?: Error
  hasError: boolean
}

/** Shows a screen's failure in place of the app, until its owner takes it away. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  state: ErrorBoundaryState = { hasError: false }

  static getDerivedStateFromError(error: Error): ErrorBoundaryState {
    return { error, hasError: true }
  }

  componentDidCatch(error: Error, info: ErrorInfo) {
    this.props.onError?.(error, info)
  }

  render() {
    if (!this.state.hasError) return this.props.children
    return (
      <View style={styles.screen}>
        <ErrorBoundaryError error={this.state.error} />
      </View>
    )
  }
}

export function ErrorBoundaryError({ error }: { error?: Error }) {
  return (
    <View style={styles.column}>
      <Text {...growsLittle} style={styles.title}>
        Oops!
      </Text>
      <Text {...growsLittle} style={styles.text}>
        Something went wrong...
      </Text>
      <Text {...growsLittle} style={styles.text}>
        If this keeps happening, let us know at {config.SUPPORT_EMAIL}
      </Text>
      <Text {...growsLittle} style={styles.failure}>
        {error ? String(error) : ''}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, padding: 24, justifyContent: 'center', backgroundColor: '#181819' },
  column: { alignItems: 'center', gap: 8 },
  title: { fontFamily: 'IBMPlexSerif', fontSize: 24, color: '#fff' },
  text: { fontFamily: 'IBMPlexSans', color: '#fff', textAlign: 'center' },
  failure: { fontFamily: 'IBMPlexSans', color: 'rgba(224,240,255,0.58)', textAlign: 'center' },
})
