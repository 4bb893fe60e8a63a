const { getConfig } = require('expo/config')
const { getDefaultConfig } = require('expo/metro-config')
const { readFileSync } = require('node:fs')

const { withPageHead } = require('./scripts/pageHead')

const config = getDefaultConfig(__dirname)
const { extra: settings } = getConfig(__dirname).exp

// Packed code holds the build's settings, so what was packed with others doesn't count.
config.cacheVersion = JSON.stringify(settings)
config.transformer.babelTransformerPath = require.resolve('./scripts/packPage')

/** On a phone a module runs once something of it is needed: 1,200 before the first text, not 3,100. */
config.transformer.getTransformOptions = async (_, { platform }) => ({
  transform: { experimentalImportSupport: true, inlineRequires: platform !== 'web' },
})

/** The card stack leaves its gestures out of a browser build, where pages are swiped away as on a phone. */
const isStackGesture = (name, from) =>
  name.endsWith('/GestureHandler') && from.includes('react-navigation/stack/')

const isGestureWrapper = (from) => from.endsWith('/reanimatedWrapper.js')

/** The screens that the browser build loads together, as their routes name them. */
const laterScreens = [
  ...readFileSync(`${__dirname}/foundation/startup/everyPage.ts`, 'utf8').matchAll(/'..\/..(\/[^']+)'/g),
].map(([, name]) => name)
const isLaterScreen = (name, from) =>
  from.startsWith(`${__dirname}/routes/`) && laterScreens.some((screen) => name.endsWith(screen))

config.resolver.resolveRequest = (context, name, platform) => {
  // The interpreter for developer scripts asks for Node's own modules, but only when it runs in Node.
  if (name === 'module') return { type: 'empty' }
  // Gestures bring the browser code of their last major version, which only runs when it is asked for.
  if (platform === 'web' && name.includes('/web_hammer')) return { type: 'empty' }
  // They also take all of the animation library for its few parts that concern them.
  if (
    platform === 'web' &&
    name === 'react-native-reanimated' &&
    isGestureWrapper(context.originModulePath)
  ) {
    return { type: 'sourceFile', filePath: `${__dirname}/foundation/platform/gestureAnimations.ts` }
  }
  if (platform === 'web' && !context.dev && isLaterScreen(name, context.originModulePath)) {
    return { type: 'sourceFile', filePath: `${__dirname}/foundation/startup/laterPages.tsx` }
  }
  const wanted = isStackGesture(name, context.originModulePath) ? `${name}Native` : name
  return context.resolveRequest(context, wanted, platform)
}

/** Pages on which we try what the app itself never opens. */
const trialPages = /[\\/]routes[\\/]trial[\\/]/
if (settings.HALVORN_RELEASE_STAGE !== 'local') {
  config.resolver.blockList = [config.resolver.blockList, trialPages].flat()
}

module.exports = withPageHead(config)
