import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { ShellPlugins } from '@/core/native/plugins'
import { PrinterLink } from '../link/PrinterLink'
import { printerOn } from '../printerOn'
import { buildPosnetFrame } from './frame'

type Fault = 'unheard' | 'unanswered' | 'cut after' | 'cut before' | 'refused'

/** A printer that closes receipts, counts them and fails once where it is told to. */
function startPrinter(faultAt: string, fault?: Fault) {
  const printer = { isOpen: false, number: 100, heard: [] as string[], printed: [] as string[], sockets: 0 }
  let pending: Fault | undefined = fault
  let waiting = ''

  function answer(command: string): string {
    const name = command.split('\t')[0]!
    const refuse = (code: number) => `${name}\t?${code}\t`
    if (name === 'scnt') return printer.isOpen ? refuse(11) : `scnt\tbn${printer.number}\t`
    if (name === 'trinit' && printer.isOpen) return refuse(2038)
    if (name === 'trinit') printer.isOpen = true
    if (name === 'prncancel') printer.isOpen = false
    if (name === 'trend') {
      if (!printer.isOpen) return refuse(2)
      printer.isOpen = false
      return `trend\tbn${++printer.number}\tfnABC\t`
    }
    if (name === 'formformattedline') printer.printed.push(command.split('s1')[1]!.slice(0, -1))
    return `${name}\t`
  }

  const TcpSocket: ShellPlugins['TcpSocket'] = {
    connect: async () => ({ client: ++printer.sockets }),
    disconnect: async () => {},
    async send({ client, data }) {
      if (client !== printer.sockets) throw new Error('Broken pipe')
      const text = Buffer.from(data, 'hex').toString('latin1')
      const command = text.slice(1, text.lastIndexOf('#'))
      expect(text).toBe(buildPosnetFrame(command))
      printer.heard.push(command.split('\t')[0]!)
      const now = command.startsWith(faultAt) ? pending : undefined
      if (now) pending = undefined
      if (now === 'cut before') printer.sockets++
      if (now === 'refused') waiting += '\x15'
      if (now === 'unheard' || now === 'cut before' || now === 'refused') return
      const reply = buildPosnetFrame(answer(command))
      if (now === 'cut after') printer.sockets++
      if (!now) waiting += reply
    },
    async read({ timeout }) {
      if (!waiting) await new Promise((resolve) => setTimeout(resolve, timeout))
      const result = waiting
      waiting = ''
      return { result }
    },
  }
  window.kelmoraShell = { platform: 'android', plugins: { TcpSocket } }
  return printer
}

const receipt = {
  items: [{ name: 'Żurek', price: 1999, quantity: '1.5', vat: 'B', unit: 'szt.' }],
  payments: [{ method: 'cash' as const, amount: 5000 }],
  cashier: 'Ola',
  systemNo: '7',
}

beforeEach(() => {
  vi.useFakeTimers()
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {})
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  delete window.kelmoraShell
})

async function connected() {
  const link = new PrinterLink()
  link.model = 'posnet_thermal_xl'
  await link.open('192.168.8.40', 6666)
  return printerOn(link)
}

async function settled<Told>(work: Promise<Told>): Promise<Told> {
  let isDone = false
  void work.finally(() => (isDone = true))
  while (!isDone) await vi.advanceTimersByTimeAsync(100)
  return work
}

const faults: Fault[] = ['unheard', 'unanswered', 'cut before', 'cut after', 'refused']

it.each(['scnt', 'trinit', 'trline', 'trend'].flatMap((at) => faults.map((fault) => [at, fault] as const)))(
  'a fault at %s (%s) neither doubles nor forgets a receipt',
  async (at, fault) => {
    const printer = startPrinter(at, fault)
    const device = await connected()
    const printout = await settled(device.printReceipt(receipt))
    if (printout.outcome === 'refused') {
      expect([fault, printer.number, printer.isOpen]).toEqual(['refused', 100, false])
      return
    }
    expect(printout).toMatchObject({ outcome: 'printed', receiptNumber: 101, isWhole: true })
    expect([printer.number, printer.isOpen]).toEqual([101, false])
  },
)
