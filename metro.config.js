const { getConfig } = require('expo/config')
const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)
config.transformer.babelTransformerPath = require.resolve('./scripts/packPage')

/** The card stack leaves its gestures out of a browser build, where pages are swiped away as on a phone. */
const isStackGesture = (name, from) =>
  name.endsWith('/GestureHandler') && from.includes('react-navigation/stack/')

config.resolver.resolveRequest = (context, name, platform) => {
  // The interpreter for developer scripts asks for Node's own modules, but only when it runs in Node.
  if (name === 'module') return { type: 'empty' }
  const wanted = isStackGesture(name, context.originModulePath) ? `${name}Native` : name
  return context.resolveRequest(context, wanted, platform)
}

/** Pages on which we try what the app itself never opens. */
const trialPages = /[\\/]routes[\\/]trial[\\/]/
if (getConfig(__dirname).exp.extra.HALVORN_RELEASE_STAGE !== 'local') {
  config.resolver.blockList = [config.resolver.blockList, trialPages].flat()
}

module.exports = config
