import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

const onPath = (name) => spawnSync('sh', ['-c', `command -v ${name}`], { encoding: 'utf8' }).stdout?.trim()

/** The machine's own Chromium or Chrome; nothing where it has none, so that Playwright looks for its own. */
export const findBrowser = () =>
  [process.env.CHROMIUM_PATH, ...names.map(onPath)].find((path) => path && existsSync(path))
