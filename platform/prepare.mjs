// What npm start and npm test share: packages that fit the lock file, and a build that fits the sources.
// Plain Node.js only: on a fresh clone nothing else is there yet.
import { spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('..', import.meta.url))

function fail(text) {
  console.error(text)
  process.exit(1)
}

export function run(command, args, options = {}) {
  const shell = process.platform === 'win32'
  const { status, error } = spawnSync(command, args, { cwd: root, stdio: 'inherit', shell, ...options })
  if (error) fail(`${command} could not be started: ${error.message}`)
  return status ?? 1
}

const same = (file, text) => existsSync(file) && readFileSync(file, 'utf8') === text

export function installPackages() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  if (major < 20 || (major === 20 && minor < 19))
    fail(`Kelmora needs Node.js 20.19 or later; this is ${process.version}.`)
  const lock = createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex')
  const mark = join(root, 'node_modules/.installed')
  if (same(mark, lock)) return
  console.log('Installing packages …')
  if (run('npm', ['ci', '--no-fund', '--no-audit', '--loglevel=error'])) fail('The packages could not be installed.')
  writeFileSync(mark, lock)
}

/** Names and times of all sources: whatever changes them asks for a new build. */
function sources() {
  const hash = createHash('sha256')
  const visit = (path) => {
    const entry = statSync(path)
    if (entry.isDirectory()) for (const name of readdirSync(path).sort()) visit(join(path, name))
    else hash.update(`${path} ${entry.size} ${entry.mtimeMs}\n`)
  }
  const names = [
    'src',
    'platform',
    'public',
    'index.html',
    'menu.html',
    'loyalty.html',
    'rate.html',
    'package.json',
    'package-lock.json',
    'vite.config.ts',
    'vite.guest.config.ts',
    'vite.server.config.ts',
    'vite.site.config.ts',
    'vite.till.config.ts',
  ]
  for (const name of names) visit(join(root, name))
  return hash.digest('hex')
}

/** `options` are those of the process, as for `run`. */
export function build(options) {
  const mark = join(root, 'dist/sources')
  const now = sources()
  if (same(mark, now)) return
  console.log('Building …')
  if (run('npm', ['run', '--silent', 'build'], options)) fail('The build failed.')
  mkdirSync(join(root, 'dist'), { recursive: true })
  writeFileSync(mark, now)
}
