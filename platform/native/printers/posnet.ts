/*
 * Plays a Posnet printer, whose commands are a name and tab-separated parameters in a checksummed
 * frame. `read` cuts off a frame and answers a damaged one with NAK; `answer` checks the
 * parameters against `commands`, then whether another till has a document open, waits for paper
 * where needed, and lets `carryOut` work on the printer's unit. Errors thrown on that way become
 * error replies. `owners` remembers which connection opened the document, and the unit holds the
 * document itself.
 */
import { formatClock, formatLocalDate, getPolishToday } from '@/core/dates'
import { xmodemChecksum } from './checksum'
import { formatAmount } from './paper'
import type { Command, Model, Printer } from './Printer'
import { type Fault, RATES, Refusal } from './Sale'

const [STX, ETX, NAK] = [0x02, 0x03, 0x15]

/**
 * Patterns for the raw text of a value. A percentage has a comma but a quantity a point, and
 * amounts are whole grosze.
 */
const forms = {
  amount: /^\d{1,10}$/,
  quantity: /^\d{1,7}\.\d{3}$/,
  percentage: /^\d{1,2},\d{2}$/,
  date: /^\d{4}-\d\d-\d\d$/,
  flag: /^[01]$/,
  rate: /^[0-6]$/,
  payment: /^[0234568]$/,
  digits: /^\d+$/,
  nip: /^\d{10}$/,
  dashedNip: /^[\d-]{10,13}$/,
  form: /^200$/,
}

/** Each parameter with its form or its longest text; a question mark follows those that may be missing. */
const commands: Record<string, string> = {
  trinit: 'bm:flag',
  trline: 'na:80 vt:rate pr:amount il:quantity wa:amount jm:4? op:50? rd:flag? rw:amount?',
  trdiscntbill: 'rd:flag rp:percentage? rw:amount? na:40?',
  trpayment: 'ty:payment wa:amount na:25?',
  trnipset: 'ni:nip dw:flag',
  trend: 'to:amount fp:amount?',
  trfvinit: 'nm:23? cc:digits',
  trfvbuyer: 'na:256 ni:dashedNip sc:flag ad:256?',
  trfvnumber: 'nb:40 sc:flag',
  eparagonidznext: 'id:256',
  qrcode: 'cx:digits s1:1000',
  formstart: 'fn:form',
  formformattedline: 'fn:form s1:99',
  formend: 'fn:form',
  prncancel: '',
  scnt: '',
  strns: '',
  '!sprn': '',
  scomm: '',
  sfsk: '',
  dailyrep: 'da:date',
  monthlyrep: 'da:date su:flag?',
  periodicrepbydates: 'fd:date td:date su:flag?',
  shiftrep: 'ze:flag?',
  cashstaterep: '',
  opendrwr: '',
  cash: 'ty:flag wa:amount na:40?',
  login: 'na:32 nr:digits',
  logout: '',
  rtcget: '',
  vatget: '',
  hdrget: '',
  papfeed: '',
  beep: '',
  fvprncopy: '',
}

/** What is answered while another till has a document open. */
const HARMLESS = /^(scnt|strns|scomm|sfsk|!sprn|rtcget|vatget|hdrget)$/
/** What moves paper, and so waits for it. */
const PRINTS = /^(tr|form|.*rep|cash|fvprncopy|papfeed)/

/**
 * These four tell what is wrong with a command's form; they go out in an `ERR` reply together with
 * the field.
 */
const UNKNOWN = 1
const MISSING = 2
const WRONG = 3
const TOO_LONG = 10

class WrongParameter extends Error {
  constructor(
    readonly code: number,
    readonly field: string,
  ) {
    super(`${field}: ${code}`)
  }
}

const codes: Record<Fault, number> = {
  noSale: 2005,
  saleOpen: 2038,
  noPaper: 0,
  busy: 41,
  name: 2104,
  rate: 2102,
  risenRate: 2106,
  price: 2006,
  quantity: 2007,
  value: 2801,
  discount: 1985,
  payment: 2054,
  total: 2805,
  nip: WRONG,
}

