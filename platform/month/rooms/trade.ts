import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import type { Traded } from '../company/cafe'
import type { Good } from '../company/menu'
import { given } from '../person'
import type { World } from '../world'

/** The café orders for tomorrow from the bakery's price list. */
async function order({ cafe, company, books, throws }: World): Promise<void> {
  const { client } = await cafe.owner.comesIn()
  const served = { p_seller_org_id: company.organization, p_buyer_org_id: cafe.organization }
  const list = await given(client.call('resolve_price_list_group', { ...served, p_buyer_branch_id: cafe.branch }))
  const offered = await given(
    client
      .from('partner_price_lists')
      .select(['product_id', 'unit_price', { partner_products: ['name'] }])
      .eq('price_list_group_id', list),
  )
  const lines = offered.map(({ product_id, unit_price, partner_products }) => ({
    good: partner_products!.name as Traded,
    line: { seller_product_id: product_id, ordered_quantity: 4 + throws(12), unit_price, notes: null },
  }))
  const id = randomUUID()
  await given(
    client.call('save_inter_org_order', {
      p_order_id: id,
      p_order_type: 'purchase_order',
      ...served,
      p_items: lines.map(({ line }) => line),
      p_delivery_branch_id: cafe.branch,
      p_expected_delivery_date: null,
      p_notes: null,
      p_send: true,
    }),
  )
  const goods = lines.map(({ good, line }): [Traded, number] => [good, line.ordered_quantity])
  books.orders.push({ id, goods: new Map(goods), state: 'sent' })
}

/**
 * The storekeeper packs what was ordered and sends it on its way. Now and then the café calls its order off while he
 * confirms it: one of them is told that he came too late.
 */
async function ship({ people, books, tills, cafe, throws }: World): Promise<void> {
  const { client } = await people.jan!.comesIn()
  const buyer = (await cafe.owner.comesIn()).client
  const { branch } = tills.market
  for (const ordered of books.orders.filter(({ state }) => state === 'sent')) {
    const answers = (asked: typeof client, p_status: string) =>
      given(asked.call('set_inter_org_order_status', { p_order_id: ordered.id, p_status }))
    if (throws(4) === 0) {
      const steps = [() => answers(client, 'confirmed'), () => answers(buyer, 'cancelled')]
      if (throws(2) === 0) steps.reverse()
      const outcomes = await Promise.allSettled(steps.map((step) => step()))
      const done = outcomes.flatMap((outcome) => (outcome.status === 'fulfilled' ? [outcome.value.status] : []))
      books.compare('an order that is confirmed and called off at once: what it has become', 1, done.length)
      if (done[0] === 'cancelled') {
        ordered.state = 'cancelled'
        continue
      }
    } else await answers(client, 'confirmed')
    await given(client.call('process_inter_org_shipment', { p_order_id: ordered.id, p_source_branch_id: branch.id }))
    ordered.state = 'shipped'
    for (const [good, quantity] of ordered.goods) books.moveStock(branch.id, good, -quantity)
  }
}

/** The café counts what has come; now and then a roll less than the bakery has written down. */
async function takeIn({ cafe, books, throws }: World): Promise<void> {
  const { client } = await cafe.owner.comesIn()
  for (const ordered of books.orders.filter(({ state }) => state === 'shipped')) {
    const lines = await given(
      client
        .from('inter_org_order_items')
        .select(['id', 'product_name', 'seller_product_id'])
        .eq('order_id', ordered.id),
    )
    const came = lines.map(({ product_name, ...line }) => {
      const good = product_name as Traded
      return { ...line, good, quantity: ordered.goods.get(good)! - (good === 'Bułka' && throws(4) === 0 ? 1 : 0) }
    })
    await given(
      client.call('process_inter_org_receipt', {
        p_order_id: ordered.id,
        p_items: came.map(({ id, good, quantity }) => ({
          item_id: id,
          received_quantity: quantity,
          buyer_product_id: cafe.stock.get(good as Good)!,
        })),
        p_mappings: came.map(({ seller_product_id, good }) => ({
          source_product_id: seller_product_id!,
          target_product_id: cafe.stock.get(good as Good)!,
        })),
      }),
    )
    ordered.state = 'delivered'
    ordered.came = new Map(came.map(({ good, quantity }) => [good, quantity]))
    for (const { good, quantity } of came) books.moveStock(cafe.branch, good, quantity)
  }
}

/**
 * The bakery hears that a roll was missing and corrects the delivery: the roll never left. The café agrees, or it has found the
 * roll meanwhile and does not.
 */
async function correct({ people, cafe, books, tills, throws }: World): Promise<void> {
  const good: Good = 'Bułka'
  const ordered = books.orders.findLast(({ state }) => state === 'delivered')
  const came = ordered?.came?.get(good)
  if (!ordered || came === undefined || came === ordered.goods.get(good)) return
  const { client } = await people.jan!.comesIn()
  const buyer = (await cafe.owner.comesIn()).client
  const line = client.from('inter_org_order_items').select(['id']).eq('order_id', ordered.id).eq('product_name', good)
  const { id } = await given(line.single())
  const changed = { p_order_id: ordered.id, p_items: [{ item_id: id, quantity: came, unit_price: null }] }
  const outcome = await given(client.call('change_inter_org_order', { ...changed, p_reason: 'Brakowało bułki' }))
  books.compare('a delivery that is corrected once it was taken in', 'proposed', outcome)
  const waiting = buyer.from('inter_org_order_corrections').select(['id']).eq('order_id', ordered.id)
  const { id: p_correction_id } = await given(waiting.eq('status', 'pending').single())
  if (throws(3) === 0) {
    // it answers nothing
    const { error } = await buyer.call('buyer_reject_correction', { p_correction_id, p_reason: 'Znalazła się' })
    if (error) throw new Error(error.message)
    return
  }
  await given(buyer.call('buyer_accept_correction', { p_correction_id }))
  books.moveStock(tills.market.branch.id, good, ordered.goods.get(good)! - came)
  ordered.goods.set(good, came)
}

export function planTrade(world: World, agenda: Agenda): void {
  if (agenda.number % 2 === 1) agenda.at('17:00', () => order(world))
  if (agenda.number % 2 === 0) {
    agenda.at('05:40', () => ship(world))
    agenda.at('07:30', () => takeIn(world))
    agenda.at('08:30', () => correct(world))
  }
}
