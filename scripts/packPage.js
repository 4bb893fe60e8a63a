const { createHash } = require('crypto')
const { readdirSync, readFileSync } = require('fs')
const { dirname, join } = require('path')
const { build } = require('esbuild')
const usual = require('@expo/metro-config/babel-transformer')

/**
 * The bundler's way to a web page within the app: a file `name.packed.ts` becomes the text of the page whose script is
 * `page/main.ts` beside it, with all that it imports.
 */
const isPacked = (filename) => filename.endsWith('.packed.ts')

async function pack(filename) {
  const { outputFiles } = await build({
    entryPoints: [join(dirname(filename), 'page/main.ts')],
    bundle: true,
    minify: true,
    write: false,
    target: 'es2020',
    mainFields: ['module', 'main'],
    loader: { '.ttf': 'dataurl' },
  })
  const script = outputFiles[0].text.replaceAll('</script', '<\\/script')
  return `<!doctype html><html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1"></head><body><script>${script}</script></body></html>`
}

module.exports = {
  ...usual,
  async transform(file) {
    if (!isPacked(file.filename)) return usual.transform(file)
    return usual.transform({ ...file, src: `export default ${JSON.stringify(await pack(file.filename))}` })
  },
  /** Bundles made before a page or the kit's index changed are no good any more. */
  getCacheKey(options) {
    const folder = join(module.path, '../valorn/client/editors/code/page')
    const hash = createHash('sha1').update(usual.getCacheKey(options)).update(readFileSync(module.filename))
    hash.update(readFileSync(join(module.path, '../kit/index.ts')))
    for (const file of readdirSync(folder).sort()) hash.update(readFileSync(join(folder, file)))
    return hash.digest('hex')
  },
}
