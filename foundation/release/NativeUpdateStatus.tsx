export interface NativeUpdateStatusProps {
  statusMessage: string
  receivedBytes: number
  totalBytes: number
  updateVersion?: string
}

export function NativeUpdateStatus(_props: NativeUpdateStatusProps) {
  return null
}
