/*
 * Answers a till that speaks the Elzab protocol. `read` cuts one frame from the received bytes and
 * checks it, `answer` runs the command through `carryOut` and turns refusals into status codes,
 * and `frame` seals the reply. Sales, printouts and reports live in the printer's unit; what the
 * unit does not hold is kept per printer in `stages` and `busyUntil`. A receipt goes LPC, LOR,
 * then LIT lines, LCL to close it and SER last, and an LIT or SER out of turn is refused.
 */
import { formatLocalDate } from '@/core/dates'
import { reflectedChecksum } from './checksum'
import type { Command, Model, Printer } from './Printer'
import { type Fault, Refusal } from './Sale'

const [STX, ETX] = [0x02, 0x03]
/**
 * FS parts the header from the body, GS the blocks of a body, and RS the fields of a block.
 */
const [FS, GS, RS] = ['\x1c', '\x1d', '\x1e']
/**
 * For this long after a receipt is closed, a new printout is refused as busy.
 */
const BUSY_MS = 1500

/**
 * Several faults share a code, so a till that gets 12 cannot tell a bad name from a bad price.
 */
const codes: Record<Fault, string> = {
  noSale: '10',
  saleOpen: '11',
  noPaper: '2',
  busy: '709',
  name: '12',
  rate: '12',
  risenRate: '12',
  price: '12',
  quantity: '12',
  value: '14',
  discount: '12',
  payment: '15',
  total: '14',
  nip: '12',
}

class WrongCommand extends Error {}

/**
 * For commands that are malformed; `answer` reports them with status 1, while a `Refusal` gets its
 * own code from the table above.
 */
const expect = (isRight: boolean) => {
  if (!isRight) throw new WrongCommand()
}

/**
 * Reads a comma number as a whole number of its smallest unit, so no fraction is ever computed:
 * `12,50` with 2 decimals gives 1250. The decimals must be there in full, and a missing text is
 * refused like a wrong one.
 */
function readNumber(text: string | undefined, decimals: number, fault: Fault): number {
  if (!new RegExp(`^\\d{1,8},\\d{${decimals}}$`).test(text ?? '')) throw new Refusal(fault)
  return Number(text!.replace(',', ''))
}

/** The fields of a block, which must be these letters in this order; a question mark follows those that may be missing. */
function readFields(block: string | undefined, letter: string, order: string): Record<string, string> {
  expect(block?.[0] === letter)
  const pieces = block!.slice(1).split(RS)
  const given: Record<string, string> = {}
  for (const one of order.split(' ')) {
    // Pieces are taken from the front only when their letter is the one due. A swapped, repeated
    // or unknown field therefore stays in `pieces` and fails here or at the length check below.
    const field = one[0]!
    if (pieces[0]?.[0] === field) given[field] = pieces.shift()!.slice(1)
    else expect(one.endsWith('?'))
  }
  expect(pieces.length === 0)
  return given
}

const STYLES: Record<string, { wide?: boolean; tall?: boolean }> = {
  A: {},
  B: { wide: true },
  C: { tall: true },
  D: { wide: true, tall: true },
}

/** Where a receipt stands: it must be begun by two commands, and one more follows its total. */
const stages = new WeakMap<Printer, 'opened' | 'closed'>()
const busyUntil = new WeakMap<Printer, number>()

function write(printer: Printer, blocks: string[]): void {
  const { unit } = printer
  const [block = ''] = blocks
  // A printout spans several commands: K begins it, M ends it, and a block N between them is one
  // line.
  if (block === 'K') {
    if (Date.now() < (busyUntil.get(printer) ?? 0)) throw new Refusal('busy')
    unit.beginPrintout()
  } else if (block === 'M') unit.endPrintout()
  else {
    const { A = '', C } = readFields(block, 'N', 'A C?')
    const style = STYLES[A[0] ?? '']
    // 41 is the style letter plus a full line of 40 columns.
    expect(!!style && A.length <= 41 && (C ?? '2') === '2')
    unit.write({ text: A.slice(1), centered: C === '2', ...style })
  }
}

function close(printer: Printer, block: string | undefined): string[] {
  const { unit } = printer
  // RB in place of a total cancels the open sale or printout. Dropping the stage means that LIT is
  // refused until a new LOR.
  if (block === 'RB') {
    if (!unit.sale && !unit.printout) throw new Refusal('noSale')
    unit.cancel()
    stages.delete(printer)
    return []
  }
  // When the total is refused this throws, so the stage stays `opened` and the busy time does not
  // start.
  const number = unit.close(readNumber(readFields(block, 'R', 'A').A, 2, 'total'))
  stages.set(printer, 'closed')
  busyUntil.set(printer, Date.now() + BUSY_MS)
  return [`J${number}`]
}

function reportMonth({ unit }: Printer, [kind = '', period = '']: string[]): void {
  // `FB2402` gives year 24 and month 02. Without a match `month` is undefined, which the next line
  // refuses before a date is made of it.
  const [, year, month] = /^FB(\d\d)(0[1-9]|1[0-2])$/.exec(period) ?? []
  expect(/^E[13]$/.test(kind) && !!month)
  // Day 0 of a month is the last day of the one before: for 2402 the period runs from (1, 1), 1
  // February, to (2, 0), 29 February 2024.
  const day = (monthIndex: number, of: number) => formatLocalDate(new Date(2000 + Number(year), monthIndex, of))
  unit.reportPeriod(day(Number(month) - 1, 1), day(Number(month), 0), kind === 'E3')
}

