/*
 * Fills the sample with paid monthly invoices for its one organization. The buyer's details are
 * read from the organization's row, so that row must exist before this runs, which is why `after`
 * names the organisation room.
 */
import type { Sample, SampleRoom } from '#backend/sample/sample'
import { lastDayOf, monthAfter, toPolishDay } from '@/core/dates'
import { round2 } from '@/core/money'

const MONTHS = 4
const PRICE = 246

/** What the restaurant has paid for Kelmora so far. Nobody in the sample is of the operator's staff: only a command makes that. */
export default {
  after: ['organisation'],
  async fill({ run, organization, insert }: Sample) {
    const [buyer] = await run<{ buyer_company_name: string; buyer_nip: string; buyer_address: string }>(
      `select company_name as buyer_company_name, nip as buyer_nip, address as buyer_address, city as buyer_city,
         postal_code as buyer_postal_code from organizations where id = $1`,
      [organization],
    )
    const present = toPolishDay(new Date().toISOString()).slice(0, 7)
    // The price includes 23% VAT: 246 / 1.23 gives 200 net. The tax is taken as the remainder, 46,
    // so net and VAT add up to the gross.
    const net = round2(PRICE / 1.23)
    // `place` runs from 0 to 3, so the offsets are -4 to -1: the current month gets no invoice.
    // The numbers grow with the months, 118, 158, 198 and 238.
    const invoices = Array.from({ length: MONTHS }, (_, place) => {
      const month = monthAfter(present, place - MONTHS)
      const first = `${month}-01`
      return {
        organization_id: organization,
        invoice_number: `FV/${118 + place * 40}/${month.slice(5)}/${month.slice(0, 4)}`,
        invoice_date: first,
        sale_date: first,
        due_date: `${month}-15`,
        period_start: first,
        period_end: lastDayOf(month),
        description: 'Subskrypcja Kelmora',
        amount_net: net,
        amount_vat: round2(PRICE - net),
        amount_gross: PRICE,
        status: 'paid',
        seller_company_name: 'Kelmora sp. z o.o.',
        seller_nip: '5260250274',
        seller_address: 'ul. Prosta 1',
        seller_postal_code: '00-838',
        seller_city: 'Warszawa',
        ...buyer,
      }
    })
    await insert('saas_invoices', invoices)
  },
} satisfies SampleRoom
