/*
 * Stages races over stock, orders between two companies and a product that is being sold. Where
 * timing decides the result, a contest accepts what some order of events explains, and the books
 * follow what happened. An order goes through several contests in a row: the bakery confirms it or
 * the café cancels it, and only a confirmed one is shipped, taken in and changed. The contests
 * share stock and books, so they have to run one after another.
 */
import { randomUUID } from 'node:crypto'
import { today } from '../clock'
import { tradePrices } from '../company/cafe'
import type { Good } from '../company/menu'
import { given, type Person } from '../person'
import { itemsOf } from '../till/bill'
import type { World } from '../world'
import type { Contest } from './Contest'

/** Bread is sold and delivered while somebody counts it. */
async function countWhileItMoves(contest: Contest): Promise<void> {
  const { world, books, till } = contest
  const { branch } = till
  const good: Good = 'Chleb żytni'
  const product = branch.stock.get(good)!
  const [keeper, manager] = [await world.people.jan!.comesIn(), await world.people.manager!.comesIn()]
  // Gives a deed that makes new ids whenever it is called, so filling up the shelf and the
  // delivery in the contest are two batches.
  const receive = (quantity: number) => () =>
    manager.client.call('receive_stock', {
      p_organization_id: branch.organization,
      p_batch_id: randomUUID(),
      p_lines: [
        { id: randomUUID(), product_id: product, quantity, unit_price: 4.2, price: 4.2 * quantity, notes: good },
      ],
      p_movement_date: today(),
      p_contractor_id: null,
      p_invoice_number: null,
    })
  // At least 20 loaves have to be there before the race, so that the sale of 3 does not run short:
  // with 14 in stock 6 are received first, with 25 none.
  const missing = 20 - books.inStock(branch.id, good)
  if (missing > 0) {
    await given(receive(missing)())
    books.moveStock(branch.id, good, missing)
  }
  const before = books.inStock(branch.id, good)
  const count = await given(keeper.client.call('start_inventory_count', { p_branch_id: branch.id, p_name: 'Spis' }))
  const [item] = await given(
    keeper.client.from('inventory_count_items').select(['id']).eq('count_id', count).eq('product_id', product),
  )
  // Starts now and is awaited only after the contest, so it runs beside the count and the delivery
  // as a third party.
  const sale = till.sells({ dishes: [['bread', 3]], methods: ['cash'] })
  const what = 'bread is counted while it is sold and delivered'
  const [counted] = await contest.meet(
    what,
    () => keeper.client.call('save_counted_quantity', { p_item_id: item!.id, p_quantity: before, p_seconds_ago: 0 }),
    receive(5),
  )
  // The sale has to be over before the count is finished and the stock is read, or the checks
  // below would look at numbers that still change.
  await sale
  await given(keeper.client.call('finish_inventory_count', { p_count_id: count }))
  const stored = await given(
    keeper.client.from('inventory_products').select(['current_quantity']).eq('id', product).single(),
  )
  // The sum below is right only while the product has no more than these 10000 movements.
  const movements = await given(
    manager.client
      .from('inventory_movements')
      .select(['movement_type', 'quantity'])
      .eq('product_id', product)
      .range(0, 9999),
  )
  // An issue is taken off, every other kind is added with the sign it has: 20 received, 3 issued
  // and 5 received make 22.
  const moved = movements.reduce(
    (sum, { movement_type, quantity }) => sum + (movement_type === 'issue' ? -quantity : quantity),
    0,
  )
  // what moved before he wrote the number down is in it already
  const possible = [before, before - 3, before + 5, before + 2]
  // With 20 before, the stock is 20 if both movements came before the number was written, 17 if
  // only the sale came later, 25 if only the delivery did, and 22 if both did.
  books.compare(what, [true, true], [counted.done, possible.includes(stored.current_quantity)])
  // Rounded to thousandths, because sums of decimal fractions such as 0.1 + 0.2 are off by a hair
  // and might not equal the stored number.
  books.compare(`${what}: the stock and its movements`, Math.round(moved * 1000) / 1000, stored.current_quantity)
  // The server's number decides, and the books move by what they differ from it: if they say 17
  // and 22 is stored, they move by 5.
  books.moveStock(branch.id, good, stored.current_quantity - books.inStock(branch.id, good))
}

