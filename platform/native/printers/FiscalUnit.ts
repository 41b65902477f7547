/*
 * Keeps the state of a fiscal printer: one open sale or one open printout at a time, and counters
 * that outlive both. A sale goes from begin through add to close or cancel, a printout from
 * beginPrintout through write to endPrintout. Only close adds to the sums by rate, which the daily
 * and period reports read afterwards. Paper leaves through the print callback, and a broken rule
 * is thrown as a Refusal.
 */
import { formatClock, getPolishToday } from '@/core/dates'
import { formatAmount, inColumns, type Paper, type PaperLine } from './paper'
import { type Buyer, RATES, type Rate, Refusal, Sale, type SaleLine } from './Sale'

/**
 * This order is also the order on paper, and it settles which rate comes last when close shares
 * out a change.
 */
const rates = Object.keys(RATES) as Rate[]
const noSales = () => Object.fromEntries(rates.map((rate) => [rate, 0])) as Record<Rate, number>

const HEADER = ['PIEC NA LIPOWEJ', 'ul. Lipowa 12, 00-950 Warszawa', 'NIP 1234563218']

/** What a fiscal printer never forgets. */
export interface Counters {
  receipts: number
  invoices: number
  reports: number
  /** Since the last daily report. */
  sales: Record<Rate, number>
  /**
   * One entry for each day and rate. The daily report leaves these alone, so that reportPeriod can
   * still add them up.
   */
  sold: { day: string; rate: Rate; amount: number }[]
  cancelled?: number
  /** The rate at which each name was last sold, and whether it has fallen once: then it never rises again. */
  names?: Record<string, { rate: Rate; hasFallen: boolean }>
}

/**
 * Only compared with one another: E and F have no percentage and are placed below the 0% of D.
 */
const HEIGHTS: Record<Rate, number> = { A: 23, B: 8, C: 5, D: 0, E: -1, F: -2, G: 3 }
/** Case, spaces and signs do not tell names apart. */
const keyOf = (name: string) => name.toLowerCase().replace(/[^\p{L}\p{N}]/gu, '')

export const newCounters = (): Counters => ({ receipts: 0, invoices: 0, reports: 0, sales: noSales(), sold: [] })

/** The sealed part of a fiscal printer: it numbers what it prints and adds up what was sold. */
export class FiscalUnit {
  sale: Sale | null = null
  /** A printout that is not fiscal, while it is being written. */
  printout: PaperLine[] | null = null

  /**
   * The counters are changed in place, so the caller's object carries every sale that was closed.
   */
  constructor(
    readonly serial: string,
    private readonly columns: number,
    private readonly print: (paper: Paper) => void,
    private readonly hasPaper: () => boolean,
    readonly counters: Counters,
    private readonly numbersCancelled = false,
  ) {}

  private refuseWhenBusy(): void {
    if (this.sale || this.printout) throw new Refusal('saleOpen')
    if (!this.hasPaper()) throw new Refusal('noPaper')
  }

  begin(buyer?: Buyer | 'awaited'): Sale {
    this.refuseWhenBusy()
    return (this.sale = new Sale(buyer))
  }

  /** Of the last receipt. */
  get number(): number {
    // After 5 receipts and 2 cancelled ones this is 7 where cancelled receipts are numbered,
    // otherwise 5.
    return this.counters.receipts + (this.numbersCancelled ? (this.counters.cancelled ?? 0) : 0)
  }

  get open(): Sale {
    if (!this.sale) throw new Refusal('noSale')
    return this.sale
  }

  /** Adds a line, if its name may be sold at this rate. */
  add(line: SaleLine): void {
    const sale = this.open
    const key = keyOf(line.name)
    if (!key) throw new Refusal('name')
    const known = this.counters.names?.[key]
    // A name sold at A and then at B has fallen: it may stay at B or sink to C, but A is refused.
    // An unknown rate has no height, so the comparison is false and sale.add refuses it.
    if (known?.hasFallen && HEIGHTS[line.rate as Rate] > HEIGHTS[known.rate]) throw new Refusal('risenRate')
    sale.add(line)
  }

