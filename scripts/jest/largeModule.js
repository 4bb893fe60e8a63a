const { createHash } = require('crypto')
const { transformSync } = require('esbuild')

/** Reads an ES module of a megabyte in a moment, where Babel takes a quarter of a minute. */
module.exports = {
  process: (source) =>
    transformSync(source, {
      format: 'cjs',
      supported: { 'dynamic-import': false },
      define: { 'import.meta.url': 'address' },
      banner: `const address = require('url').pathToFileURL(__filename).href;`,
    }),
  getCacheKey: (source) => createHash('sha1').update(source).digest('hex'),
}
