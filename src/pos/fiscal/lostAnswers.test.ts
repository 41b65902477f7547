/*
 * Plays printers of three languages that lose one message or answer at a chosen command, and
 * checks that a sale still gives one receipt or is honestly called unsure. A `Kind` names what was
 * sent and answers it, changing a `State` on the way; `connect` puts it behind a fake socket with
 * one fault and hands back the printer under test. Since the test owns the `State`, it can compare
 * what the till reports with what the printer really did.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { ShellPlugins } from '@/core/native/plugins'
import { buildElzabFrame, GS, parseElzabReply } from './elzab/frame'
import { PrinterLink } from './link/PrinterLink'
import { buildPosnetFrame } from './posnet/frame'
import { printerOn } from './printerOn'

interface State {
  /** without a cable from the fault on */
  isGone?: boolean
  isOpen: boolean
  /**
   * Number of the last receipt that came out. It rises when one is closed, not when one is begun
   * or cancelled.
   */
  number: number
}

/** A printer as far as receipts go: what it hears has a name, and an answer that may change its state. */
interface Kind {
  model: string
  port: number
  /**
   * Faults are placed by this name, so it has to match the command names listed in `kinds`.
   */
  nameOf: (sent: Buffer) => string
  answer: (name: string, state: State) => string
}

const posnet: Kind = {
  model: 'posnet_thermal_xl',
  port: 6666,
  // Drops the start byte and keeps what stands before the first tab, so a frame that starts with
  // trend and a tab after that byte is named 'trend'.
  nameOf: (sent) => sent.toString('latin1').slice(1).split('\t')[0]!,
  answer(name, state) {
    const refuse = (code: number) => buildPosnetFrame(`${name}\t?${code}\t`)
    // the last one's number, and how many came out
    if (name === 'scnt') return buildPosnetFrame(`scnt\tbt${state.number}\tbn${state.number - 50}\t`)
    if (name === 'strns') return buildPosnetFrame(`strns\tto${Number(state.isOpen)}\t`)
    if (name === 'trinit' && state.isOpen) return refuse(2038)
    // Covers lines, payments and the closing: without an open receipt they are refused and the
    // state stays as it was. A closing that is sent twice therefore cannot raise the number twice.
    if (name.startsWith('tr') && name !== 'trinit' && !state.isOpen) return refuse(2005)
    if (name === 'trinit') state.isOpen = true
    if (name === 'prncancel' || name === 'trend') state.isOpen = false
    if (name === 'trend') state.number++
    return buildPosnetFrame(`${name}\t`)
  },
}

/** Of an order nothing is said. */
const novitus: Kind = {
  model: 'novitus_deon_online',
  port: 6001,
  // The leftmost match names the packet. A closing also carries checkout="1", but its
  // action="close" comes earlier, so it is named 'close'. A packet with none of these words makes
  // the call throw.
  nameOf: (sent) => /dle|enq|get|lasttransaction|checkout|begin|item|close|cancel|printout/.exec(sent.toString())![0],
  answer(name, state) {
    const say = (body: string) => `<packet>${body}</packet>`
    if (name === 'get') return say('<error action="get" value="0"/>')
    if (name === 'dle') return say('<dle online="yes" papererror="no"/>')
    if (name === 'enq') return say(`<enq intransaction="${state.isOpen ? 'yes' : 'no'}"/>`)
    if (name === 'lasttransaction') return say(`<info state="close" type="receipt" number="${state.number}"/>`)
    if (name === 'checkout') return say(`<info action="checkout" lastreceipt="${state.number}"/>`)
    if (name === 'close' && state.isOpen) state.number++
    // Questions have returned by now. Of the orders, 'begin' opens a receipt, while 'close' and
    // 'cancel' leave none open; items and printouts change nothing.
    if (name !== 'item' && name !== 'printout') state.isOpen = name === 'begin'
    return ''
  },
}

/**
 * `closing` is the command at which the receipt comes out, 'LCL' or 'SER'. With `cancelsAnything`
 * a cancel is accepted even when no receipt is open, so its success does not prove that one was.
 */
