/*
 * Runs `openNovitusPrinter` against a local TCP server that counts the connections made and those
 * still open, with connects that overlap each other and a disconnect.
 */
import { createServer, type Socket } from 'node:net'
import { expect, it } from 'vitest'
import { openNovitusPrinter } from './novitusPrinter'

it('keeps one connection to a printer, and none that was given up while it was made', async () => {
  const open = new Set<Socket>()
  let made = 0
  const server = createServer((socket) => {
    made++
    open.add(socket)
    socket.on('error', () => {}).on('close', () => open.delete(socket))
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  const { port } = server.address() as { port: number }
  const printer = openNovitusPrinter()
  const connect = () => printer.connect({ ip: '127.0.0.1', port, timeout: 2000 })

  const tries = await Promise.allSettled([connect(), connect()])
  expect(tries.map(({ status }) => status)).toEqual(['rejected', 'fulfilled'])
  await expect.poll(() => [made, open.size]).toEqual([2, 1])
  // This connect first closes the line of the second try; the disconnect then overtakes it, so
  // three were made and none is left.
  const third = connect()
  await printer.disconnect()
  await expect(third).rejects.toThrow()
  await expect.poll(() => [made, open.size]).toEqual([3, 0])
  server.close()
})
