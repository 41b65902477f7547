import { execFile } from 'node:child_process'
import { fileURLToPath } from 'node:url'
import { promisify } from 'node:util'
import { expect, it } from 'vitest'

const root = fileURLToPath(new URL('../..', import.meta.url))

// all thirty days: npm run month
// a road of its own length: beside other work it takes minutes
it('a company signs up and works for two days, and every room says what it did', { timeout: 600_000 }, async () => {
  const program = ['--import', './platform/month/movable.mjs', 'platform/run.mjs', 'platform/month/month.ts']
  const { stdout } = await promisify(execFile)(process.execPath, [...program, '--days', '2', '--seed', '7'], {
    cwd: root,
  })
  expect(stdout).toMatch(/^2 days .* 0 differences/)
})
