import { createServer } from 'node:net'

/** A mail server that takes every letter but those for which `refuse` has an answer, by their receiver or by what they say. */
export async function startMailServer(refuse: (said: string) => string | undefined) {
  const heard: string[] = []
  const server = createServer((socket) => {
    let letter: string | null = null
    socket.write('220 ready\r\n')
    socket.on('data', (data) => {
      const text = data.toString()
      heard.push(text)
      if (letter !== null) letter += text
      if (letter !== null && !letter.endsWith('\r\n.\r\n')) return
      const answer = refuse(letter ?? text) ?? '250 fine'
      const begins = letter === null && text.startsWith('DATA')
      letter = begins ? '' : null
      socket.write(`${begins ? '354 go on' : answer}\r\n`)
    })
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  const { port } = server.address() as { port: number }
  return { url: `smtp://127.0.0.1:${port}`, heard, close: () => void server.close() }
}
