/*
 * Turns a confirmed sale into a record for the device's queue. The head of the order and its lines
 * are built separately, and saveOrder receives both together with the printing detail. It reads
 * the same SaleToStore that createOrder sends, so amounts, payments and key agree on both ways.
 */
import { round2 } from '@/core/money'
import type { ActiveCashier } from '@/core/organisation'
import { type SavedOffline, saveOrder } from '../../offline/queue'
import type { NewPendingOrder, NewPendingOrderItem } from '../../offline/records'
import { type CartLine, isWaiting, unitPriceOf } from '../../records/cartLine'
import { toOrderItems } from '../../records/orderPayload'
import { withPrinting } from './printing'
import type { SaleToStore } from './saleToStore'

/** Lines as the device keeps them. */
export function toPendingItems(lines: readonly CartLine[]): NewPendingOrderItem[] {
  // Built by the same function that createOrder uses, then widened below with the prices that the
  // device keeps.
  const items = toOrderItems(lines)
  // Items are matched to lines by position, so toOrderItems has to return one item for each line
  // in the same order. Add-ons of 2.50 and 1.20 give an addons_price of 3.70.
  return lines.map((line, index) => ({
    ...items[index]!,
    unit_price: unitPriceOf(line),
    addons_price: round2(line.addons.reduce((sum, { total_price }) => sum + total_price, 0)),
    total_price: line.total_price,
    sup_total: line.sup_total ?? 0,
    deposit_total: line.deposit_total ?? 0,
    ...(isWaiting(line) && { waiting_item_id: line.waitingItemId }),
  }))
}

interface Seller {
  organizationId: string
  branchId: string
  userId: string
  activeCashier: ActiveCashier | null
}

/**
 * The station is a parameter of its own because sale.stationId may be null, while this record is
 * given a definite one. Nulls of the sale become undefined here, and without an active cashier the
 * signed-in user stands as cashier.
 */
function toPendingOrder(sale: SaleToStore, seller: Seller, stationId: string): NewPendingOrder {
  const { state, buyer } = sale
  const { selectedDiscount: discount } = state
  return {
    organization_id: seller.organizationId,
    branch_id: seller.branchId,
    terminal_id: stationId,
    user_id: seller.userId,
    cashier_id: seller.activeCashier?.cashier_id ?? seller.userId,
    status: sale.isPartial ? 'open' : 'completed',
    total_amount: sale.amounts.amount,
    payment_method: sale.method,
    payments: sale.payments,
    contractor_id: buyer.id ?? undefined,
    contractor_nip: buyer.nip ?? undefined,
    contractor_name: buyer.name ?? undefined,
    ...(discount && {
      discount_id: discount.id ?? undefined,
      discount_amount: sale.amounts.discount,
      discount_name: discount.name,
      discount_type: discount.discount_type,
      discount_value: discount.value,
      discount_note: state.discountNote.trim() || undefined,
    }),
    table_id: state.tableId ?? undefined,
    shift_id: sale.shiftId ?? undefined,
    existing_order_id: state.existingOrderId ?? undefined,
    is_partial_payment: sale.isPartial || undefined,
    loyalty_membership_id: state.loyaltyCustomer?.membership_id ?? undefined,
    kitchen_status: 'pending',
    notes: 'Offline order',
    idempotency_key: sale.key,
  }
}

/** Keeps the sale on the device, under its key: should the backend have it already, it is the same sale. */
export const keepOffline = async (sale: SaleToStore, seller: Seller, stationId: string): Promise<SavedOffline> => {
  const details = await withPrinting(sale.details)
  return saveOrder({ ...toPendingOrder(sale, seller, stationId), details }, toPendingItems(sale.lines))
}
