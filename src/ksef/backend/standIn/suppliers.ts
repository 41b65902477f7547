import { dayAfter, getPolishToday } from '@/core/dates'
import { round2 } from '@/core/money'
import { writeInvoiceXml } from '../document/invoiceXml'
import type { InvoiceSource } from '../document/source'

type Party = Record<'name' | 'nip' | 'address' | 'postal_code' | 'city', string>

/** What, how much, of which unit, net for all of it, per cents of VAT. */
export type SoldLine = [name: string, quantity: number, unit: string, net: number, rate: number]

/** A document as a supplier's program would write it. */
export function writeSupplierInvoice(
  seller: Party & { account?: string },
  buyer: Party,
  lines: readonly SoldLine[],
  invoice: Partial<InvoiceSource['invoice']> & { invoice_number: string; invoice_date: string },
): string {
  const items = lines.map(([name, quantity, unit, net, rate]) => {
    const vat = round2((net * rate) / 100)
    return {
      name,
      quantity,
      unit,
      price_net: net / quantity,
      price_gross: null,
      vat_rate: String(rate),
      before_correction: false,
      amount_net: net,
      amount_vat: vat,
      amount_gross: round2(net + vat),
    }
  })
  const sum = (column: 'amount_net' | 'amount_vat' | 'amount_gross') =>
    round2(items.reduce((total, item) => total + item[column], 0))
  const party = (role: string, { name, nip, address, postal_code, city }: Party) =>
    Object.fromEntries(
      Object.entries({ name, nip, address, postal_code, city }).map(([key, value]) => [`${role}_${key}`, value]),
    )
  const source = {
    invoice: {
      invoice_type: 'VAT',
      currency_code: 'PLN',
      transaction_type: 'domestic',
      payment_method: 'przelew',
      payment_status: 'unpaid',
      deposit_amount: 0,
      ...party('seller', seller),
      ...party('buyer', buyer),
      amount_net: sum('amount_net'),
      amount_vat: sum('amount_vat'),
      amount_gross: sum('amount_gross'),
      ...invoice,
    },
    items,
    payments: [],
    branch: { company_bank_account: seller.account },
    corrected: null,
    corrected_advances: 0,
    advances: [],
  }
  return writeInvoiceXml(source as unknown as InvoiceSource, new Date(`${invoice.invoice_date}T10:00:00Z`))
}

const restaurant: Party = {
  name: 'Trzy Piece sp. z o.o.',
  nip: '5252248481',
  address: 'ul. Lipowa 14',
  postal_code: '00-316',
  city: 'Warszawa',
}
const supplier = (name: string, nip: string, address: string, postal_code: string, account: string) => ({
  name,
  nip,
  address,
  postal_code,
  city: postal_code.startsWith('15') ? 'Białystok' : 'Warszawa',
  account,
})
const mill = supplier(
  'Młyn Podlaski Sp. z o.o.',
  '5422011856',
  'ul. Składowa 12',
  '15-399',
  '61109010140000071219812874',
)
const dairy = supplier(
  'Latteria Sery Włoskie S.C.',
  '1130048483',
  'ul. Grochowska 207',
  '04-077',
  '27114020040000300201355387',
)
const greens = supplier(
  'Zieleniak Hurt Warzyw Anna Kos',
  '1132567709',
  'ul. Bakalarska 11',
  '02-212',
  '50102055581111123459900082',
)
const drinks = supplier(
  'Gazela Napoje Sp. z o.o.',
  '9512190451',
  'ul. Postępu 6',
  '02-676',
  '83101010230000261395100000',
)

/** The first has been typed from paper already. */
const supplied: [seller: typeof mill, number: string, daysAgo: number, lines: SoldLine[]][] = [
  [mill, 'FS 812/M', 2, [['Mąka typ 00', 300, 'kg', 1140, 5]]],
  [
    mill,
    'FS 829/M',
    1,
    [
      ['Mąka typ 00', 150, 'kg', 570, 5],
      ['Semolina', 25, 'kg', 142.5, 5],
    ],
  ],
  [
    dairy,
    '121/2026',
    1,
    [
      ['Mozzarella fior di latte', 36, 'kg', 1116, 5],
      ['Burrata', 40, 'szt.', 380, 5],
    ],
  ],
  [dairy, '123/2026', 0, [['Parmezan', 4, 'kg', 312, 5]]],
  [
    greens,
    'FV/455',
    3,
    [
      ['Pomidory San Marzano', 40, 'kg', 360, 5],
      ['Bazylia', 30, 'szt.', 105, 5],
    ],
  ],
  [
    greens,
    'FV/461',
    1,
    [
      ['Rukola', 12, 'kg', 264, 5],
      ['Czosnek', 5, 'kg', 90, 5],
    ],
  ],
  [
    drinks,
    'GN/2207',
    4,
    [
      ['Woda gazowana 0,33 l', 240, 'szt.', 336, 23],
      ['Lemoniada 0,25 l', 120, 'szt.', 420, 23],
    ],
  ],
]

/** What suppliers have sent to the sample restaurant lately. */
export const sampleSupplies = (): string[] =>
  supplied.map(([seller, invoice_number, daysAgo, lines]) => {
    const invoice_date = dayAfter(getPolishToday(), -daysAgo)
    return writeSupplierInvoice(seller, restaurant, lines, {
      invoice_number,
      invoice_date,
      sale_date: invoice_date,
      due_date: dayAfter(invoice_date, 14),
    })
  })
