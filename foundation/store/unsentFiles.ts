import { Directory, File, Paths } from 'expo-file-system'

// All of it is done before the function returns: a phone may end the app right after.

const folder = () => new Directory(Paths.document, 'unsent')

/** Ends the name of a file that isn't whole yet. */
const NEW = '.new'
const fileOf = (name: string) => new File(folder(), name)

export function writeFile(name: string, text: string) {
  folder().create({ intermediates: true, idempotent: true })
  const next = fileOf(name + NEW)
  next.write(text)
  next.moveSync(fileOf(name), { overwrite: true })
}

/** Phones remove the old file before they move the new one there. If the app ended between the two, that one is whole. */
export const readFile = (name: string) => (fileOf(name).exists ? fileOf(name) : fileOf(name + NEW)).textSync()

export function removeFile(name: string) {
  for (const file of [fileOf(name), fileOf(name + NEW)]) if (file.exists) file.delete()
}

export function fileNames() {
  if (!folder().exists) return []
  const names = folder()
    .list()
    .map(({ name }) => name.replace(NEW, ''))
  return [...new Set(names)]
}
