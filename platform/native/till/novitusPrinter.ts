/*
 * Drives a Novitus printer over TCP. Printing operations turn their options into a `novitusXml`
 * job that talks through a `Line`; `openLine` builds that line on one socket at a time and reopens
 * it when needed. `openNovitusPrinter` holds the current line in `open` and sends the jobs through
 * `alone`, one after the other. `connect` has to succeed first, since a job asked for without a
 * line fails with `SILENT`. Scanning and testing go past the line and its queue, through `probe`.
 */
import type { ShellPlugins } from '../../../src/core/native/plugins'
import { SILENT } from '../../../src/pos/fiscal/hook/silent'
import type { Line } from '../../../src/pos/fiscal/link/PrinterLink'
import { novitusXml } from '../../../src/pos/fiscal/novitus/novitusXml'
import type { SdkLine, SdkResult } from '../../../src/pos/fiscal/novitus/sdk'
import type { Answer, NonFiscalLine, Printout } from '../../../src/pos/fiscal/printer'
import { probe, scanNetwork } from './scanNetwork'
import { openTcpSockets } from './tcpSocket'

const PORTS = [6001, 6666, 1001, 9100]

interface Place {
  ip: string
  port: number
  timeout: number
}

/** The way to one printer; once it is closed nothing reaches the printer by it. */
async function openLine({ ip, port, timeout }: Place) {
  const sockets = openTcpSockets()
  let client: number | null = null
  let isClosed = false
  // Sets `client` or rejects, after `timeout` milliseconds at the latest. Losing the race does not
  // cancel the attempt, so the connection may still be made and has to be closed then.
  const connect = async () => {
    const answer = sockets.connect({ ipAddress: ip, port })
    let isLate = false
    const late = new Promise<never>((_, reject) =>
      setTimeout(() => {
        isLate = true
        reject(new Error('timeout'))
      }, timeout),
    )
    // a printer talks to one till at a time: what nobody waits for any more would keep it busy
    answer.then((made) => (isLate || isClosed ? sockets.disconnect(made) : undefined)).catch(() => undefined)
    ;({ client } = await Promise.race([answer, late]))
  }
  // Drops the old socket first and tells by its result, not by an error, whether there is a new
  // one. `isClosed` is looked at again at the end because `close` may come during the wait.
  const reopen = async () => {
    sockets.closeAll()
    client = null
    if (!isClosed) await connect().catch(() => undefined)
    return !isClosed && client !== null
  }
  const line: Line = {
    isOpen: () => client !== null,
    reopen,
    willClose: async () => undefined,
    sendFireAndForget: async (data, encoding) => sockets.send({ client: client ?? 0, data, encoding }),
    // Gives back what has come by the deadline, which may be incomplete or empty. The time for
    // reopening counts too.
    async sendAndReceive(data, { encoding, isComplete }, timeoutMs = 10_000) {
      const until = Date.now() + timeoutMs
      if (client === null && !(await reopen())) throw new Error(SILENT)
      // The whole exchange stays with the socket that was asked, even if `client` changes during a
      // wait.
      const asked = client!
      await sockets.send({ client: asked, data, encoding })
      let received = ''
      while (!isComplete(received)) {
        if (Date.now() >= until) {
          // no answer says what it answers: one that comes too late would be taken for the next
          await sockets.disconnect({ client: asked })
          // Makes the next exchange open a new connection.
          client = null
          return received
        }
        // Each read may wait only for what is left: with 10000 ms in all and 4000 gone, 6000.
        const { result = '' } = await sockets.read({ client: asked, expectLen: 4096, timeout: until - Date.now() })
        received += result
      }
      return received
    },
  }
  // Unlike in `reopen`, a failure of the first connection reaches the caller.
  await connect()
  return {
    line,
    close() {
      isClosed = true
      client = null
      sockets.closeAll()
    },
  }
}

/** Where nobody knows whether it came out the call fails, as it does when no answer comes. */
function resultOf(printout: Printout): SdkResult {
  if (printout.outcome === 'unsure') throw new Error(printout.reason ?? SILENT)
  // A refusal is a result, not an error: the printer did answer.
  if (printout.outcome === 'refused') return { success: false, error: printout.error ?? SILENT }
  return { success: true, receiptNumber: printout.receiptNumber }
}

/**
 * The attributes are bits: 5 is 1 + 4, so enlarged and double width but not double height.
 */
