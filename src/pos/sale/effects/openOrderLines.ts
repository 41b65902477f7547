/*
 * Reads what stands on open orders from the backend and turns it into bills for the till.
 * readOpenBills runs three reads at once over the same order ids, groups the rows by order and
 * passes each stored line through toCartLine; readOpenOrder takes the same path for a single id.
 * sectionsOf needs no backend and derives the kitchen rounds from lines already in hand. Nothing
 * here changes the sale; callers put the result on the bill.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { round2 } from '@/core/money'
import type { SelectedVariant } from '@/pos/catalog'
import type { KitchenSection } from '../cart/state'
import type { CartLine } from '../records/cartLine'
import type { SaleDiscount } from '../records/startData'

declare module '@/core/client/schema' {
  interface Shapes {
    'pos_order_items.variant_path_prices': SelectedVariant[]
  }
}

/**
 * Sorting by id keeps the lines of an order in the same sequence from one read to the next.
 * Add-ons, deposits and packaging fees come nested in their line, so no further reads are needed.
 */
const readLines = (orderIds: readonly string[]) =>
  fetchRows(
    backendClient
      .from('pos_order_items')
      .select([
        'id',
        'order_id',
        'pos_product_id',
        'set_id',
        'set_selections',
        'variant_id',
        'variant_path',
        'variant_path_names',
        'variant_path_prices',
        'product_name',
        'variant_name',
        'quantity',
        'weight',
        'unit_price',
        'total_price',
        'deposit_total',
        'vat_rate',
        'exclude_from_fiscal',
        'is_fee',
        'course_number',
        'section_number',
        'section_name',
        'plate_group',
        'notes',
        'paid_at',
        { pos_order_item_addons: ['addon_id', 'addon_name', 'quantity', 'unit_price', 'total_price', 'vat_rate'] },
        { pos_order_item_deposits: ['deposit_type_id', 'deposit_name', 'quantity', 'unit_amount', 'total_amount'] },
        {
          pos_order_item_sup_fees: [
            'sup_packaging_id',
            'packaging_name',
            'quantity',
            'unit_price',
            'total_price',
            'include_in_price',
          ],
        },
      ])
      .in('order_id', orderIds)
      .order('id'),
  )

type StoredLine = Awaited<ReturnType<typeof readLines>>[number]

/** A stored line on the bill. It costs what it cost when it was ordered. */
function toCartLine(line: StoredLine): CartLine {
  // A missing rate becomes 23, while a stored 0 stays 0. Packaging fees take this rate too, and so
  // do add-ons without one of their own.
  const vat_rate = line.vat_rate ?? 23
  const fees = line.pos_order_item_sup_fees
  // A fee that the price already includes is still listed in sup_items but stays out of sup_total:
  // with 0.50 on top and 0.30 included, both are listed and sup_total is 0.50.
  const charged = fees.filter((fee) => !fee.include_in_price).map((fee) => fee.total_price)
  const { pos_order_item_deposits: deposits } = line
  // Several fields are left out when they have no value, so readers need a default for them. The
  // orderItemId is what tells a stored line from one tapped here in renewOpenOrder.
  return {
    product_id: line.set_id ?? line.pos_product_id,
    product_name: line.product_name,
    is_set: line.set_id !== null,
    ...(line.set_selections && { set_selections: line.set_selections }),
    variant_id: line.variant_id,
    variant_name: line.variant_name,
    variant_path: line.variant_path ?? (line.variant_id ? [line.variant_id] : []),
    variant_path_names: line.variant_path_names ?? line.variant_name,
    variant_path_prices: line.variant_path_prices,
    variant_price: line.unit_price,
    quantity: line.quantity,
    ...(line.weight && { weight: line.weight }),
    total_price: line.total_price,
    vat_rate,
    inventory_product_id: null,
    inventory_deduction_qty: null,
    addons: line.pos_order_item_addons.map((addon) => ({
      addon_id: addon.addon_id,
      name: addon.addon_name,
      quantity: addon.quantity,
      unit_price: addon.unit_price,
      total_price: addon.total_price,
      free_quantity: 0,
      vat_rate: addon.vat_rate ?? vat_rate,
      inventory_product_id: null,
      inventory_deduction_qty: null,
    })),
    ...(fees.length > 0 && {
      sup_items: fees.map(({ sup_packaging_id, ...fee }) => ({
        ...fee,
        packaging_id: sup_packaging_id ?? '',
        vat_rate,
        is_optional: false,
      })),
      sup_total: round2(charged.reduce((sum, amount) => sum + amount, 0)),
    }),
    ...(line.deposit_total > 0 && {
      deposit_items: deposits.map((deposit) => ({ ...deposit, deposit_type_id: deposit.deposit_type_id ?? '' })),
      deposit_total: line.deposit_total,
    }),
    ...(line.exclude_from_fiscal && { exclude_from_fiscal: true }),
    ...(line.is_fee && { is_fee: true }),
    course_number: line.course_number || 1,
    section_number: line.section_number || 1,
    section_name: line.section_name,
    plate_group: line.plate_group,
    ...(line.notes && { notes: line.notes }),
    isSentToKitchen: true,
    orderItemId: line.id,
    isPaid: line.paid_at !== null,
  }
}

