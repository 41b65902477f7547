import { toGrosze } from '@/core/money'
import type { ReceiptPayment, ReceiptPrintOptions } from '@/pos/fiscal'
import type { CreatePosOrderResult } from '../../records/orderPayload'
import { amountIn } from '../amountText'
import type { SaleToStore } from '../order/saleToStore'
import { receiptContent } from './receiptLines'

const fiscalMethods: Readonly<Record<string, ReceiptPayment['method'] | undefined>> = {
  cash: 'cash',
  card: 'card',
  blik: 'card',
  transfer: 'transfer',
  przelew: 'transfer',
  voucher: 'voucher',
}

export const toFiscalPaymentMethod = (method: string): ReceiptPayment['method'] => fiscalMethods[method] ?? 'other'

function paymentsOf({ method, payments, state }: SaleToStore, total: number): ReceiptPayment[] {
  if (payments)
    return payments.map((part) => ({ method: toFiscalPaymentMethod(part.method), amount: toGrosze(part.amount) }))
  const handed = method === 'cash' ? toGrosze(amountIn(state.receivedAmount) ?? 0) : 0
  return [{ method: toFiscalPaymentMethod(method), amount: Math.max(handed, total) }]
}

/** Deposits are no sale: they stand below the fiscal part. */
function depositFooter({ lines, amounts }: SaleToStore): string[] {
  if (amounts.deposits <= 0) return []
  return [
    '--- KAUCJA OPAKOWANIOWA ---',
    '(pozycja niefiskalna)',
    ...lines.flatMap(({ deposit_items = [] }) =>
      deposit_items.map(
        ({ deposit_name, quantity, unit_amount, total_amount }) =>
          `Kaucja ${deposit_name} ${quantity}x${unit_amount.toFixed(2)} = ${total_amount.toFixed(2)}`,
      ),
    ),
    `RAZEM KAUCJA: ${amounts.deposits.toFixed(2)} PLN`,
    `DO ZAPLATY: ${amounts.total.toFixed(2)} PLN`,
  ]
}

type SaleReceipt =
  | { receipt: ReceiptPrintOptions; total: number; errors: null }
  | { receipt: null; total: 0; errors: string[] }

/** The fiscal receipt of a sale. One that is not stored yet has no number, and its lines go by the bill's own names. */
export function receiptOf(sale: SaleToStore, order: CreatePosOrderResult | null, printsNumber: boolean): SaleReceipt {
  const { items, total, errors } = receiptContent(sale.lines, order?.items ?? null, sale.amounts.fiscal)
  if (errors.length > 0 || total <= 0) return { receipt: null, total: 0, errors }
  const footerLines = depositFooter(sale)
  return {
    receipt: {
      items,
      payments: paymentsOf(sale, total),
      cashier: 'Kasjer',
      ...(order && printsNumber && order.order_number && { systemNo: String(order.order_number) }),
      ...(order && sale.buyer.nip && { customerNip: sale.buyer.nip }),
      ...(footerLines.length > 0 && { footerLines }),
    },
    total,
    errors: null,
  }
}
