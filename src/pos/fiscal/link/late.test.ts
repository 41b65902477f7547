/*
 * Runs a `PrinterLink` over real sockets against a simulated printer that answers too slowly, and
 * checks that the late reply does not reach the next question.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { novitus, Printer } from '../../../../platform/native/printers'
import { openTcpSockets } from '../../../../platform/native/till/tcpSocket'
import { PrinterLink } from './PrinterLink'
import { wrapNovitusPacket } from '../novitus/xml'

afterEach(() => {
  vi.restoreAllMocks()
  delete window.kelmoraShell
})

it('an answer that comes too late is not taken for the next one', async () => {
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {})
  const printer = new Printer(novitus)
  const port = await printer.listen(0)
  const sockets = openTcpSockets()
  // The simulated printer listens on whatever port was free, while the link asks for the usual
  // one. The port is replaced here, so a reopened connection arrives there too.
  const connect: typeof sockets.connect = ({ ipAddress }) => sockets.connect({ ipAddress, port })
  window.kelmoraShell = { platform: 'android', plugins: { TcpSocket: { ...sockets, connect } } }
  const link = new PrinterLink()
  await link.open('127.0.0.1', novitus.port)
  const ask = (question: string, timeoutMs: number) =>
    link.alone((line) =>
      line.sendAndReceive(
        wrapNovitusPacket(question),
        { encoding: 'utf8', isComplete: (reply) => reply.includes('</packet>'), isNameless: true },
        timeoutMs,
      ),
    )
  printer.trouble = { slowMs: 900 }
  // The reply takes 900 ms and the wait ends after 100, so the answer is empty and still owed.
  expect(await ask('<enq/>', 100)).toBe('')
  // Since the replies are nameless, the link opens a new connection before asking this.
  expect(await ask('<dle/>', 3000)).toContain('<dle ')
  await link.close()
  await printer.close()
})
