/*
 * Plays a Novitus printer, which a till drives with XML packets. `read` cuts off one packet; one
 * that holds no question goes to `obeyAll`, which checks each order and carries it out on the
 * printer's unit, and one that holds a question is answered by `tell`. Orders get no reply: their
 * outcome is left in the `State` of the printer, where a later question finds it. Amounts travel
 * as decimals with a point and are held as whole grosze.
 */
import { formatLocalDate, getPolishToday } from '@/core/dates'
import { formatAmount } from './paper'
import type { Command, Model, Printer } from './Printer'
import { type Fault, Refusal } from './Sale'
import { parseXml, type XmlElement } from './xml'

/**
 * In bytes, counted up to the end of the closing tag.
 */
const LONGEST_PACKET = 5000

/** What each element may bear; a question mark follows what may be missing. */
const elements: Record<string, string> = {
  receipt: 'action mode? systemno? checkout? cashier? total? nip?',
  invoice:
    'action number? nip? copies? customernameoptions? sellernameoptions? signarea? total? systemno? cashier? buyer?',
  customer: '',
  option: 'id',
  item: 'name quantity quantityunit? ptu price total? action description?',
  discount: 'value name? action',
  container: 'action type price quantity',
  payment: 'type action value name?',
  error: 'action value',
  dle: '',
  enq: '',
  info: 'action type? lastreceipt? lastinvoice? receiptopen?',
  control: 'action',
  nonfiscalprintout: 'nonfiscalheader?',
  line: 'type? bold? center? inwers? fontid? fontattr?',
  report: 'type date? from? to? kind?',
}
/**
 * `error` is missing here, because it is a question only with the action `get`; see `isQuestion`.
 */
const QUESTIONS = new Set(['dle', 'enq', 'info'])

const codes: Record<Fault, number> = {
  noSale: 21,
  saleOpen: 1002,
  noPaper: 1037,
  busy: 1034,
  name: 16,
  rate: 18,
  risenRate: 18,
  price: 19,
  quantity: 17,
  value: 20,
  discount: 1004,
  payment: 26,
  total: 27,
  nip: 1098,
}
const NOT_UNDERSTOOD = 4
const TOO_LONG = 1026
const NO_LINES = 1092

/**
 * The label that goes on a payment which brings no name of its own; a type not listed is refused.
 */
const PAYMENTS: Record<string, string> = {
  cash: 'Gotówka',
  card: 'Karta',
  transfer: 'Przelew',
  mobile: 'Mobilna',
  voucher: 'Bon',
  bon: 'Voucher',
  cheque: 'Czek',
  credit: 'Kredyt',
  account: 'Konto',
  foreign: 'Waluta',
}

/**
 * Carries a code of the protocol directly, for mistakes that have no `Fault` of their own.
 */
class Mistake extends Error {
  constructor(readonly code: number) {
    super(`Novitus refuses: ${code}`)
  }
}

/**
 * Without a code of its own, a failed check counts as a packet not understood.
 */
const expect = (isRight: boolean, code = NOT_UNDERSTOOD) => {
  if (!isRight) throw new Mistake(code)
}

interface State {
  /** Errors wait for a key until a till forbids it. */
  silentSince: number
  /**
   * The code of the latest refusal; it stays through later successes until a question fetches it.
   */
  error: number
  /**
   * Tells of the latest order alone, so the next one that succeeds clears it.
   */
  hasFailed: boolean
  last: { state: string; type: string; number: number; systemno: string; total: number }
}
const states = new WeakMap<Printer, State>()
/**
 * Gives the one state of a printer, made and stored at first use. Callers change the returned
 * object in place, so it must not be replaced by a copy.
 */
function stateOf(printer: Printer): State {
  const { number } = printer.unit
  const fresh = {
    silentSince: -1,
    error: 0,
    hasFailed: false,
    last: { state: 'close', type: 'receipt', number, systemno: '', total: 0 },
  }
  const state = states.get(printer) ?? fresh
  states.set(printer, state)
  return state
}

function readNumber(text: string | undefined, decimals: number, fault: Fault): number {
  if (!new RegExp(`^\\d{1,8}(\\.\\d{1,${decimals}})?$`).test(text ?? '')) throw new Refusal(fault)
  // Rounding is needed, as 1.15 * 100 is 114.99999999999999 in floating point and must become 115.
  // Fewer decimals are filled up: `12.5` with 2 decimals gives 1250.
  return Math.round(Number(text) * 10 ** decimals)
}

/**
 * Holds an element and all it contains against the table, so that one wrong child refuses the
 * whole before anything is done.
 */
function check({ name, given, inside }: XmlElement): void {
  // Splitting an empty text gives one empty name, which the filter removes; otherwise `dle` or
  // `customer` would lack an attribute.
  const allowed = elements[name]?.split(' ').filter(Boolean)
  expect(!!allowed)
  expect(Object.keys(given).every((one) => allowed!.includes(one) || allowed!.includes(`${one}?`)))
  // Later code relies on this where it reads a required attribute with `!`.
  expect(allowed!.every((one) => one.endsWith('?') || one in given))
  inside.forEach(check)
}

