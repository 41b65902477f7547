import { randomUUID } from 'node:crypto'
import type { Insert } from '@/core/client/tables'
import type { Agenda } from '../agenda'
import type { Invoice } from '../books'
import { today } from '../clock'
import { contractorOf } from '../company/contractors'
import { given } from '../person'
import type { World } from '../world'
import { hotel } from './guestInvoices'

const guests = 40
/** For each guest, in groszy without VAT, at 8 %. */
const price = 18_30
const agency = {
  company_name: 'Wanderlust Reisen GmbH',
  nip: 'DE136695976',
  country_type: 'zagraniczny' as const,
  address: 'Lindenstraße 4',
  postal_code: '10969',
  city: 'Berlin',
}
const rate = 4.2731

/** So many breakfasts on an invoice of some kind; what the lines come to is counted here. */
async function issue(
  { company, tills, books }: World,
  buyer: { id: string; nip: string },
  portions: number,
  data: Omit<Partial<Insert<'invoices'>>, 'payment_status'> & {
    advances?: string[]
    pro_forma_id?: string
    payment_status?: string
  },
  settled = { net: 0, vat: 0 },
): Promise<Invoice> {
  const { client, id: owner } = await company.owner.comesIn()
  const { branch } = tills.market
  const net = portions * price
  const vat = Math.round(net * 0.08)
  const id = randomUUID()
  const { invoice_number } = await given(
    client.call('create_invoice_atomic', {
      p_pattern_id: null,
      p_created_by: owner,
      p_items: [
        {
          name: 'Śniadanie dla grupy',
          quantity: portions,
          unit: 'os.',
          price_net: price / 100,
          price_gross: null,
          vat_rate: '8',
          amount_net: net / 100,
          amount_vat: vat / 100,
          amount_gross: (net + vat) / 100,
          rabat_kwota: null,
          pkwiu: null,
          cn: null,
          gtu: null,
        },
      ],
      p_invoice_data: {
        id,
        organization_id: company.organization,
        branch_id: branch.id,
        contractor_id: buyer.id,
        invoice_date: today(),
        sale_date: today(),
        due_date: today(),
        payment_method: 'przelew',
        payment_status: 'unpaid',
        currency_code: 'PLN',
        ...data,
      },
    }),
  )
  const invoice: Invoice = {
    id,
    number: invoice_number,
    branch: branch.id,
    day: today(),
    net: net - settled.net,
    vat: vat - settled.vat,
    buyer: buyer.nip,
    type: data.invoice_type,
    rate: data.exchange_rate ?? undefined,
  }
  books.invoices.push(invoice)
  return invoice
}

/** A hotel books breakfasts for a group: a pro forma, half of it paid before, and the rest once the guests have eaten. */
export function planBanquets(world: World, agenda: Agenda): void {
  const { company } = world
  const buyer = async (told: Parameters<typeof contractorOf>[2]) => ({
    id: await contractorOf(await company.owner.comesIn(), company.organization, told),
    nip: told.nip,
  })
  const last = (type: string) => world.books.invoices.findLast((invoice) => invoice.type === type)!
  if (agenda.number % 10 === 1)
    agenda.at('11:00', async () => issue(world, await buyer(hotel), guests, { invoice_type: 'PRO' }))
  if (agenda.number % 10 === 2) {
    const advance = { invoice_type: 'ZAL' as const, payment_status: 'paid' }
    agenda.at('11:10', async () =>
      issue(world, await buyer(hotel), guests / 2, { ...advance, pro_forma_id: last('PRO').id }),
    )
    agenda.at('12:05', async () => {
      const settled = last('ZAL')
      await issue(world, await buyer(hotel), guests, { invoice_type: 'ROZ', advances: [settled.id] }, settled)
    })
  }
  if (agenda.number % 10 === 1)
    agenda.at('11:20', async () =>
      issue(world, await buyer(agency), guests, { currency_code: 'EUR', exchange_rate: rate }),
    )
}
