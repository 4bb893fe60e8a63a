import { File } from 'expo-file-system'

/** A picked picture on this device. */
export interface PickedPicture {
  /** Its MIME type. */
  type: string
  bytes: () => Promise<Uint8Array>
  /** What a form takes as a file of this name. */
  asPart: (name: string) => unknown
}

export async function readPicture(address: string): Promise<PickedPicture> {
  const file = new File(address)
  const bytes = () => file.bytes()
  return { type: file.type, bytes, asPart: (name) => ({ name, type: file.type, bytes }) }
}