const readPayments = (orderIds: readonly string[]) =>
  fetchRows(backendClient.from('pos_order_payments').select(['order_id', 'amount']).in('order_id', orderIds))

const readDiscounts = (orderIds: readonly string[]) =>
  fetchRows(
    backendClient
      .from('pos_orders')
      .select(['id', 'discount_type', 'discount_name', 'discount_value'])
      .in('id', orderIds)
      .notNull('discount_type'),
  )

/** What a bill was promised before; a round that waits on this device knows it by its id alone. */
export type BillDiscount = Pick<SaleDiscount, 'name' | 'discount_type' | 'value'> | { id: string }

export interface OpenBill {
  lines: CartLine[]
  discount?: BillDiscount | undefined
  /** what was paid for those that are paid, without deposits */
  collected: number
}

/**
 * The type can't be null here because readDiscounts keeps only orders that have one. takenDiscount
 * compares name, type and value exactly, so a missing name or value first becomes an empty text or
 * 0.
 */
const promised = ({
  discount_type,
  discount_name,
  discount_value,
}: Awaited<ReturnType<typeof readDiscounts>>[number]) =>
  ({ discount_type: discount_type!, name: discount_name ?? '', value: discount_value ?? 0 }) satisfies BillDiscount

/** What stands on each of these orders. */
export async function readOpenBills(orderIds: readonly string[]): Promise<Record<string, OpenBill>> {
  // If one read fails the whole call fails, so no bill comes back with its lines but without its
  // payments.
  const [lines, payments, discounts] = await Promise.all([
    readLines(orderIds),
    readPayments(orderIds),
    readDiscounts(orderIds),
  ])
  const bills = orderIds.map((id): [string, OpenBill] => {
    const stored = lines.filter(({ order_id }) => order_id === id).map(toCartLine)
    // Unpaid lines add nothing. The default of 0 is needed because toCartLine omits deposit_total
    // when there is no deposit.
    const deposits = stored.reduce((sum, { isPaid, deposit_total = 0 }) => sum + (isPaid ? deposit_total : 0), 0)
    const paid = payments.filter(({ order_id }) => order_id === id)
    const given = discounts.find((order) => order.id === id)
    // Payments include deposits but collected must not, so the sum starts below zero by the paid
    // deposits: payments of 30 and 20 with paid deposits of 1.50 give 48.50.
    const collected = round2(paid.reduce((sum, { amount }) => sum + amount, -deposits))
    return [id, { lines: stored, collected, discount: given && promised(given) }]
  })
  return Object.fromEntries(bills)
}

/**
 * The entry is there because readOpenBills makes one for each id it is given; an order without
 * rows gives an empty list of lines, not undefined.
 */
export const readOpenOrder = async (orderId: string): Promise<OpenBill> => (await readOpenBills([orderId]))[orderId]!

/** The rounds that the lines belong to, by their numbers. */
export function sectionsOf(
  lines: readonly Pick<CartLine, 'section_number' | 'section_name'>[],
  defaultSectionName: string,
): KitchenSection[] {
  // A missing or zero number counts as round 1, so 3, null, 1, 3 gives [1, 3]. The ascending order
  // matters: loadOpenOrderIntoCart takes the last entry as the highest known round.
  const numbers = [...new Set(lines.map(({ section_number }) => section_number || 1))].toSorted((a, b) => a - b)
  return numbers.map((number) => {
    // The first line of the round that has a non-empty name names it; without one, round 2 gets
    // the default name followed by 2.
    const named = lines.find((line) => (line.section_number || 1) === number && line.section_name)
    return { number, name: named?.section_name ?? `${defaultSectionName} ${number}` }
  })
}