async function close(printer: Printer, given: XmlElement['given']): Promise<void> {
  const { unit } = printer
  const { sale } = unit
  if (!sale) throw new Refusal('noSale')
  expect(sale.lines.length > 0, NO_LINES)
  if (given.nip) sale.setNip(given.nip)
  const { last } = stateOf(printer)
  const total = readNumber(given.total, 2, 'total')
  // A wrong total is refused before the wait for paper, not after it.
  sale.check(total)
  await printer.awaitPaper()
  // The values are worked out before any is assigned, so if `unit.close` throws, `last` stays as
  // it was. The buyer is read from the `sale` taken above, which does not depend on what the unit
  // holds after closing.
  Object.assign(last, {
    state: 'close',
    type: sale.buyer ? 'invoice' : 'receipt',
    number: unit.close(total),
    systemno: given.systemno ?? '',
    total,
  })
}

async function sell(printer: Printer, { name, given, inside }: XmlElement): Promise<void> {
  const { unit } = printer
  const { last } = stateOf(printer)
  switch (given.action) {
    case 'begin': {
      expect(name === 'invoice' || given.mode === 'online')
      // The text of `customer` is one list: from `Jan, Polna 1, Opole` the name is `Jan` and the
      // address `Polna 1, Opole`.
      const [customerName = '', ...address] = inside.find((one) => one.name === 'customer')?.text.split(', ') ?? []
      if (name === 'invoice') {
        expect(!!given.nip, 1098)
        expect(!!customerName, 1104)
      }
      const sale = unit.begin(
        name === 'invoice' ? { name: customerName, nip: given.nip!, address: address.join(', ') } : undefined,
      )
      sale.number = given.number
      Object.assign(last, { state: 'open', type: name, total: 0 })
      return
    }
    case 'close':
      return close(printer, given)
    case 'cancel':
      if (name === 'receipt' && !unit.sale) throw new Refusal('noSale')
      // Cancelling an invoice when nothing is open, or a document of the other kind than the one
      // that is open, does nothing and counts as success.
      if (!unit.sale || !unit.sale.buyer !== (name === 'receipt')) return
      unit.cancel()
      Object.assign(last, { state: 'canceled', number: unit.number })
      return
    default:
      throw new Mistake(NOT_UNDERSTOOD)
  }
}

function add(printer: Printer, { given, inside }: XmlElement): void {
  expect(given.action === 'sale')
  expect(given.name!.length <= 60, 16)
  const price = readNumber(given.price, 2, 'price')
  // The sign of the amount tells the kind: 5.00 becomes 500 for the action `discount` and -500 for
  // any other.
  const discount = inside.find(({ name }) => name === 'discount')?.given
  printer.unit.add({
    name: given.name!,
    rate: given.ptu!,
    price,
    quantity: readNumber(given.quantity, 3, 'quantity'),
    unit: given.quantityunit,
    value: given.total === undefined ? undefined : readNumber(given.total, 2, 'value'),
    discount: discount && readNumber(discount.value, 2, 'discount') * (discount.action === 'discount' ? 1 : -1),
  })
  // Kept up with each item, so that a question asked in the middle of a sale learns the total so
  // far.
  stateOf(printer).last.total = printer.unit.open.total
}

function pay(printer: Printer, { given }: XmlElement): void {
  const label = PAYMENTS[given.type!]
  if (!label || given.action !== 'add') throw new Refusal('payment')
  printer.unit.open.pay({ name: given.name ?? label, amount: readNumber(given.value, 2, 'payment') })
}

/**
 * Turns `31-12-2024` into `2024-12-31`. A missing date gives an empty text, which equals no day
 * and so is refused by both kinds of report.
 */
const dayOf = (text = '') => text.split('-').toReversed().join('-')

function report({ unit }: Printer, { given }: XmlElement): void {
  if (given.type === 'daily') {
    // another day's waits for a key
    expect(dayOf(given.date) === getPolishToday())
    return unit.reportDay()
  }
  const [from, to] = [dayOf(given.from), dayOf(given.to)]
  const isRight = given.type === 'periodical' && /^(full|salesummary)$/.test(given.kind ?? '')
  // A day must come back unchanged from a `Date`. 30 February does not, as it would roll over into
  // March. Noon is local time, far from a midnight at which the day could slip.
  expect(isRight && [from, to].every((day) => formatLocalDate(new Date(`${day}T12:00`)) === day))
  unit.reportPeriod(from, to, given.kind === 'salesummary')
}

function write({ unit }: Printer, { inside }: XmlElement): void {
  unit.beginPrintout()
  for (const { text, given } of inside) {
    const isWide = given.fontattr === 'big'
    // Text that is too long is cut here, not refused: bold or big lines after 22 letters, others
    // after 44.
    unit.write({
      text: text.slice(0, given.bold === 'yes' || isWide ? 22 : 44),
      bold: given.bold === 'yes',
      centered: given.center === 'yes',
      wide: isWide,
      tall: isWide || given.fontattr === 'high',
    })
  }
  unit.endPrintout()
}

