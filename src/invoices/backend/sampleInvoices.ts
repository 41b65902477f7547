/*
 * Stores six sample invoices, dated back from today, and pays some of them. For each one the loop
 * derives the dates, computes the lines, has the database store the invoice, and only then pays
 * it, since the payment needs the new id. The customer's id and today's date are read once before
 * the loop and shared by all rounds. The lunch invoice of 16 days ago also becomes the source of a
 * monthly recurring one.
 */
import type { Sample } from '#backend/sample/sample'
import { dayAfter, getPolishToday } from '@/core/dates'
import { firstDay } from '../recurring/schedule'
import { computeInvoiceLine } from '../shared/invoiceLine'

/**
 * The order matters: lines are taken apart by position where the items are built.
 */
type Line = [name: string, quantity: number, unit: string, price_net: number, vat_rate: string]

interface SampleInvoice {
  /** before today */
  days: number
  /** to pay within */
  term: number
  /** "Studio Architektury Lipowa" when not given */
  buyer?: Record<'buyer_name' | 'buyer_city', string>
  /**
   * An index into `branches`; without it the first branch, 0, issues the invoice.
   */
  branch?: 1
  type?: 'PRO'
  /** all of it, or a part */
  paid?: true | number
  lines: Line[]
}

const lunches = (people: number): Line[] => [['Obiad firmowy, 2 dania', people, 'os.', 38, '8']]
/**
 * With the terms, the days give the states: 16 days old with 14 to pay is two days overdue, while
 * 9 days old with 14 to pay has five days left.
 */
const invoices: SampleInvoice[] = [
  { days: 34, term: 14, paid: true, lines: lunches(22) },
  {
    days: 27,
    term: 7,
    lines: [
      ['Przyjęcie rodzinne', 32, 'os.', 120, '8'],
      ['Wynajem sali', 1, 'szt.', 400, '23'],
    ],
    buyer: { buyer_name: 'Hanna Wrona', buyer_city: 'Warszawa' },
    paid: 2000,
  },
  { days: 16, term: 14, lines: lunches(18) },
  {
    days: 9,
    term: 14,
    branch: 1,
    lines: [['Pizza 42 cm, mieszane', 14, 'szt.', 44.44, '8']],
    buyer: { buyer_name: 'Przedszkole nr 14', buyer_city: 'Warszawa' },
  },
  { days: 3, term: 7, type: 'PRO', lines: [['Bankiet, zadatek', 1, 'szt.', 1500, '8']] },
  {
    days: 1,
    term: 0,
    lines: [['Tort z pieca, malina i pistacja', 3.2, 'kg', 95, '8']],
    buyer: { buyer_name: 'Piotr Gawron', buyer_city: 'Marki' },
    paid: true,
  },
]

/** Sales invoices in all states of their payment, and a lunch that is invoiced every month. */
export async function sampleInvoices({ insert, run, organization, branches, people }: Sample): Promise<void> {
  // Without such a contractor `customer` is undefined, and the invoices that name no buyer go
  // without a contractor id.
  const [customer] = await run<{ id: string }>(
    `select id from contractors where organization_id = $1 and company_name = 'Studio Architektury Lipowa'`,
    [organization],
  )
  const today = getPolishToday()
  for (const { days, term, buyer, branch = 0, type = 'VAT', paid, lines } of invoices) {
    const invoice_date = dayAfter(today, -days)
    const items = lines.map(([name, quantity, unit, price_net, vat_rate]) => ({
      name,
      unit,
      quantity,
      vat_rate,
      ...computeInvoiceLine({ quantity, vat_rate, price_net, price_gross: 0, input_mode: 'net', discount_percent: 0 }),
      price_gross: null,
    }))
    // A buyer written out here is spread in at the end and has no contractor; the other invoices
    // point to the contractor instead.
    const data = {
      organization_id: organization,
      branch_id: branches[branch],
      invoice_type: type,
      contractor_id: buyer ? null : customer?.id,
      invoice_date,
      sale_date: invoice_date,
      due_date: dayAfter(invoice_date, term),
      payment_method: 'przelew',
      created_by: people.owner,
      updated_by: people.owner,
      ...buyer,
    }
    const [issued] = await run<{ id: string }>(
      `select (issued).id from (
         select access.store_invoice($1::jsonb, access.invoice_pattern($2, $3), $4::jsonb) as issued) made`,
      [data, branches[branch], type, JSON.stringify(items)],
    )
    // `true` passes null for the amount, a number passes itself. The smaller of term and age keeps
    // the payment from lying in the future: 34 days old with 14 to pay is paid 20 days ago, and a
    // term of 0 on the day of issue.
    if (paid)
      await run('select access.pay_invoice($1, gen_random_uuid(), $2, null, $3::date, null)', [
        issued!.id,
        paid === true ? null : paid,
        dayAfter(invoice_date, Math.min(term, days)),
      ])
    // The age serves as the key of that one entry, so changing its `days` in the list means
    // changing it here too. It stands inside the loop because it needs the id and the items of
    // this round.
    if (days === 16)
      await insert('recurring_invoices', [
        {
          organization_id: organization,
          branch_id: branches[branch],
          contractor_id: customer?.id,
          name: 'Cykliczna - Studio Architektury Lipowa',
          source_invoice_id: issued!.id,
          frequency: 'monthly',
          day_of_month: 31,
          next_generation_date: firstDay(31, today),
          payment_method: 'przelew',
          template_data: { items, amount_gross: items.reduce((sum, item) => sum + item.amount_gross, 0) },
          created_by: people.owner,
        },
      ])
  }
}
