import { formatLocalDate } from '@/core/dates'
import { reflectedChecksum } from './checksum'
import type { Command, Model, Printer } from './Printer'
import { type Fault, Refusal } from './Sale'

interface Element {
  name: string
  given: Record<string, string>
  inside: Element[]
  text: string
}

/** Attributes in the order in which they must come; a question mark follows those that may be missing. */
const elements: Record<string, string> = {
  paragon: 'tryb? faktura? nrfaktury? nrsys? nip? anuluj?',
  nabywca: 'nazwa adres? nip?',
  pozycja: 'nazwa ilosc jednostka cena stawka nr rabat?',
  platnosc: 'typ wartosc',
  zakonczenie: 'suma kasjer?',
  polecenie: 'nazwa',
  raport: 'nazwa typ? miesiac? rok?',
  wydruk: '',
  linia: 'czcionka?',
}

const faults: Record<Fault, string> = {
  noSale: 'Brak otwartej transakcji',
  saleOpen: 'Poprzednia transakcja nie jest zakończona',
  noPaper: 'Brak papieru',
  busy: 'Drukarka zajęta',
  rate: 'Nieprawidłowa stawka VAT',
  price: 'Nieprawidłowa cena',
  quantity: 'Nieprawidłowa ilość',
  value: 'Nieprawidłowa wartość pozycji',
  discount: 'Nieprawidłowy rabat',
  payment: 'Nieprawidłowa płatność',
  total: 'Nieprawidłowa suma',
  nip: 'Nieprawidłowy NIP',
}

const PAYMENTS: Record<string, string> = {
  gotowka: 'Gotówka',
  karta: 'Karta',
  przelew: 'Przelew',
  bon: 'Bon',
  inna: 'Inna',
}

class WrongPacket extends Error {}

const entities: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'" }

function unescaped(text: string): string {
  // oxlint-disable-next-line no-control-regex -- XML knows no control characters, and no printer prints them
  if (/&(?!(amp|lt|gt|quot|apos);)|<|[\u0000-\u0008\u000b-\u001f]/.test(text)) throw new WrongPacket('Błąd składni XML')
  return text.replace(/&(\w+);/g, (_, name: string) => entities[name]!)
}

function readAttributes(name: string, text: string): Record<string, string> {
  const allowed = elements[name]?.split(' ')
  if (!allowed) throw new WrongPacket(`Nieznany element ${name}`)
  const given: Record<string, string> = {}
  for (const [, attribute = '', value = ''] of text.matchAll(/ (\w+)="([^"]*)"/g)) {
    while (allowed[0]?.endsWith('?') && allowed[0] !== `${attribute}?`) allowed.shift()
    if (allowed.shift()?.replace('?', '') !== attribute) {
      throw new WrongPacket(`Nieoczekiwany atrybut ${attribute} w ${name}`)
    }
    given[attribute] = unescaped(value)
  }
  const missing = allowed.find((one) => one && !one.endsWith('?'))
  if (missing) throw new WrongPacket(`Brak atrybutu ${missing} w ${name}`)
  return given
}

