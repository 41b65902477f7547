import type { Agenda } from '../agenda'
import type { Invoice } from '../books'
import { breakfasts, correct, issue } from '../catering'
import { contractorOf } from '../company/contractors'
import { connectToKsef } from '../company/ksefAccess'
import type { World } from '../world'
import { hotel } from './guestInvoices'

const station = { name: 'Zakwas Dworzec sp. z o.o.', nip: '5213214325' }

/** the last invoice of the former company there */
let former: Invoice

/**
 * The shop at the station becomes a company of its own. What it has billed before stays with the former one: also what KSeF has not
 * got yet, and its corrections.
 */
export function planNewCompany(world: World, agenda: Agenda): void {
  const { branch } = world.tills.station
  const bill = async (): Promise<Invoice> => {
    const buyer = await contractorOf(await world.company.owner.comesIn(), world.company.organization, hotel)
    return issue(world, { id: buyer, nip: hotel.nip }, 10, {}, undefined, branch)
  }
  if (agenda.number === 2) {
    agenda.at('11:30', async () => void (former = await bill()))
    agenda.at('11:35', async () => {
      await connectToKsef({ ...world.company, ...station }, [branch.id], { auto_send_enabled: true })
      branch.seller = station.nip
    })
    agenda.at('11:40', bill)
  }
  if (agenda.number === 3) {
    const { net, vat } = breakfasts(5)
    agenda.at('11:30', () => correct(world, former, 5, { net: -net, vat: -vat }))
  }
}
