import type { QuickJSContext } from 'quickjs-emscripten-core'

// The script runs in an interpreter that is itself plain JavaScript: it knows the language and nothing else.
// Texts go in and a text comes out. The interpreter is large, so it loads with the first script.

const megabyte = 2 ** 20
const memoryPage = 65_536

interface Limits {
  /** Milliseconds. */
  time?: number
}

/**
 * Evaluates a script that gives a function of texts, and calls it. Fails when the script does, and when it takes
 * too long, too much memory or too deep a stack.
 */
export async function runIsolated(script: string, texts: string[], { time = 2000 }: Limits = {}) {
  const { interpreter, newQuickJSWASMModuleFromVariant, newVariant } = await import('./interpreter')
  const memory = new CappedMemory()
  const wasmMemory = memory as unknown as WebAssembly.Memory
  const module = await newQuickJSWASMModuleFromVariant(newVariant(interpreter, { wasmMemory }))

  const runtime = module.newRuntime({ memoryLimitBytes: 32 * megabyte, maxStackSizeBytes: megabyte / 4 })
  const context = runtime.newContext()
  const deadline = Date.now() + time
  runtime.setInterruptHandler(() => {
    askAgainSoon(memory, context)
    return Date.now() > deadline
  })
  try {
    const run = context.unwrapResult(context.evalCode(script))
    const result = context.callFunction(
      run,
      context.undefined,
      texts.map((text) => context.newString(text)),
    )
    return context.getString(context.unwrapResult(result))
  } finally {
    // The whole interpreter is dropped with its memory, so nothing in it has to be freed one by one.
    runtime.removeInterruptHandler()
  }
}

/**
 * The interpreter's memory. Its limit above holds for what a script keeps; copies of long texts can outgrow it
 * for a moment, and then up to two gigabytes.
 */
class CappedMemory {
  buffer = new ArrayBuffer(256 * memoryPage)
  private growFreely = (pages: number): unknown => pages

  /** The interpreter puts its own way to grow here when it starts. */
  set grow(grow: (pages: number) => unknown) {
    this.growFreely = grow
  }

  get grow() {
    return (pages: number) => {
      if (this.buffer.byteLength / memoryPage + pages > 1024)
        throw new Error('The script needs too much memory')
      return this.growFreely(pages)
    }
  }
}

/**
 * The interpreter asks whether to stop every 10,000 steps, and a step that copies a long text takes a while. It
 * counts the steps down in its context, and has just set the count anew when it asks: that is how it is found.
 */
function askAgainSoon({ buffer }: CappedMemory, context: QuickJSContext) {
  const { ctx } = context as unknown as { ctx: { value: number } }
  const fields = new Int32Array(buffer, ctx.value, 128)
  const stepsLeft = fields.indexOf(10_000)
  if (stepsLeft >= 0) fields[stepsLeft] = 50
}