const PAYMENTS: Record<string, string> = {
  0: 'Gotówka',
  2: 'Karta',
  3: 'Czek',
  4: 'Bon',
  5: 'Kredyt',
  6: 'Inna',
  8: 'Przelew',
}

type Given = Record<string, string>

/**
 * Cuts each piece into a two-letter field and its value, `pr1250` into `pr` and `1250`, and checks
 * it. What it returns holds every required field in its right form, which `carryOut` relies on.
 */
function readParameters(name: string, pieces: string[]): Given {
  const given: Given = {}
  const wanted = new Map(
    commands[name]!.split(' ')
      .filter(Boolean)
      .map((one) => one.split(':') as [field: string, form: string]),
  )
  for (const piece of pieces) {
    const [field, value] = [piece.slice(0, 2), piece.slice(2)]
    const form = wanted.get(field)?.replace('?', '')
    // A field given twice gets the same code as one the command does not know.
    if (!form || field in given) throw new WrongParameter(UNKNOWN, field)
    // A form such as `amount` finds its pattern here. One such as `80` finds none and is then
    // taken as the greatest length of a text, which may not be empty.
    const shape = forms[form as keyof typeof forms]
    if (shape ? !shape.test(value) : value.length === 0) throw new WrongParameter(WRONG, field)
    if (!shape && value.length > Number(form)) throw new WrongParameter(TOO_LONG, field)
    given[field] = value
  }
  // Comes last, so a wrong value is reported before a missing one.
  for (const [field, form] of wanted)
    if (!form.endsWith('?') && !(field in given)) throw new WrongParameter(MISSING, field)
  return given
}

const COLUMNS = 40

/** Each mark switches its look on, then off; two of them are the sign itself. */
function readLine(given: string) {
  // A line has a single look: what is switched on when its end is reached holds for all of it.
  // Centering can only be switched on.
  const look = { centered: false, bold: false, wide: false, tall: false }
  const switches: Record<string, () => void> = {
    c: () => (look.centered = true),
    s: () => (look.bold = !look.bold),
    b: () => (look.wide = !look.wide),
    w: () => (look.wide = !look.wide),
    h: () => (look.tall = !look.tall),
  }
  // Marks take no room in the text. An unknown one vanishes without an error, and so does a lone
  // `&` at the end.
  const text = given.replace(/&(.?)/gs, (_, mark: string) => {
    switches[mark]?.()
    return mark === '&' ? '&' : ''
  })
  // A wide letter takes two columns, so 20 of them fit and 21 are refused.
  if (text.length * (look.wide ? 2 : 1) > COLUMNS) throw new WrongParameter(TOO_LONG, 's1')
  // A printout that is no receipt may not bear the title of one, in capitals or not.
  if (/paragon fiskalny/i.test(text)) throw new WrongParameter(WRONG, 's1')
  return { text, ...look }
}

/**
 * The month, counted from 1, is here taken as counted from 0 and so means the next one, whose day
 * 0 is the last day wanted: `2024-02-01` gives 29 February.
 */
const lastDayOf = (month: string) => formatLocalDate(new Date(Number(month.slice(0, 4)), Number(month.slice(5, 7)), 0))

