export interface ConnectingProps {
  /** Offers RETRY and, after a few seconds, says that there is trouble. */
  onRetry?: () => void
  /** For an anonymous identity that can't be got back: offers to start over with a new account. */
  onStartOver?: () => void
  statusText?: string
  errorText?: string
}

export function Connecting(_props: ConnectingProps) {
  return null
}
