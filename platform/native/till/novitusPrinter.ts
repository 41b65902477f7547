import type { ShellPlugins } from '../../../src/core/native/plugins'
import type { SdkResult } from '../../../src/pos/fiscal/novitus/sdk'
import {
  buildNovitusInvoice,
  buildNovitusPrintout,
  buildNovitusReceipt,
  emptyElement,
  parseNovitusReply,
  wrapNovitusPacket,
} from '../../../src/pos/fiscal/novitus/xml'
import { probe, scanNetwork } from './scanNetwork'
import { openTcpSockets } from './tcpSocket'

const END = '</crc>'
const PORTS = [6001, 6666, 1001, 9100]
const SILENT = 'Drukarka nie odpowiada. Sprawdź, czy jest włączona i podłączona do sieci.'

interface Reply {
  success: boolean
  error?: string
  receiptNumber?: string
  fiscalNumber?: string
  text: string
}

/** Novitus printers in their own language, one question after the other. */
export function openNovitusPrinter(): ShellPlugins['NovitusPrinter'] & { closeAll: () => void } {
  const sockets = openTcpSockets()
  let client: number | null = null
  let last: Promise<unknown> = Promise.resolve()
  let isStopped = false

  async function exchange(asked: number, body: string, timeoutMs: number): Promise<Reply> {
    const until = Date.now() + timeoutMs
    await sockets.send({ client: asked, data: wrapNovitusPacket(body), encoding: 'utf8' })
    let received = ''
    while (!received.includes(END)) {
      if (Date.now() >= until) throw new Error('timeout')
      const { result = '' } = await sockets.read({ client: asked, expectLen: 4096, timeout: until - Date.now() })
      received += result
    }
    const text = Buffer.from(received, 'latin1').toString()
    return { ...parseNovitusReply(text), text }
  }

  function ask(body: string, timeoutMs = 10_000): Promise<Reply> {
    const asked = client
    const reply = last.then(async () => {
      try {
        // whoever has connected anew waits no longer for what he had asked before
        if (asked === null || asked !== client) throw new Error('The connection is closed')
        return await exchange(asked, body, timeoutMs)
      } catch (error) {
        console.warn('Novitus:', error instanceof Error ? error.message : error)
        // no answer says what it answers: one that comes too late would be taken for the next
        if (asked !== null && asked === client) {
          client = null
          await sockets.disconnect({ client: asked })
        }
        throw new Error(SILENT, { cause: error })
      }
    })
    last = reply.catch(() => undefined)
    return reply
  }

  async function order(body: string, timeoutMs?: number): Promise<void> {
    const { success, error } = await ask(body, timeoutMs)
    if (!success) throw new Error(error ?? SILENT)
  }

  async function print(body: string): Promise<SdkResult> {
    const { success, error, receiptNumber, fiscalNumber, text } = await ask(body, 60_000)
    return { success, error, receiptNumber, fiscalNumber, diagLog: text }
  }

  return {
    async connect({ ip, port, timeout }) {
      const late = new Promise<never>((_, reject) => setTimeout(() => reject(new Error('timeout')), timeout))
      client = null
      sockets.closeAll()
      ;({ client } = await Promise.race([sockets.connect({ ipAddress: ip, port }), late]))
    },
    async disconnect() {
      client = null
      sockets.closeAll()
    },
    closeAll: () => sockets.closeAll(),

    async getStatus() {
      const { success, error, receiptNumber, text } = await ask(emptyElement('polecenie', { nazwa: 'status' }))
      return {
        online: true,
        paperPresent: !/papier/i.test(error ?? ''),
        paperLow: false,
        fiscalMode: true,
        transactionOpen: text.includes('transakcja="tak"'),
        errorCode: success ? 0 : 1,
        errorDescription: error,
        lastReceiptNumber: receiptNumber === undefined ? undefined : Number(receiptNumber),
      }
    },

    async printReceipt({ items, payments, cashier, customerNip, headerLines = [], footerLines = [] }) {
      const printed = await print(buildNovitusReceipt(items, payments, { cashier, customerNip }))
      const lines = [...headerLines, ...footerLines].filter((text) => text.trim())
      if (printed.success && lines.length > 0)
        // the receipt is out, whatever becomes of what belongs below it
        await ask(buildNovitusPrintout(lines.map((text) => ({ text })))).catch(() => undefined)
      return printed
    },
    printInvoice: ({ buyerAddress, ...invoice }) =>
      print(buildNovitusInvoice({ ...invoice, buyerAddress: buyerAddress.join(', ') || undefined })),
    printNonFiscal: ({ lines }) =>
      order(
        buildNovitusPrintout(lines.map(({ text, bold, fontAtributes }) => ({ text, bold: bold || !!fontAtributes }))),
      ),

    printDailyReport: () => order(emptyElement('raport', { nazwa: 'dobowy' }), 30_000),
    printPeriodicReport: ({ year, month, type }) =>
      order(
        emptyElement('raport', {
          nazwa: 'okresowy',
          typ: type === 7 ? 'podsumowanie' : 'pelny',
          miesiac: month,
          rok: year,
        }),
        60_000,
      ),
    cancelTransaction: () => order(emptyElement('paragon', { anuluj: 'tak' })),
    openDrawer: () => order(emptyElement('polecenie', { nazwa: 'szuflada' })),

    async scanForPrinters({ port, ports, timeout, subnet }) {
      isStopped = false
      const wanted = ports?.split(',').map(Number) ?? (port ? [port] : PORTS)
      const printers = await scanNetwork(wanted, subnet ? [subnet] : undefined, timeout, () => isStopped)
      return { printers, subnet }
    },
    async stopScan() {
      isStopped = true
    },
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