const elzab = (closing: string, cancelsAnything = false): Kind => ({
  model: 'elzab_online',
  port: 1001,
  nameOf(sent) {
    const { commandId, command, fields } = parseElzabReply(sent.toString('hex'))
    expect(Number(commandId)).toBeGreaterThan(0)
    // The sum and the cancel share a command and differ in field R. They get separate names so
    // that a fault at 'LCL' does not hit a cancel.
    return command === 'LCL' && 'R' in fields && fields.R === 'B' ? 'cancel' : command
  },
  answer(name, state) {
    const say = (body: string) => Buffer.from(buildElzabFrame(body, 1), 'hex').toString('latin1')
    const needsReceipt = ['LOR', 'LIT', 'LBP', 'LCL', 'cancel'].includes(name)
    if (needsReceipt && !state.isOpen && !(cancelsAnything && name === 'cancel')) return say('10')
    if (name === 'LPC' && state.isOpen) return say(`11${GS}A`)
    if (name === 'LPC') state.isOpen = true
    if (name === 'cancel') state.isOpen = false
    if (name === closing && state.isOpen) {
      state.isOpen = false
      state.number++
    }
    // Tells the number of the open receipt, or of the last one if none is open. With 100 out, an
    // open receipt says J101, and once it is closed the number is 101 and the answer is still
    // J101.
    return say(`${name}${GS}J${state.number + Number(state.isOpen)}`)
  },
})

/**
 * 'unheard' drops the command, 'unanswered' carries it out but loses the reply. The 'cut off' pair
 * also ends the connection, before or after the command is carried out. 'gone after' carries it
 * out and then lets no connection open.
 */
type Fault = 'unheard' | 'unanswered' | 'cut off before' | 'cut off after' | 'gone after'