  cancel(): void {
    // A receipt counts as cancelled even without lines, though then nothing is printed. Invoices
    // are not counted, nor are those whose buyer is still awaited.
    if (this.sale && !this.sale.buyer) this.counters.cancelled = (this.counters.cancelled ?? 0) + 1
    if (this.sale?.lines.length) this.print({ columns: this.columns, lines: this.receiptLines(this.sale, false) })
    this.sale = null
    this.printout = null
  }

  /** Prints and counts the sale; its number comes back. */
  close(total: number): number {
    const sale = this.open
    // Everything that can be refused is checked before the first counter changes, so after a
    // refusal the sale is still open and close can be called again.
    sale.check(total)
    if (!this.hasPaper()) throw new Refusal('noPaper')
    const names = (this.counters.names ??= {})
    for (const { name, rate } of sale.lines) {
      // A name not seen before is taken as sold at this same rate, so its first sale is no fall.
      // Names are noted only here, and a cancelled sale leaves no trace in them.
      const { rate: before = rate, hasFallen = false } = names[keyOf(name)] ?? {}
      names[keyOf(name)] = { rate, hasFallen: hasFallen || HEIGHTS[rate] < HEIGHTS[before] }
    }
    // Invoices have a sequence of their own. The receipt counter must rise first, because the
    // number getter reads it.
    const number = sale.buyer ? ++this.counters.invoices : (this.counters.receipts++, this.number)
    const day = getPolishToday()
    // a change of the whole bill falls on its rates by their share, the last one takes what rounding left
    let left = sale.change
    const used = rates.filter((rate) => sale.takenIn(rate) > 0)
    for (const rate of used) {
      // With 2000 at A, 1000 at B and a change of -100, A gets -67 and B the remaining -33. The
      // amounts 1933 and 967 then add up to the total of 2900.
      const share = rate === used.at(-1) ? left : Math.round((sale.change * sale.takenIn(rate)) / sale.subtotal)
      left -= share
      const amount = sale.takenIn(rate) + share
      this.counters.sales[rate] += amount
      const known = this.counters.sold.find((sold) => sold.day === day && sold.rate === rate)
      if (known) known.amount += amount
      else this.counters.sold.push({ day, rate, amount })
    }
    this.print({ columns: this.columns, lines: this.receiptLines(sale, true, number) })
    this.sale = null
    return number
  }

  beginPrintout(): void {
    this.refuseWhenBusy()
    this.printout = []
  }

  write(line: PaperLine): void {
    if (!this.printout) throw new Refusal('noSale')
    this.printout.push(line)
  }

  endPrintout(): void {
    if (!this.printout) throw new Refusal('noSale')
    const rule = { text: '#'.repeat(12), centered: true }
    this.report('N I E F I S K A L N Y', [...this.printout, rule])
    // Not reached when report refuses for want of paper: the printout stays open and can be ended
    // later.
    this.printout = null
  }

  reportDay(): void {
    this.refuseWhenBusy()
    // Paper has been checked by now, so a refusal uses up no report number.
    this.counters.reports++
    const lines = this.summary(this.counters.sales)
    this.report('RAPORT FISKALNY DOBOWY', [...this.columnsOf('Numer', String(this.counters.reports)), ...lines])
    // Cleared only after printing, and replaced by a new record so that the next day starts from
    // zero.
    this.counters.sales = noSales()
  }

  reportPeriod(first: string, last: string, isSummary: boolean): void {
    this.refuseWhenBusy()
    // Both ends are included. Days are compared as text, so first and last must be written the way
    // getPolishToday writes them.
    const sold = this.counters.sold.filter(({ day }) => day >= first && day <= last)
    const of = (part: typeof sold) =>
      this.summary(part.reduce((sums, { rate, amount }) => ({ ...sums, [rate]: sums[rate] + amount }), noSales()))
    // Days come in the order in which they were first sold on; a summary skips them and prints
    // only the sums of the whole period.
    const days = isSummary ? [] : [...new Set(sold.map(({ day }) => day))]
    this.report(isSummary ? 'RAPORT OKRESOWY ŁĄCZNY' : 'RAPORT FISKALNY OKRESOWY', [
      ...this.columnsOf('Okres', `${first} - ${last}`),
      ...days.flatMap((day) => [{ text: day, bold: true }, ...of(sold.filter((one) => one.day === day))]),
      ...of(sold),
    ])
  }

