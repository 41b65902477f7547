// npm run till: opens the till in a window of its own.
import { spawn } from 'node:child_process'
import { join } from 'node:path'
import { installPackages, root } from './prepare.mjs'

installPackages()
const till = spawn(
  process.execPath,
  [join(root, 'platform/run.mjs'), 'platform/native/till/main.ts', ...process.argv.slice(2)],
  { cwd: root, stdio: 'inherit' },
)
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => till.kill(signal))
till.on('exit', (code) => process.exit(code ?? 0))