function carryOut(printer: Printer, name: string, given: Given): string[] {
  const { unit } = printer
  // A missing field gives NaN, so optional ones are tested before they are read.
  const amount = (field: string) => Number(given[field])
  const today = getPolishToday()
  switch (name) {
    case 'trinit':
      unit.begin()
      return []
    case 'trfvinit':
      // An invoice starts with its buyer still `awaited`; lines are refused until `trfvbuyer` puts
      // a real one in that place.
      unit.begin('awaited')
      return []
    case 'trfvbuyer': {
      const sale = unit.open
      // Refuses a receipt, which awaits no buyer, and also a second buyer for the same invoice.
      if (sale.buyer !== 'awaited') throw new Refusal('noSale')
      sale.buyer = { name: given.na!, nip: given.ni!, address: given.ad }
      return []
    }
    case 'trfvnumber':
      unit.open.number = given.nb
      return []
    case 'trline':
      // `rd` and `rw` belong together; the error names the one that is missing.
      if (!given.rd !== !given.rw) throw new WrongParameter(MISSING, given.rd ? 'rw' : 'rd')
      if (unit.open.buyer === 'awaited') throw new Refusal('noSale')
      // The rate is a position in the letters, 0 for A. A quantity loses its point, so `1.500`
      // becomes 1500, and a discount is positive where a surcharge is negative.
      unit.add({
        name: given.na!,
        rate: 'ABCDEFG'[amount('vt')]!,
        price: amount('pr'),
        quantity: Number(given.il!.replace('.', '')),
        value: amount('wa'),
        unit: given.jm,
        description: given.op,
        discount: given.rw ? amount('rw') * (given.rd === '1' ? 1 : -1) : 0,
      })
      return []
    case 'trdiscntbill': {
      // Exactly one of percentage and amount must be given.
      if (!given.rp === !given.rw) throw new WrongParameter(MISSING, 'rw')
      const hundredths = Number(given.rp?.replace(',', ''))
      // `7,50` is 750 hundredths of a percent. On a subtotal of 1999 that is 1499250; adding 5000
      // before dividing by 10000 rounds to the nearest grosz, here 150.
      const change = given.rw ? amount('rw') : Math.floor((unit.open.subtotal * hundredths + 5000) / 10_000)
      // Here the sign is that of the change to the total, so a discount is negative, unlike in
      // `trline`.
      unit.open.changeBy(given.rd === '1' ? -change : change)
      return []
    }
    case 'trpayment':
      unit.open.pay({ name: given.na ?? PAYMENTS[given.ty!]!, amount: amount('wa') })
      return []
    case 'trnipset':
      unit.open.setNip(given.ni!)
      return []
    case 'qrcode':
      unit.open.codes.push(given.s1!)
      return []
    case 'trend': {
      const sale = unit.open
      // A receipt must state what was paid, an invoice may leave it out. Both checks stand before
      // `unit.close`, so a wrong sum leaves the sale open.
      if (!sale.buyer && !given.fp) throw new WrongParameter(MISSING, 'fp')
      if (given.fp && amount('fp') !== sale.paid) throw new WrongParameter(WRONG, 'fp')
      unit.close(amount('to'))
      return []
    }
    case 'formstart':
      unit.beginPrintout()
      return []
    case 'formformattedline':
      unit.write(readLine(given.s1!))
      return []
    case 'formend':
      unit.endPrintout()
      return []
    case 'prncancel':
      unit.cancel()
      return []
    case 'scnt':
      return [
        `bt${unit.number}`,
        `bn${unit.counters.receipts}`,
        `bc${unit.counters.cancelled ?? 0}`,
        `fn${unit.counters.invoices}`,
        `rd${unit.counters.reports}`,
      ]
    case 'strns': {
      const { sale } = unit
      if (!sale) return ['to0']
      return ['to1', `ts${sale.buyer ? 33 : 16}`, `va${sale.subtotal}`, `fp${sale.paid}`]
    }
    case '!sprn':
      return [`pr${printer.trouble.noPaper ? 5 : 0}`]
    case 'sfsk':
      return [`nr${unit.counters.reports}`, `fn${unit.serial}`]
    case 'dailyrep':
      if (given.da !== today) throw new WrongParameter(WRONG, 'da')
      unit.reportDay()
      return [`nr${unit.counters.reports}`]
    case 'monthlyrep':
      // A month is named by its first day and may be the current one. Dates in this form compare
      // as texts in the order of time.
      if (!given.da!.endsWith('-01') || given.da! > today) throw new WrongParameter(WRONG, 'da')
      unit.reportPeriod(given.da!, lastDayOf(given.da!), given.su === '1')
      return []
    case 'periodicrepbydates':
      if (given.td! < given.fd!) throw new WrongParameter(WRONG, 'td')
      unit.reportPeriod(given.fd!, given.td!, given.su === '1')
      return []
    case 'shiftrep':
      unit.report('RAPORT ZMIANOWY', [])
      return []
    case 'cashstaterep':
      unit.report('RAPORT STANU KASY', [])
      return []
    case 'cash':
      unit.report(given.ty === '0' ? 'WPŁATA DO KASY' : 'WYPŁATA Z KASY', [{ text: formatAmount(amount('wa')) }])
      return []
    case 'opendrwr':
      printer.drawerOpened++
      return []
    case 'rtcget':
      return [`da${today},${formatClock(Date.now())}`]
    case 'vatget':
      // The letters follow the order in which `RATES` lists its rates.
      return Object.values(RATES).map((rate, index) => `v${'abcdefg'[index]}${rate}`)
    case 'hdrget':
      return ['txPIEC NA LIPOWEJ']
    case 'fvprncopy':
      if (!unit.counters.invoices) throw new Refusal('noSale')
      unit.report(`KOPIA FAKTURY ${unit.counters.invoices}`, [])
      return []
    // Commands known to the table but without a case, such as `login` or `beep`, are confirmed and
    // change nothing.
    default:
      return []
  }
}

