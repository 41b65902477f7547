import { soldName } from '@/core/soldNames'
import { toGrosze } from '@/core/money'
import {
  addonPosition,
  contentOf,
  grossOf,
  type ReceiptContent,
  type ReceiptPosition,
  spreadReceiptDiscount,
} from '@/pos/fiscal'
import { type CartLine, unitPriceOf } from '../../records/cartLine'
import type { CreatePosOrderResult } from '../../records/orderPayload'

type SoldItem = Pick<CreatePosOrderResult['items'][number], 'product_name' | 'variant_name' | 'vat_rate' | 'quantity'>

function positionsOf(line: CartLine, sold: SoldItem): ReceiptPosition[] {
  const quantity = sold.quantity || 1
  const packaging = (line.sup_items ?? [])
    .filter(({ unit_price, include_in_price }) => unit_price > 0 && !include_in_price)
    .reduce((sum, fee) => sum + fee.unit_price * (fee.quantity / quantity), 0)
  const price = toGrosze(unitPriceOf(line) + packaging)
  if (price <= 0) console.warn('[POS] Not on the receipt, as it costs nothing:', sold.product_name)
  return [
    ...(price > 0
      ? [
          {
            name: soldName(sold.product_name, sold.variant_name),
            vatRate: sold.vat_rate,
            price,
            quantity,
            isFee: line.is_fee,
          },
        ]
      : []),
    ...line.addons
      .filter(({ total_price }) => total_price > 0)
      .map((addon) => addonPosition(addon, quantity, sold.vat_rate)),
  ]
}

/**
 * The fiscal lines of a sale that comes to `fiscal` zloty: what was stored for each line names it, if it was stored. What the
 * guest pays less than the lines cost is taken off their prices; what is given away altogether is no sale.
 */
export function receiptPositions(
  lines: readonly CartLine[],
  stored: readonly SoldItem[] | null,
  fiscal: number,
): ReceiptPosition[] {
  const target = toGrosze(fiscal)
  if (target <= 0) return []
  const positions = lines.flatMap((line, index) =>
    line.exclude_from_fiscal ? [] : positionsOf(line, stored?.[index] ?? line),
  )
  const subtotal = positions.reduce((sum, position) => sum + grossOf(position), 0)
  return target < subtotal ? spreadReceiptDiscount(positions, subtotal - target) : positions
}

export const receiptContent = (...sale: Parameters<typeof receiptPositions>): ReceiptContent =>
  contentOf(receiptPositions(...sale))
