/** Phones get the source text of what runs on their interface's own thread. A browser has one thread, and no use for it. */
const browserWorklets = () => ({
  plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]],
})

/** The router encodes what stands in an address half a character at a time, and fails at the first emoji. */
const wholeCharacters = () => ({
  visitor: {
    RegExpLiteral({ node }) {
      if (!node.flags.includes('u')) node.flags += 'u'
    },
  },
})

module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === 'web')
  const isSplit = api.caller((caller) => caller?.platform === 'web' && !caller.isDev)
  return {
    plugins: isSplit ? ['./scripts/straightImports'] : [],
    presets: isBrowser
      ? [browserWorklets, ['babel-preset-expo', { worklets: false, reanimated: false }]]
      : ['babel-preset-expo'],
    // Metro also asks for this without a file.
    overrides: [
      { test: (file) => Boolean(file?.endsWith('getPathFromState-forks.js')), plugins: [wholeCharacters] },
    ],
  }
}
