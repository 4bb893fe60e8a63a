// Installs the bundler's hook.
import 'expo'

import { untilConnected } from './codeLoader'

/** The bundler's hook for `import()`. A phone has all of the code with it. */
const bundler = globalThis as { __loadBundleAsync?: Parameters<typeof untilConnected>[0] }

if (bundler.__loadBundleAsync) bundler.__loadBundleAsync = untilConnected(bundler.__loadBundleAsync)
