/*
 * Sells through the real till code on simulated printers that listen on local TCP ports, then
 * compares the papers and counters with what the till reported. `connect` gives each printer a
 * made-up address, and the replaced socket plugin leads that address to the printer's port. The
 * sockets, the list of printers, the port map and the shell on `window` are shared by the tests,
 * which mostly run concurrently; so each takes printers of its own. Faults such as missing paper,
 * lost answers or hanging are switched on through `trouble`.
 */
import { createConnection } from 'node:net'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import {
  asText,
  elzab,
  escPos,
  type Model,
  novitus,
  posnet,
  Printer,
  type Trouble,
} from '../../../platform/native/printers'
import { openNovitusPrinter } from '../../../platform/native/till/novitusPrinter'
import { openTcpSockets } from '../../../platform/native/till/tcpSocket'
import { PrinterLink } from './link/PrinterLink'
import { printerOn } from './printerOn'
import type { ReceiptPrintOptions } from './receipt'

interface Kind {
  model: Model
  id: string
  /** What adds a line to the sale, and what ends it. */
  line: string
  end: string
}

/**
 * The order matters: tests below take Posnet as the first, Novitus as the second, and both as the
 * first two.
 */
const fiscal: Kind[] = [
  { model: posnet, id: 'posnet_thermal_xl', line: 'trline', end: 'trend' },
  { model: novitus, id: 'novitus_deon_online', line: 'item', end: 'close' },
  { model: elzab, id: 'elzab_online', line: 'LIT', end: 'LCL' },
]

const sockets = openTcpSockets()
const printers: Printer[] = []
/**
 * From a printer's made-up address to the local port on which it really listens.
 */
const ports = new Map<string, number>()

beforeAll(() => {
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {})
  // The port that the link asks for is ignored. This lets the till use the model's usual port
  // while each simulated printer listens on whichever one was free.
  const connect: typeof sockets.connect = ({ ipAddress }) =>
    sockets.connect({ ipAddress: '127.0.0.1', port: ports.get(ipAddress)! })
  window.kelmoraShell = { platform: 'android', plugins: { TcpSocket: { ...sockets, connect } } }
})
afterAll(async () => {
  vi.restoreAllMocks()
  delete window.kelmoraShell
  sockets.closeAll()
  await Promise.all(printers.map((printer) => printer.close()))
})

/** A till and a printer with an address of its own. */
async function connect({ model, id }: Pick<Kind, 'model' | 'id'>, trouble: Trouble = {}) {
  const printer = new Printer(model)
  const ip = `192.168.8.${printers.push(printer)}`
  ports.set(ip, await printer.listen(0))
  // Each call opens another link to the same printer, which is how a test gets a second till.
  const openTill = async () => {
    const link = new PrinterLink()
    link.model = id
    await link.open(ip, model.port)
    return printerOn(link)
  }
  // The till is opened before the trouble begins, so a fault hits the sale and not the opening.
  const till = await openTill()
  printer.trouble = trouble
  return { printer, till, openTill }
}

/**
 * 1.5 × 19.99 rounds to 29.99, 3 × 10.00 less 1.00 is 29.00, and 0.5 × 0.99 rounds to 0.50: 59.49
 * in all, 58.99 of it at rate B. Payments of 70.00 leave 10.51 as change. The first name carries a
 * typographic quote, an ampersand, angle brackets and a tab to test cleaning and escaping.
 */
const receipt: ReceiptPrintOptions = {
  items: [
    { name: 'Żurek „babci” & chleb <\t>', price: 1999, quantity: '1.5', vat: 'B', unit: 'szt.' },
    { name: 'Pizza', price: 1000, quantity: '3', vat: 'B', unit: 'szt.', discount: 100 },
    { name: 'Piwo', price: 99, quantity: '0.5', vat: 'A' },
  ],
  payments: [
    { method: 'card', amount: 2000 },
    { method: 'cash', amount: 5000 },
  ],
  cashier: 'Ola',
  customerNip: '123-456-32-18',
  footerLines: ['--- KAUCJA ---'],
  systemNo: '17',
}
/**
 * The same sale without anything to print below the fiscal part, so a receipt leaves no second
 * paper for it.
 */
