/*
 * Freezes the state of the till into the one record that is stored, online or offline. The amounts
 * and the lines to pay come from the cart's state; what cards have already paid is cut to the bill
 * and joined with the parts still to be paid, and from that list follow the method and the
 * payments. Buyer and details are read from the same state, so all parts of the record describe
 * one moment.
 */
import { round2 } from '@/core/money'
import { amountsOf, linesToPay, type SaleLine, type SaleState } from '../../cart/state'
import type { OrderDetails, OrderPaymentInput, PlatformOrderTable } from '../../records/orderPayload'
import type { SaleAmounts } from '../../records/saleAmounts'
import { dueOf } from '../due'
import { orderPayment } from '../payments'

/** A confirmed sale as it is going to be stored. It no longer changes, whatever is tapped meanwhile. */
export interface SaleToStore {
  key: string
  /**
   * Kept whole because createOrder and keepOffline still read the discount, its note, the table
   * and the loyalty customer from it.
   */
  state: SaleState
  lines: readonly SaleLine[]
  amounts: SaleAmounts['payNow']
  isPartial: boolean
  /** how the guest pays, what a card has paid included */
  parts: readonly OrderPaymentInput[]
  method: string
  /**
   * Null unless there are two or more parts; then method is 'mixed' and the parts stand here.
   */
  payments: OrderPaymentInput[] | null
  buyer: { id: string | null; nip: string | null; name: string | null }
  stationId: string | null
  shiftId: string | null
  details: OrderDetails
}

const platformTables: Readonly<Record<string, PlatformOrderTable | undefined>> = {
  uber_eats: 'uber_eats_orders',
  wolt: 'wolt_orders',
  bolt_food: 'bolt_food_orders',
  glovo: 'glovo_orders',
  pyszne: 'pyszne_orders',
}

/** Where the order came from and where it goes. */
function deliveryOf(state: SaleState): OrderDetails {
  const { deliveryMeta: order, deliveryOrderRowId, ownDelivery, platformSource, cart } = state
  if (order && deliveryOrderRowId) {
    const source = order.source || 'uber_eats'
    // The channel outranks the source: a 'wolt' order that came through hubrise belongs to
    // hubrise_orders. A source that the table above does not list falls back to uber_eats_orders.
    const table = order.channel === 'hubrise' ? 'hubrise_orders' : (platformTables[source] ?? 'uber_eats_orders')
    return {
      source,
      external_order_id: order.externalOrderId || null,
      external_display_id: order.externalDisplayId,
      customer_name: order.customerName,
      delivery_address: order.deliveryAddress,
      delivery_type: order.deliveryType?.toLowerCase() ?? null,
      delivery_instructions: order.deliveryInstructions,
      notes: order.deliveryInstructions,
      platform_order: {
        table,
        id: deliveryOrderRowId,
        ...(order.totalAmount !== null && { total: order.totalAmount }),
        ...(cart.some(({ isPaid }) => isPaid) && { is_rest: true }),
      },
    }
  }
  if (ownDelivery)
    return {
      delivery_type: 'delivery',
      customer_name: ownDelivery.customerName,
      customer_phone: ownDelivery.customerPhone,
      delivery_address: ownDelivery.deliveryAddress,
      delivery_instructions: ownDelivery.deliveryInstructions,
      notes: ownDelivery.deliveryInstructions,
    }
  return platformSource ? { source: platformSource } : {}
}

function detailsOf(state: SaleState): OrderDetails {
  const locator = state.locatorNumber.trim()
  const { sharedWith, isPartial } = amountsOf(state)
  // The check for is_rest_stored below compares lines by identity, so these have to be the cart's
  // own objects and not copies.
  const now = linesToPay(state)
  const { selectedDiscount: discount } = state
  const paid = state.chargedPayments.map(({ key }) => key)
  // A condition that fails spreads nothing, so its field is absent and not null. A promised
  // discount takes precedence; otherwise one without an id is described by name and value, as its
  // id alone would tell nothing.
  return {
    ...deliveryOf(state),
    ...(locator && { locator_number: locator }),
    ...(state.loyaltyCustomer && state.visit && { visit: state.visit }),
    ...(paid.length > 0 && { transaction_keys: paid }),
    ...(isPartial && state.cart.every((line) => line.orderItemId || now.includes(line)) && { is_rest_stored: true }),
    ...(sharedWith && discount && { whole_bill: sharedWith }),
    ...(discount?.isPromised
      ? { keeps_discount: true }
      : discount?.id === null && { platform_discount: { name: discount.name, value: discount.value } }),
  }
}

function buyerOf({ buyerType, invoiceRequested, invoiceBuyer, privateBuyer }: SaleState): SaleToStore['buyer'] {
  // A private buyer on an invoice is stored by name alone; a name of blanks becomes null.
  if (invoiceRequested && buyerType === 'private')
    return { id: null, nip: null, name: privateBuyer.fullName.trim() || null }
  return { id: invoiceBuyer?.id ?? null, nip: invoiceBuyer?.nip || null, name: invoiceBuyer?.company_name ?? null }
}

/** What a card paid beyond a bill that became smaller goes back to the guest: it pays for nothing here. */
function withoutExcess(parts: readonly OrderPaymentInput[], excess: number): OrderPaymentInput[] {
  // The excess comes off the last part first. With parts of 30 and 20 and an excess of 25, the 20
  // goes entirely and is dropped, 5 comes off the other, and one part of 25 remains. Rounding at
  // each step keeps fractions of a grosz from piling up.
  let left = excess
  return parts
    .toReversed()
    .map((part) => {
      const off = Math.min(left, part.amount)
      left = round2(left - off)
      return { ...part, amount: round2(part.amount - off) }
    })
    .filter(({ amount }) => amount > 0)
    .toReversed()
}

/** What is stored of a sale when the guest pays these parts besides what a card has paid. */
export function saleToStore(
  state: SaleState,
  uncharged: readonly OrderPaymentInput[],
  rest: Pick<SaleToStore, 'stationId' | 'shiftId'>,
): SaleToStore {
  const { payNow, isPartial } = amountsOf(state)
  const charged = withoutExcess(
    state.chargedPayments.flatMap((payment) => payment.parts),
    dueOf(state).excess,
  )
  // Earlier card payments come first. A card part of 10 and cash of 15 give 'mixed' with both
  // listed; a single part gives its own method and no list.
  const parts = [...charged, ...uncharged]
  return {
    ...rest,
    key: state.key,
    state,
    lines: linesToPay(state),
    amounts: payNow,
    isPartial,
    parts,
    ...orderPayment(state, parts),
    buyer: buyerOf(state),
    details: detailsOf(state),
  }
}