  /** Any other report, which leaves all counters as they are. */
  report(title: string, lines: PaperLine[]): void {
    // An open printout is no obstacle here, since endPrintout calls this before it lets go of its
    // own.
    if (!this.hasPaper()) throw new Refusal('noPaper')
    this.print({
      columns: this.columns,
      lines: [...this.header(), { text: title, centered: true, bold: true }, ...lines, ...this.footer()],
    })
  }

  private columnsOf(left: string, right: string): PaperLine[] {
    return inColumns(left, right, this.columns)
  }

  /**
   * Rates without sales are left out, but the total is printed even when it is zero.
   */
  private summary(sales: Record<Rate, number>): PaperLine[] {
    const total = rates.reduce((sum, rate) => sum + sales[rate], 0)
    return [
      ...rates
        .filter((rate) => sales[rate])
        .flatMap((rate) => this.columnsOf(`Sprzedaż ${rate} ${RATES[rate]}`, formatAmount(sales[rate]))),
      ...this.columnsOf('Razem', formatAmount(total)),
    ]
  }

  private header(): PaperLine[] {
    return [
      ...HEADER.map((text, line) => ({ text, centered: true, bold: line === 0 })),
      ...this.columnsOf(getPolishToday(), formatClock(Date.now())),
    ]
  }

  private footer(): PaperLine[] {
    return [{ text: this.serial, centered: true }]
  }

  /**
   * Serves closed and cancelled sales alike. A cancelled one shows its lines and any change of the
   * bill, but no sums, payments or printout number, so its number may stay 0. An awaited buyer
   * makes it an invoice without the buyer's details.
   */
  private receiptLines(sale: Sale, isClosed: boolean, number = 0): PaperLine[] {
    const { buyer, payments, total, paid } = sale
    const title = buyer ? 'FAKTURA' : 'PARAGON FISKALNY'
    return [
      ...this.header(),
      { text: title, centered: true, bold: true },
      ...(buyer && buyer !== 'awaited'
        ? [`Nabywca: ${buyer.name}`, buyer.address ?? '', `NIP nabywcy: ${buyer.nip}`].map((text) => ({ text }))
        : []),
      ...(sale.number ? [{ text: `Nr ${sale.number}` }] : []),
      ...sale.lines.flatMap((line) => this.itemLines(line)),
      ...(sale.change
        ? this.columnsOf(sale.change < 0 ? 'Rabat do paragonu' : 'Narzut do paragonu', formatAmount(sale.change))
        : []),
      { text: '-'.repeat(this.columns) },
      ...(isClosed
        ? [
            ...rates
              .filter((rate) => sale.takenIn(rate))
              .flatMap((rate) => this.columnsOf(`Sprzedaż opodatkowana ${rate}`, formatAmount(sale.takenIn(rate)))),
            ...this.columnsOf('SUMA PLN', formatAmount(total)).map((line) => ({ ...line, bold: true, tall: true })),
            ...payments.flatMap(({ name, amount }) => this.columnsOf(name, formatAmount(amount))),
            ...(paid > total ? this.columnsOf('Reszta', formatAmount(paid - total)) : []),
            ...sale.codes.map((text) => ({ text: `[QR] ${text}`, centered: true })),
            ...(sale.nip ? [{ text: `NIP nabywcy: ${sale.nip}`, bold: true }] : []),
            ...this.columnsOf(`Nr wydruku ${number}`, '#Kasa 1'),
          ]
        : [{ text: buyer ? 'FAKTURA ANULOWANA' : 'PARAGON ANULOWANY', centered: true, bold: true }]),
      ...this.footer(),
    ]
  }

  private itemLines(line: Sale['lines'][number]): PaperLine[] {
    // Thousandths become a decimal with a comma: 1500 is written 1,5 and 2000 is written 2.
    const quantity = String(line.quantity / 1000).replace('.', ',')
    const sign = line.isCorrection ? '-' : ''
    const count = line.unit ? `${quantity} ${line.unit}` : quantity
    // The value stands here before its discount, which gets a line of its own below.
    const counted = `${count} x ${formatAmount(line.price)} ${sign}${formatAmount(line.value)}${line.rate}`
    return [
      ...this.columnsOf(line.name, counted),
      ...(line.description ? [{ text: `  ${line.description}` }] : []),
      ...(line.discount ? this.columnsOf('  Rabat', `-${formatAmount(line.discount)}${line.rate}`) : []),
    ]
  }
}