const { footerLines: _, systemNo: __, ...plain } = receipt

const each = it.concurrent.each(fiscal.map((kind) => [kind.model.name, kind] as const))

each('%s prints receipt, footer and number, and all that a day asks for', async (_, kind) => {
  const { printer, till } = await connect(kind)
  const { counters } = printer.unit
  expect(await till.printReceipt(receipt)).toMatchObject({ outcome: 'printed', receiptNumber: 1, isWhole: true })
  const papers = () => printer.papers.map(asText)
  expect(papers()[0]).toMatch(/Żurek .* chleb <[^]*SUMA PLN +59,49\n[^]*Reszta +10,51\n[^]*123-?456-?32-?18/)
  // The footer and the system number may come on later papers, so these are joined before
  // matching.
  expect(papers().slice(1).join('\n')).toMatch(/KAUCJA[^]*# 17/)
  expect(counters).toMatchObject({ receipts: 1, sales: { A: 50, B: 5899 } })

  expect(await till.printDailyReport()).toMatchObject({ success: true })
  expect(papers().at(-1)).toMatch(/Sprzedaż B 8% +58,99\nRazem +59,49/)
  // The daily report empties the counters; the monthly one below must still show 59,49, which it
  // can no longer take from them.
  expect(counters.sales.B).toBe(0)
  const now = new Date()
  expect(await till.printMonthlyReport(now.getFullYear(), now.getMonth() + 1, true)).toMatchObject({ success: true })
  expect(papers().at(-1)).toMatch(/Razem +59,49/)
  expect(await till.openDrawer()).toMatchObject({ success: true })
  expect(printer.drawerOpened).toBe(1)
})

it.concurrent.each([
  ['Posnet', fiscal[0]!],
  ['Novitus', fiscal[1]!],
])('%s prints an invoice', async (_, kind) => {
  const { printer, till } = await connect(kind)
  const buyer = { buyerName: 'Bar "Pod & Lipą"', buyerNip: '123-456-32-18', buyerAddress: 'Lipowa 1' }
  const printed = await till.printInvoice({ ...plain, ...buyer, invoiceNumber: 'FV/7/2027' })
  expect(printed.outcome).toBe('printed')
  // The quotes and the ampersand must come out as typed, which for Novitus means surviving the way
  // through XML.
  expect(asText(printer.papers[0]!)).toMatch(/FAKTURA\nNabywca: Bar "Pod & Lipą"\nLipowa 1\n[^]*FV\/7\/2027[^]*59,49/)
})

it.concurrent('a plain printer gets Polish letters and a paper that fits', async () => {
  const { printer, till } = await connect({ model: escPos, id: 'escpos_generic' })
  await till.printReceipt({ ...plain, headerLines: ['Piec na Lipowej'] })
  await till.openDrawer()
  // The drawer order is sent after the receipt on the same connection, so once the drawer has
  // opened, the receipt has arrived too.
  await vi.waitFor(() => expect(printer.drawerOpened).toBe(1))
  const text = asText(printer.papers[0]!)
  expect(text).toMatch(/Piec na Lipowej[^]*Żurek "babci"[^]*SUMA: +59.49 PLN[^]*Gotówka: +50.00\nReszta: +10.51/)
  // No line may be longer than the 48 columns of the paper.
  expect(Math.max(...text.split('\n').map((line) => line.length))).toBeLessThanOrEqual(48)
})

each('%s without paper refuses, and prints once there is some', async (_, kind) => {
  const { printer, till } = await connect(kind, { noPaper: true })
  expect(await till.printReceipt(plain)).toMatchObject({
    outcome: 'refused',
    error: expect.stringContaining('papieru'),
  })
  // The same till goes on after the refusal, so a receipt left half open by it would show here.
  printer.trouble = {}
  expect(await till.printReceipt(plain)).toMatchObject({ outcome: 'printed', receiptNumber: printer.unit.number })
})

const two = it.concurrent.each(fiscal.slice(0, 2).map((kind) => [kind.model.name, kind] as const))

two('%s: a name whose rate has fallen is sold at the higher one again, with the rate in its name', async (_, kind) => {
  const { printer, till } = await connect(kind)
  const fee = (vat: string) => ({ ...plain, items: [{ name: 'Torba', price: 2000, quantity: '1', vat }] })
  // The sales must follow one another: only the third meets a printer that already knows the name
  // at the lower rate. Three receipts and 2 × 20.00 at rate A show that no refused attempt was
  // counted.
  for (const vat of ['A', 'B', 'A']) expect((await till.printReceipt(fee(vat))).outcome).toBe('printed')
  expect(printer.papers.map(asText).at(-1)).toMatch(/Torba 23% /)
  expect(printer.unit.counters).toMatchObject({ receipts: 3, sales: { A: 4000, B: 2000 } })
})

two('%s: two tills print at once, and each receipt comes out once', async (_, kind) => {
  const { printer, till, openTill } = await connect(kind, { slowMs: 150 })
  const other = await openTill()
  const [item] = plain.items
  // 30 × 29.99 is 899.70, which the 900.00 by card covers. So many lines on a slow printer keep
  // the first sale open long enough for the second till to come in between.
  const long = {
    ...plain,
    items: Array.from({ length: 30 }, () => item!),
    payments: [{ method: 'card' as const, amount: 90_000 }],
  }
  const first = till.printReceipt(long)
  // The other till starts only once the first sale is open, so the two surely overlap and the
  // numbers have a fixed order.
  await vi.waitFor(() => expect(printer.unit.sale).not.toBeNull())
  // An outcome other than printed is kept whole, so that a failing comparison shows its reason.
  const numbers = (await Promise.all([first, other.printReceipt(plain)])).map((printout) =>
    printout.outcome === 'printed' ? printout.receiptNumber : printout,
  )
  expect(numbers).toEqual([1, 2])
  expect(printer.unit.counters).toMatchObject({ receipts: 2 })
})

it.concurrent.each([
  ['begins the next receipt', '', ['printed']],
  ['begins the next receipt and gives it up', '<receipt action="cancel"/>', ['printed', 'unsure']],
])('a Novitus receipt is out although another till %s before anybody looks', async (_, then, outcomes) => {
  const { printer, till } = await connect(fiscal[1]!)
  // A bare connection that sends orders past the till code, as a foreign till would.
  const other = createConnection(ports.get(`192.168.8.${printers.indexOf(printer) + 1}`)!, '127.0.0.1')
  const reach = printer.reach.bind(printer)
  printer.reach = (step) => {
    // The foreign orders leave just as the printer reaches the closing of our receipt. By the time
    // our till asks, the printer's last document may be the foreign one, so its state alone cannot
    // prove the sale.
    if (step === 'close') other.write(`<packet><receipt action="begin" mode="online"/>${then}</packet>`)
    reach(step)
  }
  // Once the foreign receipt is cancelled too, the till may honestly say that it is unsure, but it
  // must never report a refusal: the receipt is out.
  expect(outcomes).toContain((await till.printReceipt(plain)).outcome)
  expect(printer.unit.counters.receipts).toBe(1)
  other.destroy()
})

it.concurrent('a Novitus receipt that another till has given up is not taken for that till’s', async () => {
  const { printer, till, openTill } = await connect(fiscal[1]!, { hangsAt: 'close' })
  const sale = (name: string, price: number) => ({
    ...plain,
    items: [{ name, price, quantity: '1', vat: 'B' }],
    payments: [{ method: 'card' as const, amount: price }],
  })
  const given = till.printReceipt(sale('Zupa', 1200))
  await vi.waitFor(() => expect(printer.unit.sale?.payments).toHaveLength(1), 5000)
  // The payment is in; the pause gives the closing order time to arrive, which is where this
  // printer hangs.
  await new Promise((resolve) => setTimeout(resolve, 500))
  printer.restart()
  const other = await openTill()
  // Number 1 shows that the first till's receipt was not completed before this one.
  expect(await other.printReceipt(sale('Danie', 2300))).toMatchObject({ outcome: 'printed', receiptNumber: 1 })
  const { outcome } = await given
  // Only papers that got as far as the sum count. The first till may say printed only if such a
  // paper with its own item exists, and must not mistake the other till's receipt for it.
  const papers = printer.papers.map(asText).filter((text) => /Zupa[^]*SUMA PLN/.test(text))
  expect(papers).toHaveLength(outcome === 'printed' ? 1 : 0)
}, 30_000)

it.concurrent('a Posnet on which a printout broke off prints the next receipt', async () => {
  const { printer, till } = await connect(fiscal[0]!)
  // Opens a printout that nobody ends, which the till has to clear away before it can sell.
  printer.unit.beginPrintout()
  expect(await till.printReceipt(plain)).toMatchObject({ outcome: 'printed', receiptNumber: 1 })
})

each('%s: an answer lost at the end prints no second receipt', async (_, kind) => {
  // The connection breaks once before and once after the closing order is answered. Each case gets
  // a new printer, so a count of one holds for each.
  for (const trouble of [{ cutsBeforeAnswering: kind.end }, { cutsAfterAnswering: kind.end }]) {
    const { printer, till } = await connect(kind, trouble)
    expect((await till.printReceipt(plain)).outcome).toBe('printed')
    expect(printer.unit.counters.receipts).toBe(1)
  }
})

each('%s hangs in the middle of a receipt; switched off and on, it prints that receipt once', async (_, kind) => {
  const { printer, till } = await connect(kind, { hangsAt: kind.line })
  const printing = till.printReceipt(plain)
  // Restarting is meaningful only once the sale is open; before that there would be nothing to
  // recover.
  await vi.waitFor(() => expect(printer.unit.sale).not.toBeNull())
  printer.restart()
  expect(await printing).toMatchObject({ outcome: 'printed', receiptNumber: printer.unit.number })
  expect(printer.unit.counters.receipts).toBe(1)
})

// Not concurrent, because it adds a plugin to the shell that all tests share.
it('Novitus by the plugin of a computer: the same paper, also after a lost answer', async () => {
  const printer = new Printer(novitus)
  printers.push(printer)
  const { closeAll, ...plugin } = openNovitusPrinter()
  const port = await printer.listen(0)
  // Whatever address the link asks for, the plugin is led to this printer.
  const connect: typeof plugin.connect = (options) => plugin.connect({ ...options, ip: '127.0.0.1', port })
  window.kelmoraShell!.plugins.NovitusPrinter = { ...plugin, connect }
  const link = new PrinterLink()
  // This address has no entry in `ports`, so only the plugin leads to the printer. The model is
  // not set on the link here, unlike in `connect`.
  await link.open('192.168.8.250', novitus.port)
  const till = printerOn(link)

  expect(await till.printReceipt(receipt)).toMatchObject({ outcome: 'printed', receiptNumber: 1, isWhole: true })
  expect(printer.papers.map(asText).join('\n')).toMatch(/SUMA PLN +59,49[^]*KAUCJA[^]*# 17/)
  printer.trouble = { cutsBeforeAnswering: 'close' }
  expect(await till.printReceipt(plain)).toMatchObject({ outcome: 'printed', receiptNumber: 2 })
  printer.trouble = { noPaper: true }
  expect(await till.printReceipt(plain)).toMatchObject({
    outcome: 'refused',
    error: expect.stringContaining('Brak papieru'),
  })
  expect(await till.getStatus()).toMatchObject({ online: true, paperPresent: false, transactionOpen: false })
  // The refused sale has added nothing to the two printed ones.
  expect(printer.unit.counters.receipts).toBe(2)
  closeAll()
})
