import { askServer } from '../askServer'

/** npm run job -- <name>: has the running server do one job now. */
const name = process.argv[2] ?? '?'
const started = performance.now()
try {
  await askServer(`/jobs/v1/${encodeURIComponent(name)}`, 'job', { name })
  console.log(`${name} is done, ${Math.round(performance.now() - started)} ms`)
} catch (error) {
  console.error((error as Error).message)
  process.exitCode = 1
}
