/*
 * Carries orders between the bakery and the café: sent on odd days, then shipped, taken in and, if
 * a roll was short, corrected on even days. The steps find their work in `books.orders` by
 * `state`, which moves from `sent` to `shipped` to `delivered`, or to `cancelled`. An order's
 * `goods` holds what the bakery stands by and `came` what the café counted; a difference between
 * them is what starts a correction. Stock in the books moves only after the server has accepted
 * the matching step.
 */
import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import type { Order } from '../books'
import { today } from '../clock'
import type { Traded } from '../company/cafe'
import type { Good } from '../company/menu'
import { given } from '../person'
import { parting } from '../rota'
import type { World } from '../world'

/** The café orders for tomorrow from the bakery's price list. */
export async function order({ cafe, company, books, throws }: World): Promise<void> {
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
  // Keyed by product name, since the later steps look quantities up by name.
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
    // Either side can ask for a status with this; `given` turns a refusal into a rejected promise,
    // which the race below relies on.
    const answers = (asked: typeof client, p_status: string) =>
      given(asked.call('set_inter_org_order_status', { p_order_id: ordered.id, p_status }))
    if (throws(4) === 0) {
      // The steps are functions, so neither request starts before the order is settled; reversing
      // them lets either side go first. `allSettled` waits for both, and exactly one may succeed:
      // with two successes the order would be both confirmed and cancelled. If the cancellation
      // wins, nothing is shipped and no stock moves; if the confirmation wins, the loop goes on to
      // the shipment.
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

/** Opens a delivery as the café's page shows it; gives what its button sends, with a roll less than came now and then. */
async function openDelivery({ cafe, throws }: World, ordered: Order) {
  const { client } = await cafe.owner.comesIn()
  const lines = await given(
    client
      .from('inter_org_order_items')
      .select(['id', 'product_name', 'seller_product_id', 'shipped_quantity'])
      .eq('order_id', ordered.id),
  )
  // Counts from the books' `goods`, not from the shipped quantity, and may take one roll off. The
  // count is fixed at this moment: `sends` submits it unchanged however much later it is called,
  // which is how `takeIn` gets a page that has gone stale.
  const came = lines.map(({ product_name, ...line }) => {
    const good = product_name as Traded
    return { ...line, good, quantity: ordered.goods.get(good)! - (good === 'Bułka' && throws(4) === 0 ? 1 : 0) }
  })
  const sends = () =>
    client.call('process_inter_org_receipt', {
      p_order_id: ordered.id,
      p_items: came.map(({ id, good, quantity, shipped_quantity }) => ({
        item_id: id,
        received_quantity: quantity,
        buyer_product_id: cafe.stock.get(good as Good)!,
        shipped_quantity,
      })),
      p_mappings: came.map(({ seller_product_id, good }) => ({
        source_product_id: seller_product_id!,
        target_product_id: cafe.stock.get(good as Good)!,
      })),
    })
  return { came, sends }
}

/** A loaf has stayed in the van: the bakery takes it off the delivery, which the café has open already. */
async function takeLoafOff({ people, books, tills }: World, ordered: Order): Promise<void> {
  const good: Traded = 'Chleb żytni'
  const { client } = await people.jan!.comesIn()
  const line = client.from('inter_org_order_items').select(['id']).eq('order_id', ordered.id).eq('product_name', good)
  const { id } = await given(line.single())
  // One loaf fewer goes to the server, and after it agrees the books follow: with 9 loaves
  // ordered, `goods` drops to 8 and one returns to the bakery's stock, as `ship` had taken off all
  // 9.
  const left = ordered.goods.get(good)! - 1
  const changed = { p_order_id: ordered.id, p_items: [{ item_id: id, quantity: left, unit_price: null }] }
  books.compare(
    'a delivery that is changed on its way',
    'changed',
    await given(client.call('change_inter_org_order', changed)),
  )
  ordered.goods.set(good, left)
  books.moveStock(tills.market.branch.id, good, 1)
}

/** The café counts what has come. Now and then one of its pages is older than the delivery, and takes nothing in. */
async function takeIn(world: World, { number }: Agenda): Promise<void> {
  const { cafe, books } = world
  for (const ordered of books.orders.filter(({ state }) => state === 'shipped')) {
    // On days 2, 8, 14 and so on a page is opened before the delivery changes. It is sent twice
    // and has to fail both times: once because the delivery has changed since, and once because it
    // has been taken in already.
    const old = number % 6 === 2 ? await openDelivery(world, ordered) : null
    const pressInVain = async (when: string) => {
      const { error } = await old!.sends()
      books.compare(`an old page of a delivery, ${when} on ${today()}, takes nothing in`, true, error !== null)
    }
    if (old) {
      await takeLoafOff(world, ordered)
      await pressInVain('once it has changed')
    }
    // Opened only after the loaf was taken off, so this page counts from the changed `goods`. Just
    // these quantities enter the café's stock.
    const { came, sends } = await openDelivery(world, ordered)
    await given(sends())
    if (old) await pressInVain('once it is taken in')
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
  // Stops when nothing has been delivered, when the delivery had no rolls, or when the count
  // agrees. An accepted correction sets `goods` to `came`, so the same delivery is not corrected
  // twice.
  if (!ordered || came === undefined || came === ordered.goods.get(good)) return
  const { client } = await people.jan!.comesIn()
  const buyer = (await cafe.owner.comesIn()).client
  const line = client.from('inter_org_order_items').select(['id']).eq('order_id', ordered.id).eq('product_name', good)
  const { id } = await given(line.single())
  const changed = { p_order_id: ordered.id, p_items: [{ item_id: id, quantity: came, unit_price: null }] }
  const outcome = await given(client.call('change_inter_org_order', { ...changed, p_reason: 'Brakowało bułki' }))
  // Before the delivery is taken in, the same call answers `changed` at once; afterwards it only
  // proposes, and the buyer has to decide on the pending correction.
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
  // With 8 rolls sent and 7 counted, one goes back to the bakery's stock. The café's stock stays
  // as it is, because `takeIn` added only the 7. After a rejection neither figure moves.
  books.moveStock(tills.market.branch.id, good, ordered.goods.get(good)! - came)
  ordered.goods.set(good, came)
}

export function planTrade(world: World, agenda: Agenda): void {
  // An order placed in the afternoon of an odd day is shipped the next morning. On even days the
  // three steps must run in this order, as each looks for the state the one before it leaves.
  if (agenda.number % 2 === 1 && agenda.number < parting) agenda.at('17:00', () => order(world))
  if (agenda.number % 2 === 0) {
    agenda.at('05:40', () => ship(world))
    agenda.at('07:30', () => takeIn(world, agenda))
    agenda.at('08:30', () => correct(world))
  }
}
