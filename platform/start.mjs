// npm start: installs what is missing, builds what has changed, and runs the server.
import { spawn } from 'node:child_process'
import { join } from 'node:path'
import { build, installPackages, root } from './prepare.mjs'

installPackages()
// only warnings and errors: a list of all files would hide the accounts
build({ stdio: ['inherit', 'ignore', 'inherit'] })

const server = spawn(process.execPath, ['--enable-source-maps', join(root, 'dist/backend/server.js')], {
  cwd: root,
  stdio: 'inherit',
  // large answers are built in memory; with the usual thresholds each one is handed back to the system at once. Two pools
  // serve all threads, for each keeps what it once had.
  env: {
    MALLOC_ARENA_MAX: '2',
    MALLOC_MMAP_THRESHOLD_: '33554432',
    MALLOC_TRIM_THRESHOLD_: '67108864',
    ...process.env,
  },
})
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => server.kill(signal))
server.on('exit', (code, signal) => process.exit(code ?? (signal === 'SIGINT' ? 0 : 1)))
