/*
 * Opens TCP connections that callers know only by number, and only to IPv4 addresses of this
 * computer or its local network. Connecting puts a socket and its buffer into a map, where
 * sending, reading and disconnecting find it by that number. Incoming bytes gather in the buffer
 * whether or not anybody reads; a waiting read is woken by new bytes, by the close of the socket
 * or by its own timer.
 */
import { isIPv4, type Socket, connect } from 'node:net'
import type { TcpSocket } from '../../../src/core/native/plugins'

const OWN_NETWORK = /^(127|10|192\.168|169\.254|172\.(1[6-9]|2\d|3[01]))\./
const CONNECT_MS = 10_000

export const isInOwnNetwork = (ipAddress: string) => isIPv4(ipAddress) && OWN_NETWORK.test(`${ipAddress}.`)

interface Connection {
  socket: Socket
  received: Buffer
  /** Ends the wait of a read. */
  wake: () => void
}

/** Connections of this computer to devices on it and in its own network, and to nothing else. */
export function openTcpSockets(): TcpSocket & { closeAll: () => void } {
  const connections = new Map<number, Connection>()
  let last = 0

  const find = (client: number, failure: string) => {
    const connection = connections.get(client)
    if (!connection) throw new Error(failure)
    return connection
  }

  return {
    connect: ({ ipAddress, port }) =>
      new Promise((resolve, reject) => {
        if (!isInOwnNetwork(ipAddress))
          return reject(new Error(`unreachable: ${ipAddress} is not in the local network`))
        const socket = connect({ host: ipAddress, port, noDelay: true, timeout: CONNECT_MS })
        const connection: Connection = { socket, received: Buffer.alloc(0), wake: () => undefined }
        socket.on('data', (bytes) => {
          connection.received = Buffer.concat([connection.received, bytes])
          connection.wake()
        })
        // Node.js only reports a timeout and leaves the socket open, so it is destroyed here; the
        // error then reaches the listener below and rejects.
        socket.on('timeout', () => socket.connecting && socket.destroy(new Error('ETIMEDOUT: timeout')))
        // Once connected, the promise is settled and this rejects nothing, yet the listener must
        // stay: a socket error without one is thrown as uncaught.
        socket.on('error', reject)
        socket.on('close', () => connection.wake())
        socket.on('connect', () => {
          socket.setTimeout(0)
          connections.set(++last, connection)
          resolve({ client: last })
        })
      }),

    async send({ client, data, encoding }) {
      const { socket } = find(client, 'Send failed: the connection is closed')
      if (!socket.writable) throw new Error('Broken pipe')
      await new Promise<void>((resolve, reject) =>
        socket.write(Buffer.from(data, encoding), (error) =>
          error ? reject(new Error(`Broken pipe: ${error.message}`)) : resolve(),
        ),
      )
    },

    async read({ client, expectLen, timeout }) {
      const connection = find(client, 'The connection is closed')
      if (connection.received.length === 0 && !connection.socket.destroyed)
        await new Promise<void>((resolve) => {
          const timer = setTimeout(resolve, timeout)
          connection.wake = () => {
            clearTimeout(timer)
            resolve()
          }
        })
      const { received, socket } = connection
      if (received.length === 0 && socket.destroyed) throw new Error('The connection is closed')
      // With ten bytes received and expectLen 4, four are returned and six stay for the next read.
      // A read may also give fewer than asked for, or an empty text after the timeout.
      connection.received = received.subarray(expectLen)
      return { result: received.toString('latin1', 0, expectLen) }
    },

    disconnect({ client }) {
      connections.get(client)?.socket.destroy()
      connections.delete(client)
      return Promise.resolve()
    },

    closeAll() {
      for (const { socket } of connections.values()) socket.destroy()
      connections.clear()
    },
  }
}
