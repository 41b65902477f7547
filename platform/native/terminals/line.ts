/*
 * Carries objects as messages between two ends, over a TCP socket with one JSON text per line or
 * directly within one program. Whoever gets a line sets `onMessage` and `onClose` on it; until
 * then both do nothing.
 */
import { connect, type Socket } from 'node:net'

/** A connection that carries messages. What is sent after its end is lost. */
export interface Line {
  send: (message: object) => void
  close: () => void
  onMessage: (message: never) => void
  onClose: () => void
}

const newLine = (): Line => ({
  send: () => undefined,
  close: () => undefined,
  onMessage: () => undefined,
  onClose: () => undefined,
})

/** Both ends of a line within this program, for tests that wind the clock. */
export function joinLines(): [Line, Line] {
  const ends = [newLine(), newLine()] as [Line, Line]
  let isOpen = true
  ends.forEach((end, index) => {
    const other = ends[1 - index]!
    end.send = (message) => {
      // Copied as a socket would do it: undefined fields vanish, and later changes by the sender
      // are not seen.
      const copy = JSON.parse(JSON.stringify(message)) as never
      // Asked at delivery, so a message still queued when the line closes is lost.
      queueMicrotask(() => isOpen && other.onMessage(copy))
    }
    end.close = () => {
      if (!isOpen) return
      isOpen = false
      queueMicrotask(() => ends.forEach(({ onClose }) => onClose()))
    }
  })
  return ends
}

/** A socket on which each line of text is a message. */
export function overSocket(socket: Socket): Line {
  const line = newLine()
  let rest = ''
  socket.setEncoding('utf8')
  socket.on('data', (text: string) => {
    const messages = (rest + text).split('\n')
    // The last piece has no line end yet: of '{"a":1}\n{"b"' the '{"b"' waits for the next data.
    rest = messages.pop()!
    for (const message of messages)
      try {
        line.onMessage(JSON.parse(message) as never)
      } catch {
        socket.destroy()
      }
  })
  socket.on('error', () => undefined)
  socket.on('close', () => line.onClose())
  line.send = (message) => {
    if (socket.writable) socket.write(`${JSON.stringify(message)}\n`)
  }
  line.close = () => void socket.destroy()
  return line
}

export type Connect = (ip: string, port: number, timeoutMs: number) => Promise<Line>

export const connectByTcp: Connect = (host, port, timeoutMs) =>
  new Promise((resolve, reject) => {
    const socket = connect({ host, port, noDelay: true, timeout: timeoutMs })
    socket.once('timeout', () => socket.destroy(new Error('ETIMEDOUT')))
    socket.once('error', reject)
    socket.once('connect', () => {
      // The limit is for connecting only; a guest may leave the line quiet for longer.
      socket.setTimeout(0)
      resolve(overSocket(socket))
    })
  })
