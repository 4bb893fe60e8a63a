import { runIsolated } from './runIsolated'

test('a script turns texts into a text', async () => {
  const script = '(a, b) => JSON.stringify({ sum: JSON.parse(a) + JSON.parse(b) })'
  expect(await runIsolated(script, ['1', '2'])).toBe('{"sum":3}')
})

test('a script knows the language, and nothing of the application', async () => {
  const names = ['process', 'require', 'module', 'fetch', 'setTimeout', 'console', 'window']
  const types = `() => new Function('return [${names.map((name) => `typeof ${name}`)}].join(" ")')()`
  expect(await runIsolated(types, [])).toBe(names.map(() => 'undefined').join(' '))
})

test.each([
  ['loops', 'while (true);'],
  ['goes on when it is stopped', 'try { while (true); } catch { while (true); }'],
  ['searches without end', `/(a+)+$/.test('a'.repeat(40) + 'b')`],
  ['copies long texts', `const text = 'x'.repeat(2 ** 23); while (true) text.slice(1)`],
])('a script that %s is stopped', async (_, code) => {
  // Work counts, not the clock: on a busy machine the same work takes longer.
  const start = process.cpuUsage()
  await expect(runIsolated(`() => { ${code} }`, [], { time: 200 })).rejects.toThrow('interrupted')
  expect(process.cpuUsage(start).user / 1000).toBeLessThan(3000)
})

test('a script that calls itself without end is stopped before its time is up', async () => {
  const script = '() => { const call = () => call() + 1; call() }'
  await expect(runIsolated(script, [], { time: 10_000 })).rejects.toThrow('stack')
})

test('a script gets 64 megabytes, however it collects them', async () => {
  const { ArrayBuffer } = globalThis
  const sizes: number[] = []
  globalThis.ArrayBuffer = new Proxy(ArrayBuffer, {
    construct: (buffer, [size]) => (sizes.push(size), new buffer(size)),
  })
  const collect = `() => {
    const texts = []
    for (let size = 1000; ; size = Math.floor(size * 1.1)) {
      texts.push('x'.repeat(size))
      if (texts.length % 3 === 0) texts.shift()
    }
  }`
  await expect(runIsolated(collect, [], { time: 50_000 })).rejects.toThrow('memory')
  globalThis.ArrayBuffer = ArrayBuffer
  expect(Math.max(...sizes)).toBeGreaterThan(2 ** 25)
  expect(Math.max(...sizes)).toBeLessThanOrEqual(2 ** 26)
})
