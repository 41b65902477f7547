import { type AuthSettings, createAuth } from './auth'
import type { Connection } from './connection'
import { createData } from './data'
import { createFiles } from './files'
import { createInvoke } from './functions'
import { hearingOnlyBackend } from './heard'
import { createChannels } from './realtime'
import { hearTime } from './serverClock'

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
  let organization: string | null = null
  let isLost = false
  let underWay = 0
  const send = hearingOnlyBackend(settings.fetch ?? ((input, init) => fetch(input, init)))
  const connection: Connection & { whenReached: Set<() => void>; underWay: () => number; isLost: () => boolean } = {
    url: settings.url.replace(/\/+$/, ''),
    key: settings.key,
    async fetch(input, init) {
      underWay += 1
      try {
        const response = await send(input, init)
        // what is only read may come out of the browser's cache
        if (init?.method === 'POST') hearTime(response)
        if (isLost) {
          isLost = false
          connection.whenReached.forEach((tell) => tell())
        }
        return response
      } catch (error) {
        // who gives up a question says nothing of the network
        isLost ||= (error as Error).name !== 'AbortError'
        throw error
      } finally {
        underWay -= 1
      }
    },
    accessToken: () => auth.accessToken(),
    organization: () => organization,
    whenReached: new Set<() => void>(),
    /** How many requests wait for their answer. */
    underWay: () => underWay,
    /** Whether the last request did not reach the backend. */
    isLost: () => isLost,
  }
  const auth = createAuth(connection, settings)
  return {
    connection,
    auth,
    /** Each page of a user may work in another organisation: its questions about people are answered as that one has them. */
    workIn: (id: string | null) => void (organization = id),
    ...createData(connection),
    invoke: createInvoke(connection),
    files: createFiles(connection),
    channel: createChannels(connection),
  }
}