const startCountTwice = async (contest: Contest): Promise<void> => {
  const { world, till } = contest
  const { jan, manager } = world.people
  const start =
    ({ client }: Person) =>
    () =>
      client.call('start_inventory_count', { p_branch_id: till.branch.id, p_name: 'Spis' })
  const keeper = await jan!.comesIn()
  // Both people have come in before win is called, so the race is between the two starts alone.
  await contest.win('two people begin to count one stock', start(keeper), start(await manager!.comesIn()))
  // A count left open would have the next one at this branch refused. Whatever is open there is
  // cancelled, so it does not matter who won.
  const open = await given(
    keeper.client
      .from('inventory_counts')
      .select(['id'])
      .eq('branch_id', till.branch.id)
      .in('status', ['draft', 'in_progress']),
  )
  for (const { id } of open) await given(keeper.client.call('cancel_inventory_count', { p_count_id: id }))
}

/** The café orders ten rolls. */
export async function orderRolls(world: World): Promise<string> {
  const { cafe, company } = world
  const { client } = await cafe.owner.comesIn()
  const served = { p_seller_org_id: company.organization, p_buyer_org_id: cafe.organization }
  const id = randomUUID()
  // The product is named by the seller's id, from the market's stock, while the delivery goes to
  // the café's branch. Trade prices are kept in grosze and divided by 100 for the request.
  await given(
    client.call('save_inter_org_order', {
      p_order_id: id,
      p_order_type: 'purchase_order',
      ...served,
      p_items: [
        {
          seller_product_id: world.tills.market.branch.stock.get('Bułka')!,
          ordered_quantity: 10,
          unit_price: tradePrices['Bułka'] / 100,
          notes: null,
        },
      ],
      p_delivery_branch_id: cafe.branch,
      p_expected_delivery_date: null,
      p_notes: null,
      p_send: true,
    }),
  )
  return id
}

/**
 * Gives a deed, so that both people are ready before the contest sends either request.
 */
const become =
  ({ client }: Person, p_order_id: string, p_status: string) =>
  () =>
    client.call('set_inter_org_order_status', { p_order_id, p_status })

export const stateOfOrder = async ({ client }: Person, id: string) =>
  (await given(client.from('inter_org_orders').select(['status']).eq('id', id).single())).status

/** Two companies change the same order. */
async function confirmOrCancel(contest: Contest): Promise<void> {
  const { world, books } = contest
  const id = await orderRolls(contest.world)
  const [seller, buyer] = [await world.people.jan!.comesIn(), await world.cafe.owner.comesIn()]
  const what = 'the bakery confirms an order, the café calls it off'
  const isConfirmed = await contest.win(what, become(seller, id, 'confirmed'), become(buyer, id, 'cancelled'))
  books.compare(what, isConfirmed ? 'confirmed' : 'cancelled', await stateOfOrder(buyer, id))
  // A cancelled order has moved no goods, so the books stay as they are.
  if (isConfirmed) await shipAndTakeIn(contest, id)
}

