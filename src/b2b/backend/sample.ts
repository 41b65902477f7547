/*
 * Fills the sample with trade between its own company, a supplier, a customer and a company that
 * only asks to join. The steps build on each other: companies and their products come first, then
 * partnerships, offers and orders, and last the invoices, the correction and the message that need
 * the ids of certain orders. The orders are added with rising values of written, from -12 to 0,
 * and cover the states from draft to completed.
 */
import type { SampleRoom } from '#backend/sample/sample'
import { addCompanies } from './sample/companies'
import { addInvoice } from './sample/invoices'
import { addOrder } from './sample/orders'
import { addOffer } from './sample/prices'

/**
 * The warehouse has to come first because addCompanies reads the products that the own company
 * already has.
 */
export default {
  after: ['warehouse', 'invoices', 'staff/employees'],
  async fill(sample) {
    const { run, insert, people, branches } = sample
    // This also puts the new accounts into people, the same object as above, so people.cafe and
    // people.dairy exist only after this call.
    const { own, dairy, cafe, bakery } = await addCompanies(sample)
    const pair = (requester_org_id: string, target_org_id: string, status = 'accepted') => ({
      requester_org_id,
      target_org_id,
      status,
    })
    // The company is its own partner too, which goes with the internal orders below. The bakery
    // stays pending, so the update that follows passes it over, and it gets no offer or order.
    await insert('organization_partnerships', [
      pair(own.organization, own.organization),
      pair(own.organization, dairy.organization),
      pair(cafe.organization, own.organization),
      pair(bakery.organization, own.organization, 'pending'),
    ])
    // The own company uses its first branch in either role. The else is meant for the cafe, the
    // one other accepted requester here; a further one would be given the cafe's branch as well.
    // For the pair of cafe and own company this gives the cafe's branch and branches[0].
    await run(
      `update organization_partnerships set
         default_source_branch_id = case requester_org_id when $1 then $2::uuid else $4 end,
         target_source_branch_id = case target_org_id when $1 then $2::uuid when $3 then $5::uuid end
       where status = 'accepted'`,
      [own.organization, branches[0], dairy.organization, cafe.branches[0], dairy.branches[0]],
    )
    await run('update branches set b2b_auto_receipt = true where id = $1', [branches[1]])

    // The names must be spelled as in the goods that addCompanies enters for the seller, since
    // products are found by name.
    await addOffer(sample, {
      seller: dairy,
      buyer: own,
      name: 'Restauracje',
      products: {
        'Mozzarella fior di latte': 5,
        'Burrata 125 g': 12,
        'Parmezan 24 mies.': null,
        Mascarpone: null,
        'Masło 82%': null,
      },
      // False for a single pair, the butter at the second branch. The butter at the first branch
      // and everything else at the second give true.
      known: (branch, product) => branch !== branches[1] || product !== 'Masło 82%',
    })
    await addOffer(sample, {
      seller: own,
      buyer: cafe,
      name: 'Kawiarnie',
      discount: 5,
      products: { 'Tiramisu, blacha': null, Focaccia: 4 },
    })
    await addOffer(sample, {
      seller: own,
      buyer: own,
      name: 'Dla Wodnej',
      discount: 40,
      products: { 'Ciasto na pizzę 250 g': 20, 'Sos pomidorowy': null, Focaccia: null, 'Tiramisu, blacha': null },
    })

    // Shared beginnings for the orders below. In bought and sold the person belongs to the buyer.
    // What an order lists after the spread replaces these values, so the spread has to come first.
    const bought = { seller: dairy, buyer: own, by: people.owner! }
    const sold = { seller: own, buyer: cafe, by: people.cafe! }
    const inside = { seller: own, buyer: own, by: people.manager!, to: branches[1] }
    const cheese = await addOrder(sample, {
      ...bought,
      status: 'completed',
      written: -12,
      delivery: -11,
      lines: { 'Burrata 125 g': 24, 'Parmezan 24 mies.': 2 },
    })
    const cakes = await addOrder(sample, {
      ...sold,
      status: 'completed',
      written: -9,
      delivery: -8,
      lines: { 'Tiramisu, blacha': 2, Focaccia: 8 },
    })
    await addOrder(sample, {
      ...inside,
      status: 'completed',
      written: -6,
      delivery: -5,
      lines: { 'Ciasto na pizzę 250 g': 40, 'Sos pomidorowy': 6 },
    })
    await addOrder(sample, {
      ...sold,
      status: 'completed',
      written: -5,
      delivery: -4,
      lines: { 'Tiramisu, blacha': 3, Focaccia: 12 },
    })
    // Of the 12 burratas here the correction further down leaves 10. It picks its line by product
    // name, so the butter stays as it is.
    const short = await addOrder(sample, {
      ...bought,
      status: 'completed',
      written: -4,
      delivery: -3,
      lines: { 'Burrata 125 g': 12, 'Masło 82%': 3 },
    })
    await addOrder(sample, { ...bought, status: 'cancelled', written: -3, lines: { Mascarpone: 2 } })
    await addOrder(sample, {
      ...sold,
      status: 'shipped',
      written: -2,
      delivery: 0,
      lines: { 'Tiramisu, blacha': 1, Focaccia: 8 },
    })
    await addOrder(sample, {
      ...bought,
      status: 'shipped',
      written: -1,
      delivery: 0,
      lines: { 'Mozzarella fior di latte': 20, Mascarpone: 4, 'Masło 82%': 2 },
    })
    await addOrder(sample, {
      ...inside,
      status: 'confirmed',
      written: -1,
      delivery: 0,
      lines: { 'Ciasto na pizzę 250 g': 60, 'Sos pomidorowy': 8, Focaccia: 10 },
    })
    const asked = await addOrder(sample, {
      ...sold,
      status: 'confirmed',
      written: -1,
      delivery: 0,
      notes: 'Proszę o dostawę przed 8:00, wejście od podwórza.',
      lines: { 'Tiramisu, blacha': 2, Focaccia: 12 },
    })
    // Unlike the other purchases from the dairy, this one names the second branch as its
    // destination.
    await addOrder(sample, {
      ...bought,
      status: 'confirmed',
      written: -1,
      delivery: 1,
      to: branches[1],
      lines: { 'Mozzarella fior di latte': 15, 'Burrata 125 g': 12 },
    })
    await addOrder(sample, {
      ...sold,
      status: 'sent',
      written: 0,
      delivery: 1,
      lines: { 'Tiramisu, blacha': 2, Focaccia: 16 },
    })
    // The owner replaces the manager that inside brings along, because by stands after the spread.
    await addOrder(sample, {
      ...inside,
      by: people.owner!,
      status: 'sent',
      isNote: true,
      written: 0,
      delivery: 0,
      lines: { 'Tiramisu, blacha': 1 },
    })
    await addOrder(sample, {
      ...bought,
      status: 'draft',
      written: 0,
      delivery: 2,
      lines: { 'Parmezan 24 mies.': 2, 'Burrata 125 g': 24 },
    })

    // Here the person is on the seller's side, the reverse of the orders. Both invoices cover
    // orders that are completed.
    await addInvoice(sample, { seller: dairy, buyer: own, by: people.dairy!, orders: [cheese], days: 10 })
    await addInvoice(sample, { seller: own, buyer: cafe, by: people.owner!, orders: [cakes], days: 7 })

    // the dairy found two burratas less on its own list than it had written down
    await run(
      `select access.propose_order_correction(ordered, jsonb_build_array(jsonb_build_object('item_id', line.id, 'quantity', 10)),
         'Dwie burraty zostały w chłodni')
       from inter_org_orders ordered join inter_org_order_items line on order_id = ordered.id
       where ordered.id = $1 and product_name = 'Burrata 125 g'`,
      [short],
    )
    // The cafe is the buyer of this order, so the sender and the organization must both be the
    // cafe's.
    await insert('inter_org_order_messages', [
      {
        order_id: asked,
        sender_user_id: people.cafe,
        sender_org_id: cafe.organization,
        message: 'Czy jutro może być o jedną blachę więcej?',
      },
    ])
  },
} satisfies SampleRoom
