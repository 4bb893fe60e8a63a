// A promise that nobody waits for is often a forgotten `await`, and only the types can tell it. That takes half a minute,
// so `npm test` looks for it and `npm run lint` doesn't. Where nobody has to wait, `void` says so.
const common = require('./eslint.config')

const { files, plugins, languageOptions } = common.find(({ plugins }) => plugins?.['@typescript-eslint'])

module.exports = [
  ...common.filter(({ ignores, files }) => ignores && !files),
  {
    files,
    plugins,
    languageOptions: { ...languageOptions, parserOptions: { projectService: true } },
    rules: { '@typescript-eslint/no-floating-promises': 'error' },
  },
]