async function shipAndTakeIn(contest: Contest, id: string): Promise<void> {
  const { world, books } = contest
  const { branch } = world.tills.market
  const { cafe } = world
  const [keeper, owner] = [await world.people.jan!.comesIn(), await world.company.owner.comesIn()]
  const ship =
    ({ client }: Person) =>
    () =>
      client.call('process_inter_org_shipment', { p_order_id: id, p_source_branch_id: branch.id })
  // Sent twice, the order would take 20 rolls out of the stock. One of the two must be refused,
  // and the books lose 10 whoever was first.
  await contest.win('two people send the same order on its way', ship(keeper), ship(owner))
  books.moveStock(branch.id, 'Bułka', -10)

  const buyer = await cafe.owner.comesIn()
  // The order was written with one line, so the first row is all of it.
  const [line] = await given(
    buyer.client.from('inter_org_order_items').select(['id', 'seller_product_id']).eq('order_id', id),
  )
  const product = cafe.stock.get('Bułka')!
  const what = 'the café takes rolls in, the bakery takes two off the order'
  // Both must succeed, in either order. The 8 is the new quantity, not the number taken off, so 10
  // - 8 = 2 rolls are in question.
  const [taken, changed] = await contest.meet(
    what,
    () =>
      buyer.client.call('process_inter_org_receipt', {
        p_order_id: id,
        p_items: [{ item_id: line!.id, received_quantity: 10, buyer_product_id: product }],
        p_mappings: [{ source_product_id: line!.seller_product_id!, target_product_id: product }],
      }),
    () =>
      keeper.client.call('change_inter_org_order', {
        p_order_id: id,
        p_items: [{ item_id: line!.id, quantity: 8, unit_price: null }],
      }),
  )
  books.compare(what, [true, true], [taken.done, changed.done])
  books.moveStock(cafe.branch, 'Bułka', 10)
  // With the answer 'changed' the two rolls are back at the bakery at once, which has then given 8
  // in all, and no correction is left to decide about.
  if (changed.data === 'changed') return books.moveStock(branch.id, 'Bułka', 2)

  // After any other answer the change waits as a correction, which the café accepts or rejects.
  const [correction] = await given(buyer.client.from('inter_org_order_corrections').select(['id']).eq('order_id', id))
  const asked = { p_correction_id: correction!.id }
  // The same buyer sends both replies, as from two screens, and only one of them may count.
  const isAccepted = await contest.win(
    'a correction is accepted and rejected',
    () => buyer.client.call('buyer_accept_correction', asked),
    () => buyer.client.call('buyer_reject_correction', { ...asked, p_reason: null }),
  )
  if (!isAccepted) return
  // Accepted, the correction leaves the bakery at -10 + 2 = -8 and the café at 10 - 2 = 8.
  // Rejected, both stay at ten.
  books.moveStock(branch.id, 'Bułka', 2)
  books.moveStock(cafe.branch, 'Bułka', -2)
}

/** A product is deleted that a till has on its bill. */
async function deleteWhatIsSold(contest: Contest): Promise<void> {
  const { world, books, till } = contest
  const { branch } = till
  const { client } = await world.company.owner.comesIn()
  const [category] = await given(client.from('pos_product_categories').select(['id']).eq('branch_id', branch.id))
  // Part of the name is random because the product is looked up by it after saving, and single()
  // needs exactly one match.
  const product = {
    organization_id: branch.organization,
    branch_id: branch.id,
    name: `Tort ${randomUUID().slice(0, 4)}`,
    category_id: category!.id,
    product_type: 'normal' as const,
    pricing_mode: 'fixed' as const,
    sell_price_gross: 10,
    vat_rate: 5 as const,
    variants: [],
  }
  await given(client.call('save_pos_product', { p_product: product }))
  const { id } = await given(client.from('pos_products').select(['id']).eq('name', product.name).single())
  const key = randomUUID()
  const what = 'a dish is deleted while somebody sells it'
  // The sale starts from the line for one loaf and puts the id, name and price of the new product
  // over it.
  const [sold, deleted] = await contest.meet(
    what,
    () =>
      branch.till.client.call('create_pos_order', {
        p_branch_id: branch.id,
        p_items: itemsOf(branch, [['bread', 1]]).map((line) => ({
          ...line,
          product_id: id,
          product_name: product.name,
          custom_price: 10,
        })),
        p_payment_method: 'cash',
        p_terminal_id: branch.station,
        p_idempotency_key: key,
        p_shift_id: till.shiftId,
        p_total_amount: 10,
      }),
    () => client.call('bulk_delete_pos_products', { p_product_ids: [id] }),
  )
  // The deletion has to succeed either way. The sale may be refused, and then there is nothing to
  // enter in the books.
  books.compare(what, true, deleted.done)
  if (!sold.done) return
  const [stored] = await given(
    client.from('pos_order_items').select(['product_name', 'total_price']).eq('order_id', sold.data.order_id),
  )
  // The stored line has to keep its own name and price, as the product they came from is deleted
  // by now.
  books.compare(what, [product.name, 10], [stored?.product_name, stored?.total_price])
  const owed = { full: 10_00, amount: 10_00, net: 9_26, packaging: 0, deposits: 0 }
  // Entered as money with an empty list of dishes, since the product was made for this contest and
  // is no dish of the menu.
  till.enters({ ...owed, paid: [['cash', 10_00]], order: sold.data.order_id, dishes: [] })
}

export const goods = [countWhileItMoves, startCountTwice, confirmOrCancel, deleteWhatIsSold]
