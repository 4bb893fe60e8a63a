/*
 * Bundles the page's two browser scripts once at start, keeps the output in memory and serves it
 * over HTTP, with the fonts read from disk. A path that names no known file and isn't sent on to
 * the web app gets the same HTML, built anew for that request. So a change to the faults table
 * shows at the next load without a restart, provided that `config.testSwitches` is on.
 */
import { once } from 'node:events'
import { existsSync, readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { basename, join } from 'node:path'
import { build } from 'esbuild'
import { config } from '../config'
import { Table } from '../table'
import type { Faults, PageSettings } from './settings'

const noFaults: Faults = { refusesToken: false, staysSilent: false, posts: [], opens: '' }

/** Tests change the one row, "page", before they open a page. */
const faults = new Table('page faults', () => [{ id: 'page', ...noFaults }])

/**
 * Nothing is written to disk: `outdir` only gives the outputs their paths, whose base names become
 * the keys, such as "standIn.js". Addresses under /fonts/ stay as they are, for `fileAt` to
 * answer.
 */
async function bundle() {
  const { outputFiles } = await build({
    entryPoints: { standIn: join(__dirname, 'standIn.ts'), page: join(__dirname, 'web/main.ts') },
    outdir: 'out',
    write: false,
    bundle: true,
    minify: true,
    target: 'es2022',
    external: ['/fonts/*'],
  })
  return new Map(outputFiles.map(({ path, contents }) => [basename(path), Buffer.from(contents)]))
}

const fonts = join(__dirname, '../../assets/fonts')

/** JSON that can't end the element it stands in. */
const inScript = (value: unknown) => JSON.stringify(value).replaceAll('<', '\\u003c')

const htmlOf = (standIn: string, settings: PageSettings) => `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8" />
    <script id="settings" type="application/json">${inScript(settings)}</script>
    <script>${standIn.replaceAll('</script', '<\\/script')}</script>
    <title>Quillmere</title>
    <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
    <meta name="color-scheme" content="dark" />
    <link rel="stylesheet" href="/page.css" />
    <script defer src="/page.js"></script>
  </head>
  <body></body>
</html>`

const types: Record<string, string> = { js: 'text/javascript', css: 'text/css', ttf: 'font/ttf' }

/** The web pages that the client hosts. All addresses show the same page, which reads its own address. */
export async function servePages(port = config.pagesPort) {
  const files = await bundle()
  const previewUrl = `http://localhost:${config.previewPort}`
  const framedBy = `frame-ancestors ${[...config.clientUrls, previewUrl].join(' ')}`

  function fileAt(path: string) {
    // A name holds no slash and only one dot: "/page.js" comes from the bundle, "/fonts/a.ttf"
    // from disk, and "/a/b.js" matches nothing and gets the HTML.
    const [, folder, name] = /^\/(fonts\/)?([\w-]+\.(?:js|css|ttf))$/.exec(path) ?? []
    if (!name) return undefined
    if (!folder) return files.get(name)
    return existsSync(join(fonts, name)) ? readFileSync(join(fonts, name)) : undefined
  }

  const page = () =>
    htmlOf(files.get('standIn.js')!.toString(), {
      clients: config.clientUrls,
      ports: config.knownPorts,
      faults: config.testSwitches ? faults.get('page')! : noFaults,
    })

  const server = createServer((request, response) => {
    const path = new URL(request.url ?? '/', 'http://page').pathname
    // Links in mails and the ways back from a payment name the web app, of which only the hosted pages are here.
    if (path.startsWith('/settings/') || path === '/unsubscribe') {
      response.writeHead(302, { location: `${config.clientUrl}${request.url}` }).end()
      return
    }
    const file = fileAt(path)
    response.setHeader('content-type', `${file ? types[path.split('.').pop()!] : 'text/html'}; charset=utf-8`)
    response.setHeader('content-security-policy', framedBy)
    response.setHeader('cache-control', path.startsWith('/fonts/') ? 'max-age=86400' : 'no-cache')
    response.end(file ?? page())
  })
  server.listen(port, config.host)
  // Before this the address is null. With port 0 the system picks the port, so the URL is read
  // from the server.
  await once(server, 'listening')

  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    close() {
      server.close()
      // Idle keep-alive connections would otherwise hold the server open.
      server.closeAllConnections()
    },
  }
}
