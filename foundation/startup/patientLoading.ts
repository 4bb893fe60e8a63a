// Installs the bundler's hook.
import 'expo'

import { untilConnected, withSharedCode } from './codeLoader'

/** The bundler's hook for `import()`. A phone has all of the code with it. */
const bundler = globalThis as { __loadBundleAsync?: Parameters<typeof untilConnected>[0] }

if (bundler.__loadBundleAsync) {
  // The build for releases names it in the page (scripts/pageHead.js).
  const sharedCode = document.querySelector<HTMLMetaElement>('meta[name="shared-code"]')?.content
  const load = untilConnected(bundler.__loadBundleAsync)
  bundler.__loadBundleAsync = sharedCode ? withSharedCode(load, sharedCode) : load
}
