import { createServer } from 'node:net'

type Answer = string | undefined

/**
 * A mail server that takes every letter but those for which `refuse` has an answer, by their receiver or by what they say. An
 * answer may take its time.
 */
export async function startMailServer(refuse: (said: string) => Answer | Promise<Answer>) {
  const heard: string[] = []
  const connections = { open: 0, most: 0 }
  const server = createServer((socket) => {
    connections.most = Math.max(connections.most, ++connections.open)
    socket.on('close', () => connections.open--)
    let letter: string | null = null
    socket.write('220 ready\r\n')
    socket.on('data', async (data) => {
      const text = data.toString()
      heard.push(text)
      if (letter !== null) letter += text
      if (letter !== null && !letter.endsWith('\r\n.\r\n')) return
      const said = letter ?? text
      const begins = letter === null && text.startsWith('DATA')
      letter = begins ? '' : null
      const answer = (await refuse(said)) ?? '250 fine'
      socket.write(`${begins ? '354 go on' : answer}\r\n`)
    })
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  const { port } = server.address() as { port: number }
  return { url: `smtp://127.0.0.1:${port}`, heard, connections, close: () => void server.close() }
}