/** A till with a printer that fails once, where it is told to. */
async function connect({ model, port, nameOf, answer }: Kind, state: State, faultAt?: string, fault?: Fault) {
  let [socket, waiting, pending] = [0, '', fault]
  const TcpSocket: ShellPlugins['TcpSocket'] = {
    connect: async () => {
      if (state.isGone) throw new Error('EHOSTUNREACH')
      waiting = ''
      return { client: ++socket }
    },
    disconnect: async () => {},
    async send({ client, data, encoding }) {
      if (client !== socket) throw new Error('Broken pipe')
      const sent = Buffer.from(data, encoding)
      const name = nameOf(sent)
      const now = name === faultAt ? pending : undefined
      // Cleared at its first use, so a repeated command gets through.
      if (now) pending = undefined
      const reply = now === 'unheard' || now === 'cut off before' ? '' : answer(name, state)
      if (now === 'gone after') state.isGone = true
      // The link now holds an outdated client number, so its next send or read throws until it
      // connects again.
      if (now?.startsWith('cut off')) socket++
      // A reply hit by the fault is never queued, so the reader meets silence and not an error.
      if (!now && !state.isGone)
        waiting += Buffer.from(reply, encoding === 'utf8' ? 'utf8' : 'latin1').toString('latin1')
    },
    async read({ client, timeout }) {
      if (client !== socket) throw new Error('Socket closed')
      // An empty buffer costs the whole timeout on the fake clock and then gives an empty result,
      // as a silent printer would.
      if (!waiting) await new Promise((resolve) => setTimeout(resolve, timeout))
      const result = waiting
      waiting = ''
      return { result }
    },
  }
  window.kelmoraShell = { platform: 'android', plugins: { TcpSocket } }
  const link = new PrinterLink()
  link.model = model
  await link.open('192.168.8.40', port)
  return printerOn(link)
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

/**
 * Advances in small steps until the work is done, because a sale with a fault takes an unknown
 * number of timeouts. It needs the fake timers, and work that never settles would keep it looping.
 */
async function settled<Told>(work: Promise<Told>): Promise<Told> {
  let isDone = false
  void work.finally(() => (isDone = true))
  while (!isDone) await vi.advanceTimersByTimeAsync(100)
  return work
}

/**
 * Each kind comes with the commands at which a fault is tried: 29 places with 4 faults make 116
 * sales.
 */
const kinds = {
  Posnet: [posnet, ['scnt', 'trinit', 'trline', 'trend', 'formstart']],
  Novitus: [novitus, ['enq', 'get', 'lasttransaction', 'begin', 'close', 'printout']],
  'Elzab that prints at the sum': [elzab('LCL'), ['YSR', 'LPC', 'LIT', 'LCL', 'SER', 'RNP']],
  'Elzab that prints at the end': [elzab('SER'), ['YSR', 'LPC', 'LIT', 'LCL', 'SER', 'RNP']],
  'Elzab that cancels what is closed': [elzab('LCL', true), ['YSR', 'LPC', 'LIT', 'LCL', 'SER', 'RNP']],
} as const
/**
 * 'gone after' is left out because the printer would stay away and the outcome could not be
 * settled; it has a test of its own.
 */
const faults = ['unheard', 'unanswered', 'cut off before', 'cut off after'] as const

it.each(
  Object.entries(kinds).flatMap(([name, [kind, places]]) =>
    places.flatMap((at) => faults.map((fault) => [name, at, fault, kind] as const)),
  ),
)('%s: with %s %s one receipt comes out', async (_, at, fault, kind) => {
  const state = { isOpen: false, number: 100 }
  const printer = await connect(kind, state, at, fault)
  const printout = await settled(printer.printReceipt(receipt))
  if (at === 'LCL' && printout.outcome === 'unsure') {
    // the cashier looks at the paper: it may be out, but no second one is
    expect(state.isOpen).toBe(false)
    expect(state.number).toBeLessThanOrEqual(101)
    return
  }
  // 101 means exactly one more than before: 100 would be a lost receipt, 102 a double one.
  expect([printout.outcome, state]).toEqual(['printed', { isOpen: false, number: 101 }])
  expect(printout).toHaveProperty('receiptNumber', 101)
})

it.each(Object.entries(kinds))('%s: a receipt that was left open does not stop the next one', async (_, [kind]) => {
  const state = { isOpen: true, number: 100 }
  const printer = await connect(kind, state)
  expect(await settled(printer.printReceipt(receipt))).toMatchObject({ outcome: 'printed', isWhole: true })
  // The number rises by one, not two, so the receipt left open was cancelled and not closed.
  expect(state).toEqual({ isOpen: false, number: 101 })
})

it('a printer that is gone is asked again once it is back; until then nobody knows', async () => {
  const state: State = { isOpen: false, number: 100 }
  // The closing is carried out before the printer goes, so 101 is out although the till hears
  // nothing of it.
  const printer = await connect(posnet, state, 'trend', 'gone after')
  const printout = await settled(printer.printReceipt(receipt))
  expect(printout).toMatchObject({ outcome: 'unsure', numberBefore: 50 })
  expect(await settled(printer.wasPrinted({ numberBefore: 50 }))).toMatchObject({ outcome: 'unsure' })
  state.isGone = false
  expect(await settled(printer.wasPrinted({ numberBefore: 50 }))).toMatchObject({
    outcome: 'printed',
    receiptNumber: 101,
  })
  // The printer now counts 101 - 50 = 51 receipts. Against 50 that proves a new one, while against
  // 51 nothing has come out since.
  expect(await settled(printer.wasPrinted({ numberBefore: 51 }))).toMatchObject({ outcome: 'refused' })
})

it('nothing comes between the frames of a document', async () => {
  const state = { isOpen: false, number: 100 }
  const heard: string[] = []
  const answer: Kind['answer'] = (name, now) => {
    heard.push(name)
    return posnet.answer(name, now)
  }
  const printer = await connect({ ...posnet, answer }, state)
  // Without the order number nothing is printed below the receipt, which keeps the expected list
  // to the sale itself.
  const { systemNo: _, ...plain } = receipt
  await settled(Promise.all([printer.printReceipt(plain), printer.openDrawer(), printer.printReceipt(plain)]))
  const sale = ['strns', 'scnt', 'trinit', 'trline', 'trpayment', 'trend', 'strns', 'scnt']
  // The drawer is asked for while the first sale is still running, yet it is heard after that
  // sale's last frame and before the second begins.
  expect(heard).toEqual([...sale, 'opendrwr', ...sale])
})

it('a receipt that another till is printing is left alone', async () => {
  const state = { isOpen: true, number: 100 }
  const printer = await connect(posnet, state)
  setTimeout(() => Object.assign(state, { isOpen: false, number: 101 }), 2200)
  const start = Date.now()
  expect(await settled(printer.printReceipt(receipt))).toHaveProperty('receiptNumber', 102)
  // Shows that the till waited for the other receipt to end, at 2200 ms, instead of cancelling it.
  expect(Date.now() - start).toBeGreaterThan(2100)
})

it('an Elzab receipt that is out is not asked about when another till has begun the next one', async () => {
  const kind = elzab('LCL')
  const heard: string[] = []
  const answer: Kind['answer'] = (name, now) => {
    heard.push(name)
    if (name !== 'SER') return kind.answer(name, now)
    // By now the receipt is out, since this kind prints at 'LCL'. The refusal speaks of the next
    // receipt, which is another till's, and a cancel would destroy that one.
    return Buffer.from(buildElzabFrame(`10${GS}A`, 1), 'hex').toString('latin1')
  }
  const printer = await connect({ ...kind, answer }, { isOpen: false, number: 100 })
  const { systemNo: _, ...plain } = receipt
  expect(await settled(printer.printReceipt(plain))).toMatchObject({ outcome: 'printed', receiptNumber: 101 })
  expect(heard).not.toContain('cancel')
})
