import { Directory, File, Paths } from 'expo-file-system'

// All of it is done before the function returns: a phone may end the app right after.

const folder = () => new Directory(Paths.document, 'unsent')

export function writeFile(name: string, text: string) {
  folder().create({ intermediates: true, idempotent: true })
  new File(folder(), name).write(text)
}

export const readFile = (name: string) => new File(folder(), name).textSync()

export function removeFile(name: string) {
  const file = new File(folder(), name)
  if (file.exists) file.delete()
}

export const fileNames = () =>
  folder().exists
    ? folder()
        .list()
        .map(({ name }) => name)
    : []
