import { signNote } from './auth/tokens'
import type { Backend } from './backend'
import { readSettings } from './settings'

/** From a command line on the server's own machine: has the running server do something and gives its answer. */
export async function askServer<Answer>(path: string, purpose: string, note: Record<string, string>): Promise<Answer> {
  const settings = readSettings()
  const host = settings.host === '0.0.0.0' ? '127.0.0.1' : settings.host
  const authorization = await signNote({ settings } as Backend, purpose, note)
  const url = `http://${host}:${settings.port}${path}`
  const answer = await fetch(url, { method: 'POST', headers: { authorization } }).catch(() => {
    throw new Error(`No server answers at port ${settings.port}: npm start begins one.`)
  })
  const told = (await answer.json()) as Answer & { message?: string }
  if (!answer.ok) throw new Error(told.message)
  return told
}
