/**
 * What the later pieces of a browser build have in common, the bundler would load at every start. Here the page only
 * names it, and `foundation/startup/codeLoader.ts` fetches it with the first of those pieces.
 */
exports.withLaterSharedCode = (config) => {
  const serialize = config.serializer.customSerializer
  async function serializeLater(...bundle) {
    const output = await serialize(...bundle)
    const shared = output.artifacts?.find(({ originFilename }) => originFilename.endsWith('__common.js'))
    if (!shared) return output
    shared.metadata.isAsync = true
    const mention = `<meta name="shared-code" content="/${shared.filename}" />`
    // The one kind of artifact that is written into the page as it is.
    output.artifacts.push({ type: 'css-external', filename: '', source: mention, metadata: {} })
    return output
  }
  config.serializer.customSerializer = Object.assign(serializeLater, serialize)
  return config
}
