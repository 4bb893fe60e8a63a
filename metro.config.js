const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

/** The card stack leaves its gestures out of a browser build, where pages are swiped away as on a phone. */
const isStackGesture = (name, from) =>
  name.endsWith('/GestureHandler') && from.includes('react-navigation/stack/')

config.resolver.resolveRequest = (context, name, platform) => {
  // The interpreter for developer scripts asks for Node's own modules, but only when it runs in Node.
  if (name === 'module') return { type: 'empty' }
  const wanted = isStackGesture(name, context.originModulePath) ? `${name}Native` : name
  return context.resolveRequest(context, wanted, platform)
}

module.exports = config