const lineOf = ({ text, bold, center, fontAtributes = 0 }: SdkLine): NonFiscalLine => ({
  text,
  bold,
  center,
  enlarged: (fontAtributes & 1) > 0,
  doubleHeight: (fontAtributes & 2) > 0,
  doubleWidth: (fontAtributes & 4) > 0,
})

/** Novitus printers in their own language, one thing after the other. */
export function openNovitusPrinter(): ShellPlugins['NovitusPrinter'] & { closeAll: () => void } {
  let open: Awaited<ReturnType<typeof openLine>> | null = null
  // The end of the queue. It never rejects, or one failed job would stop all later ones.
  let last: Promise<unknown> = Promise.resolve()
  let isStopped = false
  let closings = 0
  const close = () => {
    closings++
    open?.close()
    open = null
  }

  // The line is noted when the job is asked for, not when its turn comes, so a job queued before a
  // new `connect` fails instead of printing on the new line.
  function alone<Told>(work: (line: Line) => Promise<Told>): Promise<Told> {
    const asked = open
    const turn = last.then(() => {
      // whoever has connected anew waits no longer for what he had asked before
      if (!asked || asked !== open) throw new Error(SILENT)
      return work(asked.line)
    })
    last = turn.catch(() => undefined)
    return turn
  }
  const obey = (work: (line: Line) => Promise<Answer>) => async () => {
    const { success, error } = await alone(work)
    if (!success) throw new Error(error ?? SILENT)
  }

  return {
    async connect(place) {
      close()
      // Each `connect` and `disconnect` raises `closings`. If two connects overlap, the first
      // notes 1 and the second 2; when the first is made it finds 2, closes its own line and
      // fails.
      const wanted = closings
      const made = await openLine(place)
      if (wanted === closings) open = made
      else {
        made.close()
        throw new Error(SILENT)
      }
    },
    async disconnect() {
      close()
    },
    closeAll: close,

    async getStatus() {
      const status = await alone(novitusXml.getStatus)
      if (!status?.online) throw new Error(SILENT)
      return status
    },
    // The header lines are printed too, but at the foot, before the footer lines.
    printReceipt: async ({ headerLines = [], footerLines = [], ...receipt }) =>
      resultOf(
        await alone((line) =>
          novitusXml.printReceipt(line, { ...receipt, footerLines: [...headerLines, ...footerLines] }),
        ),
      ),
    // The address becomes one line; an empty one is left out as undefined.
    printInvoice: async ({ buyerAddress, ...invoice }) =>
      resultOf(
        await alone((line) =>
          novitusXml.printInvoice(line, { ...invoice, buyerAddress: buyerAddress.join(', ') || undefined }),
        ),
      ),
    printNonFiscal: ({ lines }) => obey((line) => novitusXml.printNonFiscal(line, lines.map(lineOf)))(),
    printDailyReport: obey(novitusXml.printDailyReport),
    printPeriodicReport: ({ year, month, type }) =>
      obey((line) => novitusXml.printMonthlyReport(line, year, month, type === 7))(),
    cancelTransaction: obey(novitusXml.cancelTransaction),
    openDrawer: obey(novitusXml.openDrawer),

    // `ports` goes before `port`: "6001,9100" gives [6001, 9100]. With neither, or port 0, the
    // usual ones are tried.
    async scanForPrinters({ port, ports, timeout, subnet }) {
      isStopped = false
      const wanted = ports?.split(',').map(Number) ?? (port ? [port] : PORTS)
      const printers = await scanNetwork(wanted, subnet ? [subnet] : undefined, timeout, () => isStopped)
      return { printers, subnet }
    },
    // Probes under way still finish, and the scan answers with what it has found so far.
    async stopScan() {
      isStopped = true
    },
    // The asked port is probed first in the list and the rest follow in the order of `PORTS`,
    // which is what lets `otherOpenPorts` match them by index. A refused connection also shows
    // that the device is there.
    async testConnection({ ip, port, timeout }) {
      const [answer, ...others] = await Promise.all(
        [port, ...PORTS.filter((other) => other !== port)].map((each) => probe(ip, each, timeout)),
      )
      const isThere = [answer, ...others].some((one) => typeof one === 'number' || /REFUSED/.test(one ?? ''))
      return {
        ip,
        port,
        tcpConnected: typeof answer === 'number',
        tcpError: typeof answer === 'string' ? answer : undefined,
        responseTime: typeof answer === 'number' ? answer : undefined,
        pingReachable: isThere,
        otherOpenPorts: PORTS.filter((other) => other !== port).filter((_, index) => typeof others[index] === 'number'),
      }
    },
  }
}
