// What the app's start takes on any machine: the code that a browser fetches before the first story, and the modules that a
// phone runs before its first text.
import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'

const file = 'scripts/startSize.json'

/** Compressed, in kilobytes: the scripts that the page names. All others come once the first story is there. */
export function browserCode(folder) {
  const page = readFileSync(`${folder}/index.html`, 'utf8')
  const scripts = [...page.matchAll(/<script src="([^"]+)"/g)].map(([, name]) => readFileSync(folder + name))
  return Math.round(scripts.reduce((sum, script) => sum + gzipSync(script).length, 0) / 1024)
}

/** What to say of a figure that is more than 5 % above the one in the file; nothing of any other. */
export function growthOf(name, figure) {
  const known = JSON.parse(readFileSync(file, 'utf8'))[name]
  const growth = Math.round((figure / known - 1) * 100)
  const sentence = `The app's start has grown by ${growth} %: ${figure} ${name}, not ${known}. If that is meant, write the new figure in ${file}.`
  return growth > 5 ? [sentence] : []
}
