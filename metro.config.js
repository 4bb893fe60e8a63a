const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// The interpreter for developer scripts asks for Node's own modules, but only when it runs in Node.
config.resolver.resolveRequest = (context, name, platform) =>
  name === 'module' ? { type: 'empty' } : context.resolveRequest(context, name, platform)

module.exports = config
