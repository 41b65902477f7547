/*
 * Sends a confirmed sale to the backend in one call and returns the order it answers with. The
 * amounts, lines and buyer come ready-made in SaleToStore; what is added here are the loyalty ids,
 * the printing detail and a time limit. The sale's key goes along as the idempotency key, so a
 * retry has to carry the same key to find the order again.
 */
import { backendClient } from '@/core/client/backendClient'
import { amountsOf } from '../../cart/state'
import { type CreatePosOrderResult, toOrderItems } from '../../records/orderPayload'
import { getOrderTimeoutMs } from '../../startData/orderTimeout'
import { withTimeout } from '../../startData/timeLimit'
import { withPrinting } from './printing'
import type { SaleToStore } from './saleToStore'

/** What a loyalty code is worth is known only to the backend; one that does not apply is not used up. */
function loyaltyOf({ state }: SaleToStore) {
  const { loyaltyCustomer, loyaltyReward: code } = state
  // Without a reward that applies, both code ids below are null, while the membership is still
  // sent.
  const used = code && amountsOf(state).rewardApplies ? code : null
  return {
    p_loyalty_membership_id: loyaltyCustomer?.membership_id ?? null,
    p_loyalty_redemption_id: used?.kind === 'reward' ? used.redemption_id : null,
    p_loyalty_coupon_id: used?.kind === 'coupon' ? used.coupon_id : null,
  }
}

/** Makes the order, or finds the one that an earlier attempt has made. Throws what the backend refuses. */
export async function createOrder(
  sale: SaleToStore,
  branchId: string,
  isBackendReachable: boolean,
): Promise<CreatePosOrderResult> {
  const { state, key } = sale
  const limit = getOrderTimeoutMs(isBackendReachable)
  // Awaited before the timed call, so looking up the till's name takes nothing from the order's
  // time limit.
  const details = await withPrinting(sale.details)
  const { data, error } = await withTimeout(
    backendClient.call('create_pos_order', {
      p_branch_id: branchId,
      p_items: toOrderItems(sale.lines),
      p_payment_method: sale.method,
      p_discount_id: state.selectedDiscount?.id ?? null,
      p_discount_note: state.discountNote.trim() || null,
      p_table_id: state.tableId,
      p_terminal_id: sale.stationId,
      p_contractor_id: sale.buyer.id,
      p_contractor_nip: sale.buyer.nip,
      p_contractor_name: sale.buyer.name,
      p_status: sale.isPartial ? 'open' : 'completed',
      p_existing_order_id: state.existingOrderId,
      p_is_partial_payment: sale.isPartial,
      p_idempotency_key: key,
      p_payments: sale.payments,
      p_shift_id: sale.shiftId,
      ...loyaltyOf(sale),
      p_total_amount: sale.amounts.amount,
      p_details: details,
    }),
    limit,
    `create_pos_order (idempotencyKey=${key}, timeout=${limit}ms)`,
  )
  // A refusal arrives as a value in the result, so it has to be thrown before data is handed on.
  if (error) throw error
  return data
}
