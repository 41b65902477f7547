import type { Connection } from './connection'
import { createFiles } from './files'
import { createInvoke } from './functions'

export interface ClientSettings {
  url: string
  key: string
  fetch?: typeof fetch
  /** where the session is kept; a page uses its local storage, a test a map of its own */
  storage?: Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>
}

/**
 * The one way to the backend:
 *   from(table)      reads and writes rows
 *   call(procedure)  a stored procedure
 *   invoke(name)     a server function
 *   files(bucket)    stored files
 *   channel(topic)   row changes and broadcasts
 *   auth             who is signed in
 */
export function createClient(settings: ClientSettings) {
  const connection: Connection = {
    url: settings.url.replace(/\/+$/, ''),
    key: settings.key,
    fetch: settings.fetch ?? ((input, init) => fetch(input, init)),
    accessToken: () => Promise.resolve(null),
  }
  return { connection, invoke: createInvoke(connection), files: createFiles(connection) }
}
