import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { run } from './prepare.mjs'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome.exe']

/** Where installers put it that do not add it to PATH. */
const usual = [
  ...['Google/Chrome/Application/chrome.exe', 'Microsoft/Edge/Application/msedge.exe'].flatMap((program) =>
    [process.env.PROGRAMFILES, process.env['PROGRAMFILES(X86)'], process.env.LOCALAPPDATA]
      .filter(Boolean)
      .map((folder) => join(folder, program)),
  ),
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Microsoft Edge.app/Contents/MacOS/Microsoft Edge',
]

/** The browser that is there, or that CHROMIUM names. */
export const browserHere = () =>
  process.env.CHROMIUM ??
  (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => names.map((name) => join(folder, name)))
    .concat(usual)
    .find((path) => existsSync(path))

/** The browser for the till's window and the roads: CHROMIUM, or the machine's own; on Debian as root it is installed when missing. */
export function findBrowser() {
  let path = browserHere()
  if (!path && existsSync('/etc/debian_version') && process.getuid?.() === 0) {
    console.log('Installing Chromium …')
    const quiet = { stdio: 'ignore', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }
    if (run('apt-get', ['install', '-y', 'chromium'], quiet)) {
      run('apt-get', ['update'], quiet)
      run('apt-get', ['install', '-y', 'chromium'], quiet)
    }
    path = browserHere()
  }
  if (path && existsSync(path)) return path
  console.error('This needs Chromium: install it, or name its program in the setting CHROMIUM.')
  process.exit(1)
}
