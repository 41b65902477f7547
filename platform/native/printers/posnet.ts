import { formatClock, formatLocalDate, getPolishToday } from '@/core/dates'
import { xmodemChecksum } from './checksum'
import { formatAmount } from './paper'
import type { Command, Model, Printer } from './Printer'
import { type Fault, RATES, Refusal } from './Sale'

const [STX, ETX, NAK] = [0x02, 0x03, 0x15]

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
  line: /^.{0,64}$/s,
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
  formformattedline: 'fn:form s1:line',
  formend: 'fn:form',
  prncancel: '',
  scnt: '',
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

const UNKNOWN_PARAMETER = 1
const MISSING = 2
const TOO_LONG = 3
const OUT_OF_RANGE = 4
const WRONG = 5
const NEEDS_ANOTHER = 8

class WrongParameter extends Error {
  constructor(
    readonly code: number,
    readonly field: string,
  ) {
    super(`${field}: ${code}`)
  }
}

/** Which parameter a refused sale complains about, or the printer's own code. */
const faults: Record<Fault, number | [code: number, field: string]> = {
  noSale: 10,
  saleOpen: 2038,
  noPaper: 3,
  busy: 12,
  rate: [OUT_OF_RANGE, 'vt'],
  price: [OUT_OF_RANGE, 'pr'],
  quantity: [OUT_OF_RANGE, 'il'],
  value: [WRONG, 'wa'],
  discount: [OUT_OF_RANGE, 'rw'],
  payment: [OUT_OF_RANGE, 'wa'],
  total: [WRONG, 'to'],
  nip: [WRONG, 'ni'],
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

function readParameters(name: string, pieces: string[]): Given {
  const given: Given = {}
  const wanted = commands[name]!.split(' ').filter(Boolean)
  for (const one of wanted) {
    const [field = '', form = ''] = one.replace('?', '').split(':')
    if (!pieces[0]?.startsWith(field)) {
      if (one.endsWith('?')) continue
      throw new WrongParameter(MISSING, field)
    }
    const value = pieces.shift()!.slice(field.length)
    const shape = forms[form as keyof typeof forms]
    if (shape ? !shape.test(value) : value.length === 0) throw new WrongParameter(WRONG, field)
    if (!shape && value.length > Number(form)) throw new WrongParameter(TOO_LONG, field)
    given[field] = value
  }
  if (pieces.length > 0) throw new WrongParameter(UNKNOWN_PARAMETER, pieces[0]!.slice(0, 2))
  return given
}

const LINE = /^(?<centered>&c)?(?<bold>&b)?(?<wide>&w)?(?<tall>&h)?(?<text>.*)$/s

function readLine(given: string) {
  const { centered, bold, wide, tall, text = '' } = LINE.exec(given)!.groups!
  if (text.length > 56) throw new WrongParameter(TOO_LONG, 's1')
  return { text, centered: !!centered, bold: !!bold, wide: !!wide, tall: !!tall }
}

const lastDayOf = (month: string) => formatLocalDate(new Date(Number(month.slice(0, 4)), Number(month.slice(5, 7)), 0))

function carryOut(printer: Printer, name: string, given: Given): string[] {
  const { unit } = printer
  const amount = (field: string) => Number(given[field])
  const today = getPolishToday()
  const number = () => [`bn${unit.counters.receipts}`, `fn${unit.serial}`]
  switch (name) {
    case 'trinit':
      unit.begin()
      return []
    case 'trfvinit':
      unit.begin('awaited')
      return []
    case 'trfvbuyer': {
      const sale = unit.open
      if (sale.buyer !== 'awaited') throw new Refusal('noSale')
      sale.buyer = { name: given.na!, nip: given.ni!, address: given.ad }
      return []
    }
    case 'trfvnumber':
      unit.open.number = given.nb
      return []
    case 'trline':
      if (given.rd === '1') throw new WrongParameter(OUT_OF_RANGE, 'rd')
      if (!given.rd !== !given.rw) throw new WrongParameter(NEEDS_ANOTHER, given.rd ? 'rd' : 'rw')
      if (unit.open.buyer === 'awaited') throw new Refusal('noSale')
      unit.open.add({
        name: given.na!,
        rate: 'ABCDEFG'[amount('vt')]!,
        price: amount('pr'),
        quantity: Number(given.il!.replace('.', '')),
        value: amount('wa'),
        unit: given.jm,
        description: given.op,
        discount: given.rw ? amount('rw') : 0,
      })
      return []
    case 'trdiscntbill': {
      if (!given.rp === !given.rw) throw new WrongParameter(NEEDS_ANOTHER, 'rw')
      const hundredths = Number(given.rp?.replace(',', ''))
      const change = given.rw ? amount('rw') : Math.floor((unit.open.subtotal * hundredths + 5000) / 10_000)
      unit.open.changeBy(given.rd === '0' ? -change : change)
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
      if (!sale.buyer && !given.fp) throw new WrongParameter(MISSING, 'fp')
      if (given.fp && amount('fp') !== sale.paid) throw new WrongParameter(WRONG, 'fp')
      const closed = unit.close(amount('to'))
      return [`bn${closed}`, `fn${unit.serial}`]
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
      if (printer.trouble.noPaper) throw new Refusal('noPaper')
      if (unit.sale || unit.printout) return ['?11']
      return number()
    case 'sfsk':
      return [`nr${unit.counters.reports}`, `fn${unit.serial}`]
    case 'dailyrep':
      if (given.da !== today) throw new WrongParameter(WRONG, 'da')
      unit.reportDay()
      return [`nr${unit.counters.reports}`]
    case 'monthlyrep':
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
      return Object.values(RATES).map((rate, index) => `v${'abcdefg'[index]}${rate}`)
    case 'hdrget':
      return ['txPIEC NA LIPOWEJ']
    case 'fvprncopy':
      if (!unit.counters.invoices) throw new Refusal('noSale')
      unit.report(`KOPIA FAKTURY ${unit.counters.invoices}`, [])
      return []
    default:
      return []
  }
}

function frame(pieces: string[]): Buffer {
  const text = Buffer.from(pieces.map((piece) => `${piece}\t`).join(''), 'latin1')
  return Buffer.concat([Buffer.of(STX), text, Buffer.from(`#${xmodemChecksum(text)}`), Buffer.of(ETX)])
}

function answer(printer: Printer, name: string, pieces: string[]): Buffer {
  if (!(name in commands)) return frame(['ERR', '?1'])
  try {
    return frame([name, ...carryOut(printer, name, readParameters(name, pieces))])
  } catch (error) {
    const fault = error instanceof Refusal ? faults[error.fault] : error instanceof WrongParameter && error
    if (fault === false) throw error
    if (typeof fault === 'number') return frame([name, `?${fault}`])
    const [code, field] = Array.isArray(fault) ? fault : [fault.code, fault.field]
    return frame(['ERR', `?${code}`, `cm${name}`, `fd${field}`])
  }
}

const text = new TextDecoder('windows-1250')
const reject = (length: number): Command => ({ length, name: 'NAK', carryOut: () => Buffer.of(NAK) })

function read(printer: Printer, received: Buffer): Command | null {
  if (received.length === 0) return null
  const end = received.indexOf(ETX)
  if (received[0] !== STX) return reject(Math.max(received.indexOf(STX), 0) || received.length)
  if (end < 0) return null
  const body = received.subarray(1, end - 5)
  const checksum = received.subarray(end - 5, end).toString('latin1')
  if (body.at(-1) !== 0x09 || checksum !== `#${xmodemChecksum(body)}`) return reject(end + 1)
  const [name = '', ...pieces] = text.decode(body.subarray(0, -1)).split('\t')
  return { length: end + 1, name, carryOut: () => answer(printer, name, pieces) }
}

export const posnet: Model = {
  name: 'Posnet',
  port: 6666,
  columns: 56,
  read: (printer) => (received) => read(printer, received),
}
