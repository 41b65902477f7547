import { signNote } from '../auth/tokens'
import type { Backend } from '../backend'
import { readSettings } from '../settings'

/** npm run job -- <name>: has the running server do one job now. */
const settings = readSettings()
const name = process.argv[2] ?? '?'
const host = settings.host === '0.0.0.0' ? '127.0.0.1' : settings.host
const started = performance.now()
try {
  const authorization = await signNote({ settings } as Backend, 'job', { name })
  const url = `http://${host}:${settings.port}/jobs/v1/${encodeURIComponent(name)}`
  const answer = await fetch(url, { method: 'POST', headers: { authorization } }).catch(() => {
    throw new Error(`No server answers at port ${settings.port}: npm start begins one.`)
  })
  const { message } = (await answer.json()) as { message?: string }
  if (!answer.ok) throw new Error(message)
  console.log(`${name} is done, ${Math.round(performance.now() - started)} ms`)
} catch (error) {
  console.error((error as Error).message)
  process.exitCode = 1
}
