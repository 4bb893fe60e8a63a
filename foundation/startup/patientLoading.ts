// Installs the bundler's hook.
import 'expo'

import { untilConnected, withSharedCode } from './codeLoader'

/** The bundler's hook for `import()`. A phone has all of the code with it. */
const bundler = globalThis as { __loadBundleAsync?: Parameters<typeof untilConnected>[0] }

if (bundler.__loadBundleAsync) {
  // A build for browsers names it in its page (scripts/pageHead.js). Phones have neither, also in development.
  const page = globalThis.document as Document | undefined
  const sharedCode = page?.querySelector<HTMLMetaElement>('meta[name="shared-code"]')?.content
  const load = untilConnected(bundler.__loadBundleAsync)
  bundler.__loadBundleAsync = sharedCode ? withSharedCode(load, sharedCode) : load
}