async function obey(printer: Printer, element: XmlElement): Promise<void> {
  // Must come first, since the functions below take the required attributes for granted.
  check(element)
  const { name, given } = element
  if (name === 'receipt' || name === 'invoice') await sell(printer, element)
  else if (name === 'item') add(printer, element)
  else if (name === 'payment') pay(printer, element)
  else if (name === 'report') report(printer, element)
  else if (name === 'nonfiscalprintout') write(printer, element)
  else if (name === 'control' && given.action === 'drawer') printer.drawerOpened++
  else if (name === 'error' && given.action === 'set') {
    // Silence is tied to the current value of `starts`; once that changes, errors wait for a key
    // again.
    stateOf(printer).silentSince = given.value === 'silent' ? printer.starts : -1
  } else throw new Mistake(NOT_UNDERSTOOD)
}

const yes = (isSo: boolean) => (isSo ? 'yes' : 'no')

function tell(printer: Printer, { name, given }: XmlElement): string {
  const { unit, trouble } = printer
  const state = stateOf(printer)
  const told = (answer: Record<string, string | number>) =>
    `<${name} ${Object.entries(answer)
      .map(([attribute, value]) => `${attribute}="${value}"`)
      .join(' ')}/>`
  if (name === 'dle') return told({ online: 'yes', papererror: yes(!!trouble.noPaper), printererror: 'no' })
  if (name === 'enq') {
    const { hasFailed, last } = state
    return told({
      fiscal: 'yes',
      lastcommanderror: yes(hasFailed),
      intransaction: yes(!!unit.sale),
      lasttransactioncorrect: yes(last.state === 'close'),
    })
  }
  if (name === 'error') {
    const value = state.error
    // Fetching an error clears it, so asking twice gives the code and then 0.
    state.error = 0
    return told({ action: 'get', value })
  }
  if (given.action === 'checkout')
    return told({ action: 'checkout', type: 'receipt', lastreceipt: unit.number, lastinvoice: unit.counters.invoices })
  // The total is held in grosze and told with a point: 1250 becomes `12.50`.
  const { total, ...last } = state.last
  return told({ action: 'lasttransaction', ...last, total: formatAmount(total).replace(',', '.') })
}

const isQuestion = ({ name, given }: XmlElement) => QUESTIONS.has(name) || (name === 'error' && given.action === 'get')

/**
 * The end of a document is a step of its own; its beginning and cancelling go by the element's
 * name.
 */
const stepOf = ({ name, given }: XmlElement) => (given.action === 'close' ? 'close' : name)

/** Orders are obeyed one after the other, also after one that was refused; nothing is said of them. */
async function obeyAll(printer: Printer, orders: readonly XmlElement[]): Promise<null> {
  const state = stateOf(printer)
  for (const order of orders) {
    printer.reach(stepOf(order))
    try {
      await obey(printer, order)
      state.hasFailed = false
    } catch (error) {
      // Only refusals belong to the protocol. Another error breaks off the remaining orders and
      // reaches the caller.
      if (!(error instanceof Refusal || error instanceof Mistake)) throw error
      state.error = error instanceof Refusal ? codes[error.fault] : error.code
      state.hasFailed = true
      // The printer hangs on a refused order unless the till chose silence since the current
      // start.
      if (state.silentSince !== printer.starts) printer.hang()
    }
  }
  return null
}

const [START, END] = ['<packet', '</packet>']

function read(printer: Printer, received: Buffer): Command | null {
  // When the closing tag is missing, `indexOf` gives -1 and the sum falls just below the length of
  // the tag, which the next line takes as not yet complete.
  const end = received.indexOf(END) + END.length
  if (end < END.length) return null
  const refuse = (code: number): Command => ({
    length: end,
    name: 'packet',
    carryOut: () => {
      // Nothing is sent back; the till learns the code when it asks for the error.
      stateOf(printer).error = code
      return null
    },
  })
  if (end > LONGEST_PACKET) return refuse(TOO_LONG)
  const text = new TextDecoder('windows-1250').decode(received.subarray(0, end))
  const packet = text.startsWith(START) ? parseXml(text) : null
  if (!packet) return refuse(NOT_UNDERSTOOD)
  // A packet goes by its last element: item, payment and a closing receipt together are called
  // `close`.
  const name = packet.inside.map(stepOf).at(-1) ?? 'packet'
  if (!packet.inside.some(isQuestion)) return { length: end, name, carryOut: () => obeyAll(printer, packet.inside) }
  // a question may overtake an order that still waits
  return {
    length: end,
    name,
    isAside: true,
    carryOut: () => Buffer.from(`<packet>${packet.inside.map((one) => tell(printer, one)).join('')}</packet>\r\n`),
  }
}

export const novitus: Model = {
  name: 'Novitus',
  port: 6001,
  columns: 44,
  read: (printer) => (received) => read(printer, received),
}
