/** Phones get the source text of what runs on their interface's own thread. A browser has one thread, and no use for it. */
const browserWorklets = () => ({
  plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]],
})

module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === 'web')
  const isSplit = api.caller((caller) => caller?.platform === 'web' && !caller.isDev)
  return {
    plugins: isSplit ? ['./scripts/straightImports'] : [],
    presets: isBrowser
      ? [browserWorklets, ['babel-preset-expo', { worklets: false, reanimated: false }]]
      : ['babel-preset-expo'],
  }
}
