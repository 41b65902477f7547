/*
 * Builds one sample order in the state asked for, through the run and insert of the sample. The
 * order row comes first, since the names, the lines and the totals are all tied to its id. The
 * lines are then priced from the partner's price list, and only after that do database functions
 * ship the goods and take them in. A last update sets the moments of shipping and receipt.
 */
import type { Sample } from '#backend/sample/sample'
import { type Company, productOf } from './companies'

type Status = 'draft' | 'sent' | 'confirmed' | 'shipped' | 'completed' | 'cancelled'

interface Order {
  seller: Company
  buyer: Company
  /** who wrote it */
  by: string
  status: Status
  /** days from today */
  written: number
  /**
   * Days from today, like written; it must be given once the status is shipped or completed.
   */
  delivery?: number
  /** the buyer's branch; the first one by default */
  to?: string
  /** the seller sends goods that nobody has ordered */
  isNote?: boolean
  notes?: string
  /**
   * The quantity ordered, by the product's name.
   */
  lines: Record<string, number>
}

/**
 * Knows no sequence of states: a caller has to list each later state as well.
 */
const after = (status: Status, ...states: Status[]) => states.includes(status)

/** An order as it stands when both sides have done so much; its goods have moved. */
export async function addOrder({ run, insert }: Sample, order: Order): Promise<string> {
  const { seller, buyer, by, status, written, delivery, isNote, notes, lines } = order
  const to = order.to ?? buyer.branches[0]
  const from = seller.branches[0]
  // Twenty past the given UTC hour, but at the latest a minute ago, so nothing lies in the future.
  // With days 0 and hour 13, a run at 09:00 UTC gives 08:59.
  const day = (days: number, hour: number) =>
    new Date(Math.min(new Date().setUTCHours(hour, 20, 0, 0) + days * 86_400_000, Date.now() - 60_000)).toISOString()
  const left = after(status, 'shipped', 'completed')
  const [number] = await run<{ number: string }>('select access.next_inter_org_order_number($1) as number', [
    seller.organization,
  ])
  const [made] = await insert('inter_org_orders', [
    {
      order_number: number!.number,
      order_type: isNote ? 'delivery_note' : 'purchase_order',
      seller_org_id: seller.organization,
      buyer_org_id: buyer.organization,
      status,
      delivery_branch_id: to,
      source_branch_id: from,
      notes,
      created_by: by,
      created_at: day(written, 13),
      sent_at: status === 'draft' ? undefined : day(written, 13),
      confirmed_at: after(status, 'confirmed', 'shipped', 'completed') && !isNote ? day(written, 15) : undefined,
    },
  ])
  const id = made!
  // Without a delivery the parameter is null, and so is the expected date. Both branches must
  // exist, or the join finds nothing to update.
  await run(
    `update inter_org_orders set source_branch_name = source.name, delivery_branch_name = target.name,
       delivery_branch_legal_name = target.company_legal_name, delivery_branch_nip = target.company_nip,
       delivery_branch_address = concat_ws(', ', target.address_street, target.address_city),
       expected_delivery_date = (now() at time zone 'Europe/Warsaw')::date + $2::integer,
       seller_name = (select name from organizations where id = seller_org_id),
       buyer_name = (select name from organizations where id = buyer_org_id)
     from branches source, branches target where inter_org_orders.id = $1 and source.id = source_branch_id and target.id = delivery_branch_id`,
    [id, delivery ?? null],
  )
  await insert(
    'inter_org_order_items',
    Object.entries(lines).map(([product, quantity]) => ({
      order_id: id,
      seller_product_id: productOf(seller, product),
      buyer_product_id: status === 'completed' ? productOf(buyer, product, to) : undefined,
      product_name: product,
      unit: 'szt',
      ordered_quantity: quantity,
      shipped_quantity: left ? quantity : undefined,
      received_quantity: status === 'completed' ? quantity : undefined,
      is_packed: left,
    })),
  )
  // The total is summed from the rows that the inner update returns, because the outer one would
  // still see the lines as they were before. Four pieces at 2.50 add 10.00; a line without an
  // offer keeps its unit 'szt' and adds nothing.
  await run(
    `with priced as (
       update inter_org_order_items line set unit = product.unit, unit_price = offer.unit_price, vat_rate = product.vat_rate,
         package_size = offer.package_size, total_value = ordered_quantity * offer.unit_price
       from partner_price_lists offer join inventory_products product on product.id = offer.product_id
       where order_id = $1 and offer.product_id = seller_product_id and partner_org_id = $2 returning line.total_value)
     update inter_org_orders set total_value = (select sum(total_value) from priced) where id = $1`,
    [id, buyer.organization],
  )
  // Without a delivery, day would get undefined and toISOString would throw.
  if (left)
    await run('select access.ship_ordered_goods(o, $2) from inter_org_orders o where id = $1', [id, day(delivery!, 5)])
  // A completed order passes through both calls, shipping first.
  if (status === 'completed')
    await run('select access.take_in_ordered_goods(o, $2) from inter_org_orders o where id = $1', [
      id,
      day(delivery!, 7),
    ])
  // Replaces only moments that are already set; the others stay null, so the 0 for a missing
  // delivery merely keeps day from failing.
  await run(
    `update inter_org_orders set shipped_at = case when shipped_at is not null then $2::timestamptz end,
       delivered_at = case when delivered_at is not null then $3::timestamptz end,
       completed_at = case when completed_at is not null then $3::timestamptz end where id = $1`,
    [id, day(delivery ?? 0, 5), day(delivery ?? 0, 7)],
  )
  return id
}
