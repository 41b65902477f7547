import { type AuthSettings, createAuth } from './auth'
import type { Connection } from './connection'
import { createData } from './data'
import { createFiles } from './files'
import { createInvoke } from './functions'
import { createChannels } from './realtime'

interface ClientSettings extends AuthSettings {
  url: string
  key: string
  fetch?: typeof fetch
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
    accessToken: () => auth.accessToken(),
  }
  const auth = createAuth(connection, settings)
  return {
    connection,
    auth,
    ...createData(connection),
    invoke: createInvoke(connection),
    files: createFiles(connection),
    channel: createChannels(connection),
  }
}
