import type { Server } from 'node:http'
import { WebSocketServer } from 'ws'
import { beatSeconds } from '@/core/client/realtimeMessages'
import type { Backend } from '../backend'
import { Connection } from './connection'
import { followOutbox } from './outbox'
import { publishedTables } from './published'
import { Rights } from './rights'

/** Row changes and messages for everybody who is connected to this server process. */
export async function attachRealtime(server: Server, backend: Backend): Promise<{ stop: () => Promise<void> }> {
  const tables = await publishedTables(backend)
  const connections = new Set<Connection>()
  const rights = new Rights(backend)
  const sockets = new WebSocketServer({ noServer: true, maxPayload: 256 * 1024 })

  const stopFollowing = await followOutbox(backend, {
    wanted: () => connections.size > 0,
    missed: () => connections.forEach((connection) => connection.missed()),
    rightsChanged: () => rights.forget(),
    async heard(entries) {
      const all = [...entries, ...Connection.notices(tables, entries)]
      const hear = (connection: Connection) =>
        connection.hear(all).catch((error: Error) => {
          backend.log('error', `changes were not passed on: ${error.message}`)
          connection.missed()
        })
      await Promise.all([...connections].map(hear))
    },
  })

  server.on('upgrade', (request, socket, head) => {
    // nobody else looks after a socket that has left the server's own hands
    socket.on('error', () => socket.destroy())
    // what stands here may be anything but an address
    if (request.url?.split('?', 1)[0] !== '/realtime/v1') return socket.destroy()
    sockets.handleUpgrade(request, socket, head, (client) => {
      const connection = new Connection(backend, client, tables, rights)
      connections.add(connection)
      client.on('close', () => connections.delete(connection))
      client.on('error', () => client.terminate())
    })
  })

  const beat = setInterval(() => {
    // rights also end by the clock alone
    rights.forget()
    for (const connection of connections) connection.beat()
  }, beatSeconds * 1000)

  return {
    async stop() {
      clearInterval(beat)
      for (const client of sockets.clients) client.close(1001)
      sockets.close()
      await stopFollowing()
    },
  }
}
