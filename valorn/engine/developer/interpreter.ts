// All of it in one piece, which comes with the first script.
export { default as interpreter } from '@jitl/quickjs-asmjs-mjs-release-sync'
export { newQuickJSWASMModuleFromVariant, newVariant } from 'quickjs-emscripten-core'