function carryOut(printer: Printer, name: string, blocks: string[]): string[] {
  const { unit } = printer
  const [block] = blocks
  // A name not listed must come without blocks. An unknown one that does so ends in `default`,
  // with the same status.
  expect(blocks.length === ({ RRP: 2, RPP: 2, LIT: 1, LBP: 1, LNP: 1, LCL: 1, RNP: 1 }[name] ?? 0))
  switch (name) {
    case 'LPC':
      unit.begin()
      stages.delete(printer)
      return []
    case 'LOR':
      expect(unit.open.lines.length === 0)
      stages.set(printer, 'opened')
      return []
    case 'LIT': {
      const { A, B, C, D, E, F, G } = readFields(block, 'G', 'A B C D E F? G?')
      const sale = unit.open
      if (stages.get(printer) !== 'opened') throw new Refusal('noSale')
      expect(!!A && A.length <= 40 && (F ?? '1') === '1' && (G?.length ?? 1) <= 6)
      sale.add({
        name: A!,
        rate: B!,
        quantity: readNumber(C, 3, 'quantity'),
        price: readNumber(D, 2, 'price'),
        value: readNumber(E, 2, 'value'),
        isCorrection: F === '1',
        unit: G,
      })
      return []
    }
    case 'LBP': {
      const { A, B = '', C, X } = readFields(block, 'K', 'A B C X?')
      const sale = unit.open
      // A is the running number of the payment: with one already taken, the next must say 2.
      if (Number(A) !== sale.payments.length + 1 || !/^[1-8]?$/.test(X ?? '')) throw new Refusal('payment')
      // X must be missing for GOTOWKA and present for every other name.
      if (!X !== (B === 'GOTOWKA')) throw new Refusal('payment')
      sale.pay({ name: B, amount: readNumber(C, 2, 'payment') })
      return []
    }
    case 'LNP':
      unit.open.setNip(readFields(block, 'O', 'A').A!)
      return []
    case 'LCL':
      return close(printer, block)
    case 'SER':
      // Allowed once after the total, since the stage is dropped right away.
      if (stages.get(printer) !== 'closed') throw new Refusal('noSale')
      stages.delete(printer)
      return [`J${unit.number}`]
    case 'RNP':
      write(printer, blocks)
      return []
    case 'RRP':
      expect(blocks.join() === 'I1,J1')
      unit.reportDay()
      return []
    case 'RPP':
      reportMonth(printer, blocks)
      return []
    case 'LDO':
      printer.drawerOpened++
      return []
    case 'YSR':
      return [`J${unit.number}`, `T${unit.sale ? 1 : 0}`, `P${printer.trouble.noPaper ? 0 : 1}`]
    default:
      throw new WrongCommand()
  }
}

function frame(header: string, body: string): Buffer {
  // The checksum covers header, separator and body, but neither STX nor ETX.
  const content = Buffer.from(header + FS + body, 'latin1')
  return Buffer.concat([Buffer.of(STX), content, Buffer.from(reflectedChecksum(content, 0)), Buffer.of(ETX)])
}

function answer(printer: Printer, number: string, body: string): Buffer {
  const [name = '', ...blocks] = body.split(GS)
  const reply = (pieces: string[]) => frame(number + GS + 'SA', pieces.join(GS))
  try {
    return reply([name, ...carryOut(printer, name, blocks)])
  } catch (error) {
    if (error instanceof Refusal) return reply([codes[error.fault], 'A'])
    if (error instanceof WrongCommand) return reply(['1', 'A'])
    // Anything else is no answer to a till, so it is passed on to the caller.
    throw error
  }
}

const text = new TextDecoder('windows-1250')

function read(printer: Printer, received: Buffer): Command | null {
  const start = received.indexOf(STX)
  const end = received.indexOf(ETX, start)
  if (start < 0 || end < 0) return null
  // The four characters before ETX are the checksum and do not belong to the content.
  const content = received.subarray(start + 1, end - 4)
  const checksum = received.toString('latin1', end - 4, end)
  const [number = '', body, ...more] = text.decode(content).split(FS)
  const refuse = (status: string): Command => ({
    length: end + 1,
    name: status,
    carryOut: () => frame(number + GS + status, ''),
  })
  // Bytes before STX spoil the frame, but the refusal's length reaches past ETX, so they are used
  // up with it.
  if (start > 0 || body === undefined || more.length > 0) return refuse('SE')
  if (checksum !== reflectedChecksum(content, 0)) return refuse('SC')
  if (!/^(0|[1-9]\d{0,5})$/.test(number)) return refuse('SG')
  return { length: end + 1, name: body.slice(0, 3), carryOut: () => answer(printer, number, body) }
}

export const elzab: Model = {
  name: 'Elzab',
  port: 1001,
  columns: 40,
  // The reader itself remembers nothing; stages and busy times hang on the printer and so outlast
  // a reader.
  read: (printer) => (received) => read(printer, received),
}
