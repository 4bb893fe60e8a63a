/** The faces that the first page waits for, as `foundation/startup/RootLayout.tsx` has them. */
const firstFaces = [
  'IBMPlexSans-Medium',
  'IBMPlexSerif-Medium',
  'IBMPlexSerif-Regular',
  'AmbrelIcons-Regular',
]

/** Has the browser fetch a face beside the code that will ask for it. */
function preload(face, code) {
  const [address] = code.match(new RegExp(`/assets/[^"]*/${face}\\.\\w+\\.ttf`)) ?? []
  if (!address)
    throw new Error(`The first page no longer has the face ${face}: strike it in scripts/pageHead.js.`)
  return `<link rel="preload" as="font" type="font/ttf" href="${address}" crossorigin />`
}

/**
 * Adds to the head of a browser build's page what the bundler doesn't: the first faces, and the code that several later
 * pieces share. That the bundler would load at every start; `foundation/startup/codeLoader.ts` fetches it with the
 * first of those pieces.
 */
exports.withPageHead = (config) => {
  const serialize = config.serializer.customSerializer
  async function serializeWithHead(...bundle) {
    const output = await serialize(...bundle)
    const { artifacts = [] } = output
    const shared = artifacts.find(({ originFilename }) => originFilename.endsWith('__common.js'))
    if (!shared) return output
    const entry = artifacts.find(
      ({ type, metadata }) => type === 'js' && metadata.requires.includes(shared.filename),
    )
    shared.metadata.isAsync = true
    const head = [
      ...firstFaces.map((face) => preload(face, entry.source)),
      `<meta name="shared-code" content="/${shared.filename}" />`,
    ]
    // The one kind of artifact that is written into the page as it is.
    artifacts.push({ type: 'css-external', filename: '', source: head.join(''), metadata: {} })
    return output
  }
  config.serializer.customSerializer = Object.assign(serializeWithHead, serialize)
  return config
}