function frame(pieces: string[]): Buffer {
  // A tab follows each piece, the last one too, and the checksum covers these tabs but not its own
  // `#`.
  const text = Buffer.from(pieces.map((piece) => `${piece}\t`).join(''), 'latin1')
  return Buffer.concat([Buffer.of(STX), text, Buffer.from(`#${xmodemChecksum(text)}`), Buffer.of(ETX)])
}

/** The connection that has a document open, while it stands. */
const owners = new WeakMap<Printer, () => boolean>()

async function answer(printer: Printer, name: string, pieces: string[], isThere: () => boolean): Promise<Buffer> {
  if (!(name in commands)) return frame(['ERR', `?${UNKNOWN}`])
  const { unit } = printer
  try {
    const given = readParameters(name, pieces)
    // Connections are told apart by the identity of their `isThere` function. Once the owner's
    // connection is gone, another till may go on with its document or cancel it.
    const owner = owners.get(printer)
    if ((unit.sale || unit.printout) && owner !== isThere && owner?.() && !HARMLESS.test(name))
      throw new Refusal('busy')
    // The wait comes after the checks, so a malformed command or a busy printer is answered even
    // without paper.
    if (PRINTS.test(name)) await printer.awaitPaper()
    const told = carryOut(printer, name, given)
    // Set only once the document has been opened; a refused opening leaves the owner as it was.
    if (/init$|start$/.test(name)) owners.set(printer, isThere)
    return frame([name, ...told])
  } catch (error) {
    // A refusal is sent under the command's own name, while a wrong parameter goes under `ERR`
    // with command and field.
    if (error instanceof Refusal) return frame([name, `?${codes[error.fault]}`])
    if (error instanceof WrongParameter) return frame(['ERR', `?${error.code}`, `cm${name}`, `fd${error.field}`])
    throw error
  }
}

const text = new TextDecoder('windows-1250')
const reject = (length: number): Command => ({ length, name: 'NAK', carryOut: () => Buffer.of(NAK) })

function read(printer: Printer, received: Buffer, isThere: () => boolean): Command | null {
  if (received.length === 0) return null
  const end = received.indexOf(ETX)
  // Skips to the next STX, or drops everything when there is none. The length is thus never 0, and
  // reading always gets on.
  if (received[0] !== STX) return reject(Math.max(received.indexOf(STX), 0) || received.length)
  if (end < 0) return null
  // The five bytes before ETX are `#` and the four digits.
  const body = received.subarray(1, end - 5)
  const checksum = received.subarray(end - 5, end).toString('latin1')
  // The last tab is required here and cut off below, as splitting would otherwise leave an empty
  // parameter at the end.
  if (body.at(-1) !== 0x09 || checksum !== `#${xmodemChecksum(body)}`) return reject(end + 1)
  const [name = '', ...pieces] = text.decode(body.subarray(0, -1)).split('\t')
  return {
    length: end + 1,
    name,
    isAside: name.startsWith('!'),
    carryOut: () => answer(printer, name, pieces, isThere),
  }
}

export const posnet: Model = {
  name: 'Posnet',
  port: 6666,
  columns: COLUMNS,
  numbersCancelled: true,
  // `isThere` is handed on unchanged with each command, because `owners` compares it by identity.
  read: (printer, isThere) => (received) => read(printer, received, isThere),
}