function parse(body: string): Element {
  const root: Element = { name: '', given: {}, inside: [], text: '' }
  const open = [root]
  const tags = /<(\/?)(\w+)((?: \w+="[^"]*")*)( \/)?>/y
  for (let at = 0; at < body.length;) {
    const inner = open.at(-1)!
    tags.lastIndex = at
    const found = tags.exec(body)
    if (!found) {
      const next = body.indexOf('<', at + 1)
      const text = body.slice(at, next < 0 ? undefined : next)
      if (body[at] === '<' || (inner.name !== 'linia' && text !== '\n')) throw new WrongPacket('Błąd składni XML')
      inner.text += unescaped(text)
      at += text.length
      continue
    }
    const [tag, isEnd, name = '', attributes = '', isEmpty] = found
    at += tag.length
    if (isEnd) {
      if (inner.name !== name) throw new WrongPacket('Błąd składni XML')
      open.pop()
      continue
    }
    const element: Element = { name, given: readAttributes(name, attributes), inside: [], text: '' }
    inner.inside.push(element)
    if (!isEmpty) open.push(element)
  }
  if (open.length !== 1 || root.inside.length !== 1) throw new WrongPacket('Błąd składni XML')
  return root.inside[0]!
}

/** A number with exactly so many decimals, as a whole number of its smallest part. */
function readNumber(text: string, decimals: number, fault: Fault): number {
  if (!new RegExp(`^\\d{1,8}\\.\\d{${decimals}}$`).test(text)) throw new Refusal(fault)
  return Number(text.replace('.', ''))
}

function sell(printer: Printer, { given, inside }: Element): string {
  const { unit } = printer
  if (given.anuluj) {
    unit.cancel()
    return '<potwierdzenie />'
  }
  if (given.tryb !== 'online') throw new WrongPacket('Nieprawidłowy tryb')
  const rest = [...inside]
  const buyer = rest[0]?.name === 'nabywca' ? rest.shift()!.given : {}
  const isInvoice = given.faktura === 'tak'
  const sale = unit.begin(
    isInvoice ? { name: buyer.nazwa ?? '', nip: buyer.nip ?? given.nip ?? '', address: buyer.adres } : undefined,
  )
  sale.number = given.nrfaktury
  if (given.nip && !isInvoice) sale.setNip(given.nip)
  for (const { name, given: of } of rest) {
    printer.reach(name)
    if (name === 'pozycja') {
      if (Number(of.nr) !== sale.lines.length + 1) throw new WrongPacket('Nieprawidłowy numer pozycji')
      sale.add({
        name: of.nazwa!,
        rate: of.stawka!,
        price: readNumber(of.cena!, 2, 'price'),
        quantity: readNumber(of.ilosc!, 3, 'quantity'),
        unit: of.jednostka,
        discount: of.rabat ? readNumber(of.rabat, 2, 'discount') : 0,
      })
    } else if (name === 'platnosc') {
      const label = PAYMENTS[of.typ!]
      if (!label) throw new Refusal('payment')
      sale.pay({ name: label, amount: readNumber(of.wartosc!, 2, 'payment') })
    } else if (name === 'zakonczenie') {
      const number = unit.close(readNumber(of.suma!, 2, 'total'))
      return `<paragon nrparagonu="${number}" nrfiskalny="${unit.serial}" />`
    } else throw new WrongPacket(`Nieoczekiwany element ${name}`)
  }
  throw new WrongPacket('Brak elementu zakonczenie')
}

function report({ unit }: Printer, { given }: Element): void {
  if (given.nazwa === 'dobowy') return unit.reportDay()
  const [month, year] = [Number(given.miesiac), Number(given.rok)]
  const isRight = given.nazwa === 'okresowy' && /^(podsumowanie|pelny)$/.test(given.typ ?? '')
  if (!isRight || !(month >= 1 && month <= 12) || !(year > 2000)) throw new WrongPacket('Nieprawidłowy raport')
  const day = (monthIndex: number, of: number) => formatLocalDate(new Date(year, monthIndex, of))
  unit.reportPeriod(day(month - 1, 1), day(month, 0), given.typ === 'podsumowanie')
}

function carryOut(printer: Printer, root: Element): string {
  const { unit } = printer
  if (root.name === 'paragon') return sell(printer, root)
  if (root.name === 'raport') report(printer, root)
  else if (root.name === 'wydruk') {
    unit.beginPrintout()
    for (const { text, given } of root.inside) unit.write({ text, bold: given.czcionka === '2' })
    unit.endPrintout()
  } else if (root.given.nazwa === 'szuflada') printer.drawerOpened++
  else if (root.given.nazwa === 'status') {
    if (printer.trouble.noPaper) throw new Refusal('noPaper')
    return `<status nrparagonu="${unit.counters.receipts}" nrfiskalny="${unit.serial}" transakcja="${unit.sale ? 'tak' : 'nie'}" />`
  } else throw new WrongPacket(`Nieznane polecenie ${root.name}`)
  return '<potwierdzenie />'
}

function wrap(body: string): Buffer {
  const packet = `<pakiet>${body}</pakiet>`
  return Buffer.from(`${packet}<crc>${reflectedChecksum(Buffer.from(packet), 0xffff)}</crc>`)
}

const refuse = (why: string) => wrap(`<blad opis="${why}" />`)

function answer(carry: () => string): Buffer {
  try {
    return wrap(carry())
  } catch (error) {
    if (error instanceof Refusal) return refuse(faults[error.fault])
    if (error instanceof WrongPacket) return refuse(error.message.replace(/[<>&"]/g, ' '))
    throw error
  }
}

const CLOSING = '</pakiet>'
const CHECKSUM = /^<crc>([0-9A-F]{4})<\/crc>$/

function read(printer: Printer, received: Buffer): Command | null {
  const end = received.indexOf(CLOSING) + CLOSING.length
  const length = end + '<crc>0000</crc>'.length
  if (end < CLOSING.length || received.length < length) return null
  const packet = received.subarray(0, end)
  const checksum = CHECKSUM.exec(received.toString('latin1', end, length))?.[1]
  const reply = (carry: () => string): Command => ({ length, name, carryOut: () => answer(carry) })
  let name = 'pakiet'
  if (checksum !== reflectedChecksum(packet, 0xffff)) return reply(() => fail('Błędna suma kontrolna'))
  const text = packet.toString()
  if (!text.startsWith('<pakiet>')) return reply(() => fail('Błąd składni XML'))
  const body = text.slice('<pakiet>'.length, -CLOSING.length)
  name = /^<(\w+)/.exec(body)?.[1] ?? name
  return reply(() => carryOut(printer, parse(body)))
}

function fail(why: string): never {
  throw new WrongPacket(why)
}

export const novitus: Model = {
  name: 'Novitus',
  port: 6001,
  columns: 40,
  read: (printer) => (received) => read(printer, received),
}
