import { Directory } from 'expo-file-system'

/** Saves a text under a file name, in a folder that the person picks. */
export async function saveText(name: string, text: string) {
  const folder = await Directory.pickDirectoryAsync()
  folder.createFile(name, 'text/plain').write(text)
}
