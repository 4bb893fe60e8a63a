/**
 * Names in the head of a browser build's page the code that several later pieces share. The bundler would load it at
 * every start; `foundation/startup/codeLoader.ts` fetches it with the first of those pieces.
 */
exports.withPageHead = (config) => {
  const serialize = config.serializer.customSerializer
  async function serializeWithHead(...bundle) {
    const output = await serialize(...bundle)
    const { artifacts = [] } = output
    const shared = artifacts.find(({ originFilename }) => originFilename.endsWith('__common.js'))
    if (!shared) return output
    shared.metadata.isAsync = true
    const source = `<meta name="shared-code" content="/${shared.filename}" />`
    // The one kind of artifact that is written into the page as it is.
    artifacts.push({ type: 'css-external', filename: '', source, metadata: {} })
    return output
  }
  config.serializer.customSerializer = Object.assign(serializeWithHead, serialize)
  return config
}
