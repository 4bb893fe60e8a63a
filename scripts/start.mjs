// Starts everything that the client needs on this machine, and the client. Runs before anything is installed.
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { existsSync, readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import { connect } from 'node:net'
import { createInterface } from 'node:readline'
import { setTimeout as pause } from 'node:timers/promises'
import { fileURLToPath } from 'node:url'

import { packagesAreMissing, refuseOldNode } from './packages.mjs'

process.chdir(fileURLToPath(new URL('..', import.meta.url)))
refuseOldNode()

if (existsSync('.env')) {
  process.loadEnvFile('.env')
  // There it speaks of the service behind the client, not of the tools that run here.
  delete process.env.NODE_ENV
}

const ports = {
  service: Number(process.env.SERVICE_PORT || 8001),
  pages: Number(process.env.PAGES_PORT || 8002),
  identity: Number(process.env.IDENTITY_PORT || 9099),
  client: Number(process.env.CLIENT_PORT || 4810),
  preview: Number(process.env.PREVIEW_PORT || 4811),
}
const clientUrl = `http://localhost:${ports.client}`
const isWindows = process.platform === 'win32'

async function installMissingPackages() {
  if (!packagesAreMissing()) return
  console.log('Installing packages. This takes a minute or two.')
  const [code] = await once(launch('install', 'npm', ['ci', '--loglevel=error']), 'exit')
  if (code !== 0) await end(1)
}

const isTaken = (port) =>
  new Promise((resolve) => {
    const socket = connect(port, 'localhost')
    socket.on('connect', () => resolve(true)).on('error', () => resolve(false))
    socket.on('close', () => resolve(false)).setTimeout(1000, () => socket.destroy())
    socket.on('connect', () => socket.destroy())
  })

async function refuseTakenPorts() {
  for (const [name, port] of Object.entries(ports)) {
    if (!(await isTaken(port))) continue
    console.error(
      `Port ${port}, which the ${name} needs, is taken. Does Quillmere run already? ` +
        `Otherwise choose another in .env: ${name.toUpperCase()}_PORT, and every address there that names it.`,
    )
    process.exit(1)
  }
}

const running = new Map()
let isEnding = false

/** Whatever is launched leads a process group, so that all it starts in turn ends with it. */
function launch(name, command, args, env = {}) {
  const child = spawn(command, args, {
    detached: !isWindows,
    env: { ...process.env, ...env },
    shell: isWindows && command === 'npm',
    stdio: ['ignore', 'pipe', 'pipe', 'ipc'],
  })
  running.set(name, child)
  child.on('exit', () => running.delete(name))
  for (const stream of [child.stdout, child.stderr]) {
    createInterface(stream).on('line', (line) => line.trim() && console.log(`${name.padEnd(8)} │ ${line}`))
  }
  return child
}

/** A part that all the others need. */
function run(name, args, env) {
  return launch(name, process.execPath, args, env).on('exit', () => {
    if (isEnding) return
    console.error(`The ${name} ended.`)
    end(1)
  })
}

function signalAll(signal) {
  for (const child of running.values()) {
    try {
      if (isWindows) child.kill(signal)
      else process.kill(-child.pid, signal)
    } catch (error) {
      if (error.code !== 'ESRCH') throw error
    }
  }
}

async function end(code) {
  if (isEnding) return
  isEnding = true
  signalAll('SIGTERM')
  for (let tries = 0; running.size > 0 && tries < 50; tries++) await pause(100)
  signalAll('SIGKILL')
  process.exit(code)
}

async function answers(url) {
  for (;;) {
    const response = await fetch(url).catch(() => undefined)
    if (response?.ok) return response.text()
    await pause(300)
  }
}

/**
 * The page alone comes at once; asking for its script makes the bundler do its work before anybody waits. Code that doesn't
 * compile is an answer, too: the bundler has told, and would tell again each time.
 */
async function clientAnswers() {
  const [, script] = /<script src="([^"]+)"/.exec(await answers(clientUrl)) ?? []
  if (script) await fetch(new URL(script, clientUrl))
}

/** Without them an editor finds a fault in every file that asks the service for something. */
async function typeOperations() {
  if (existsSync('foundation/graphql/operations.ts')) return
  const generator = 'node_modules/@graphql-codegen/cli/esm/bin.js'
  await once(launch('types', process.execPath, [generator, '--config', 'codegen.ts', '--silent']), 'exit')
}

function servePreview() {
  const page = readFileSync('scripts/preview/index.html', 'utf8').replaceAll('{clientPort}', ports.client)
  createServer((_, response) =>
    response.setHeader('content-type', 'text/html; charset=utf-8').end(page),
  ).listen(ports.preview)
}

/** When npm is told to end, its shell ends without passing that on. */
function endWithNpm() {
  const shell = process.ppid
  if (process.env.npm_lifecycle_event) setInterval(() => process.ppid !== shell && end(0), 500)
}

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => end(0))
endWithNpm()

await refuseTakenPorts()
await installMissingPackages()
await typeOperations()
servePreview()
run('client', ['node_modules/expo/bin/cli', 'start', '--web', '--port', ports.client], {
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: process.env.EXPO_OFFLINE ?? '1',
})
// The identities are no part of what restarts with each edit of the service: nobody is signed out by it.
await once(run('identity', ['--import', 'tsx', 'service/identity/emulator.ts']), 'message')
run('service', ['--watch-path=service', '--watch-preserve-output', '--import', 'tsx', 'service/main.ts'])

await Promise.all([clientAnswers(), answers(`http://localhost:${ports.service}/updates/check`)])
console.log(`
  Quillmere is ready.

  The client                ${clientUrl}
  It in a phone's frame     http://localhost:${ports.preview}

  Ctrl+C ends everything.
`)
