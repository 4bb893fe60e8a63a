// What is native in Expo's file system, as far as the app writes there. All of it is done before a call returns.
import { files as filesBefore, isIOS } from '../thisPhone.mjs'

const documents = 'file:///documents'
/** By address: the text of a file, or null for a folder. */
const entries = new Map([[documents, null], ...filesBefore])
export const filesLeft = () => [...entries]

const isFile = (path) => typeof entries.get(path) === 'string'
const isFolder = (path) => entries.get(path) === null
const folderOf = (path) => path.slice(0, path.lastIndexOf('/'))

function makeFolder(path, intermediates) {
  if (intermediates && !entries.has(folderOf(path))) makeFolder(folderOf(path), true)
  if (!isFolder(folderOf(path))) throw new Error('Unable to create file or directory')
  entries.set(path, null)
}

export function filesModule(SharedObject) {
  class Entry extends SharedObject {
    constructor(uri) {
      super()
      this.path = uri.replace(/\/+$/, '')
    }
    validatePath() {}
    delete() {
      if (!entries.has(this.path)) throw new Error('Unable to delete file or directory')
      for (const path of [...entries.keys()]) if (`${path}/`.startsWith(`${this.path}/`)) entries.delete(path)
    }
  }
  return {
    documentDirectory: `${documents}/`,
    FileSystemFile: class extends Entry {
      get uri() {
        return this.path
      }
      get exists() {
        return isFile(this.path)
      }
      write(text) {
        if (isFolder(this.path) || !isFolder(folderOf(this.path)))
          throw new Error('No such file or directory')
        entries.set(this.path, text)
      }
      moveSync(file, { overwrite = false } = {}) {
        if (!isFile(this.path) || !isFolder(folderOf(file.path))) throw new Error('No such file or directory')
        if (entries.has(file.path) && !overwrite) throw new Error('The destination already exists')
        entries.set(file.path, entries.get(this.path))
        entries.delete(this.path)
        this.path = file.path
      }
      textSync() {
        if (!isFile(this.path)) throw new Error('No such file or directory')
        return entries.get(this.path)
      }
    },
    FileSystemDirectory: class extends Entry {
      get uri() {
        return `${this.path}/`
      }
      get exists() {
        return isFolder(this.path)
      }
      create({ intermediates = false, idempotent = false } = {}) {
        if (idempotent && isFolder(this.path)) return
        if (entries.has(this.path)) throw new Error('Unable to create file or directory: it already exists')
        makeFolder(this.path, intermediates)
      }
      listAsRecords() {
        // Where there is no folder, Android finds it empty.
        if (isIOS && !isFolder(this.path)) throw new Error('No such file or directory')
        return [...entries.keys()]
          .filter((path) => folderOf(path) === this.path)
          .map((path) => ({ uri: isFolder(path) ? `${path}/` : path, isDirectory: isFolder(path) }))
      }
    },
  }
}
