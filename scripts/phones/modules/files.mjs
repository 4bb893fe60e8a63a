// What is native in Expo's file system, as far as the app writes there.

/** By address. */
const files = new Map()

export function filesModule(SharedObject) {
  class Entry extends SharedObject {
    constructor(uri) {
      super()
      this.uri = uri
    }
    validatePath() {}
  }
  return {
    documentDirectory: 'file:///documents/',
    FileSystemFile: class extends Entry {
      get exists() {
        return files.has(this.uri)
      }
      write(text) {
        files.set(this.uri, text)
      }
      textSync() {
        return files.get(this.uri)
      }
      delete() {
        files.delete(this.uri)
      }
    },
    /** Folders are there once something is in them. */
    FileSystemDirectory: class extends Entry {
      get exists() {
        return this.listAsRecords().length > 0
      }
      create() {}
      listAsRecords() {
        const inside = [...files.keys()].filter((uri) => uri.startsWith(`${this.uri}/`))
        return inside.map((uri) => ({ uri, isDirectory: false }))
      }
    },
  }
}
