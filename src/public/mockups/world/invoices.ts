/*
 * Supplies the sample sales and purchase invoices. Sales are written without numbers and get them
 * from their position and the month's invoice count, so the list and the monthly figure stay in
 * step. Purchases carry their suppliers' own numbers and pass through a small helper that names
 * the fields.
 */
import { lipowa, rynek, wodna } from './company'
import { month } from './money'

/**
 * Has no number, since that is added only in the exported list.
 */
export interface SalesInvoice {
  branch: string
  contractor: string
  date: string
  amount: number
  /**
   * The invoices screen tests these exact words to choose its badges, so a changed spelling has to
   * be changed there too.
   */
  status: 'Zapłacona' | 'Niezapłacona' | 'Częściowa'
  ksef: 'Wysłana' | 'W kolejce' | 'Nie dotyczy'
}

/**
 * Keep the newest first, because numbers are counted down from the top: with 186 invoices in the
 * month, the first row becomes FV/2026/07/186 and the seventh FV/2026/07/180. A row inserted in
 * the middle lowers the numbers of those after it.
 */
const sales: readonly SalesInvoice[] = [
  {
    branch: lipowa.name,
    contractor: 'Studio Architektury Lipowa',
    date: '2026-07-27',
    amount: 1620,
    status: 'Niezapłacona',
    ksef: 'W kolejce',
  },
  {
    branch: wodna.name,
    contractor: 'Kawiarnia Motyl',
    date: '2026-07-26',
    amount: 267.33,
    status: 'Zapłacona',
    ksef: 'Wysłana',
  },
  {
    branch: rynek.name,
    contractor: 'Osoba prywatna',
    date: '2026-07-25',
    amount: 328.32,
    status: 'Zapłacona',
    ksef: 'Nie dotyczy',
  },
  {
    branch: lipowa.name,
    contractor: 'Przedszkole nr 14',
    date: '2026-07-24',
    amount: 671.93,
    status: 'Zapłacona',
    ksef: 'Wysłana',
  },
  {
    branch: rynek.name,
    contractor: 'Klub Szachowy Gambit',
    date: '2026-07-23',
    amount: 4639.2,
    status: 'Częściowa',
    ksef: 'Wysłana',
  },
  {
    branch: wodna.name,
    contractor: 'Drukarnia Kropka',
    date: '2026-07-22',
    amount: 902.88,
    status: 'Niezapłacona',
    ksef: 'Wysłana',
  },
  {
    branch: lipowa.name,
    contractor: 'Teatr Pod Lipą',
    date: '2026-07-21',
    amount: 1284.5,
    status: 'Zapłacona',
    ksef: 'Wysłana',
  },
]
/** The newest of July, numbered back from the last one. */
export const salesInvoices = sales.map((invoice, index) => ({
  ...invoice,
  number: `FV/2026/07/${month.invoices - index}`,
}))

/**
 * The ksef field is either true or absent, never false, so a purchase outside KSeF simply leaves
 * it out.
 */
export interface PurchaseInvoice {
  date: string
  branch: string
  contractor: string
  invoice: string
  category: string
  amount: number
  paid: 'paid' | 'unpaid'
  attachments: number
  verified: boolean
  ksef?: true
}

/**
 * Stands in the branch field for costs that belong to no single venue, such as energy.
 */
const everywhere = 'Wszystkie'

/**
 * The three texts travel as one tuple, and since all are strings the compiler cannot catch a swap:
 * the order is contractor, invoice number, category. The remaining fields are passed by name,
 * which keeps the flags readable.
 */
const bought = (
  date: string,
  branch: string,
  [contractor, invoice, category]: [string, string, string],
  amount: number,
  rest: Pick<PurchaseInvoice, 'paid' | 'attachments' | 'verified' | 'ksef'>,
): PurchaseInvoice => ({ date, branch, contractor, invoice, category, amount, ...rest })

/**
 * A sample of nine, newest first. The monthly count and sums are set separately in the money
 * module and do not follow from these rows.
 */
export const purchaseInvoices: readonly PurchaseInvoice[] = [
  bought('2026-07-27', lipowa.name, ['Młyn Podlaski', 'FS 812/M', 'Spożywcze'], 1197, {
    paid: 'unpaid',
    attachments: 1,
    verified: false,
    ksef: true,
  }),
  bought('2026-07-26', wodna.name, ['Latteria Sery Włoskie', '118/2026', 'Spożywcze'], 1793.4, {
    paid: 'unpaid',
    attachments: 2,
    verified: true,
    ksef: true,
  }),
  bought('2026-07-25', rynek.name, ['Gazela Napoje', 'FV/4471', 'Napoje'], 691.2, {
    paid: 'paid',
    attachments: 1,
    verified: true,
    ksef: true,
  }),
  bought('2026-07-24', everywhere, ['Jasna Energia', 'JE/07/1187', 'Media'], 4286.55, {
    paid: 'unpaid',
    attachments: 3,
    verified: true,
    ksef: true,
  }),
  bought('2026-07-23', lipowa.name, ['Serwis Iskra', 'S/88/2026', 'Serwis'], 738, {
    paid: 'paid',
    attachments: 1,
    verified: true,
  }),
  bought('2026-07-22', everywhere, ['Łącze Mazowsze', 'SM-77120', 'Telefony'], 246, {
    paid: 'paid',
    attachments: 0,
    verified: true,
    ksef: true,
  }),
  bought('2026-07-21', wodna.name, ['EkoOlej', 'EO/310', 'Odpady'], 319.8, {
    paid: 'paid',
    attachments: 1,
    verified: true,
  }),
  bought('2026-07-20', rynek.name, ['Pralnia Biały Obrus', '57/07', 'Usługi obce'], 412.05, {
    paid: 'unpaid',
    attachments: 0,
    verified: false,
  }),
  bought('2026-07-19', lipowa.name, ['Zieleniak Hurt Warzyw', 'P 2207', 'Spożywcze'], 223.02, {
    paid: 'paid',
    attachments: 1,
    verified: true,
  }),
]
