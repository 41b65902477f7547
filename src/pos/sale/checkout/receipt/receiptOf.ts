import { toGrosze } from '@/core/money'
import { readNumber } from '@/core/ui'
import {
  depositFooter,
  fiscalPayments,
  type ReceiptPayment,
  type ReceiptPrintOptions,
  soldDeposits,
  toFiscalPaymentMethod,
} from '@/pos/fiscal'
import type { CreatePosOrderResult } from '../../records/orderPayload'
import type { SaleToStore } from '../order/saleToStore'
import { receiptContent } from './receiptLines'

function paymentsOf({ method, payments, state, amounts }: SaleToStore, total: number): ReceiptPayment[] {
  if (payments) return fiscalPayments(payments, total)
  // the change is what the guest gets back, so deposits come off what was handed over
  const others = toGrosze(amounts.amount - amounts.fiscal + amounts.deposits)
  const handed = method === 'cash' ? toGrosze(readNumber(state.receivedAmount) ?? 0) - others : 0
  return [{ method: toFiscalPaymentMethod(method), amount: Math.max(handed, total) }]
}

type SaleReceipt =
  | { receipt: ReceiptPrintOptions; total: number; errors: null }
  | { receipt: null; total: 0; errors: string[] }

/** The fiscal receipt of a sale. One that is not stored yet has no number, and its lines go by the bill's own names. */
export function receiptOf(sale: SaleToStore, order: CreatePosOrderResult | null, printsNumber: boolean): SaleReceipt {
  const { items, total, errors } = receiptContent(sale.lines, order?.items ?? null, sale.amounts.fiscal)
  if (errors.length > 0 || total <= 0) return { receipt: null, total: 0, errors }
  const footerLines = depositFooter(
    [...sale.lines.flatMap(({ deposit_items = [] }) => deposit_items), ...soldDeposits(sale.lines)],
    sale.amounts.amount + sale.amounts.deposits,
  )
  return {
    receipt: {
      items,
      payments: paymentsOf(sale, total),
      cashier: 'Kasjer',
      ...(order && printsNumber && order.order_number && { systemNo: String(order.order_number) }),
      ...(sale.buyer.nip && { customerNip: sale.buyer.nip }),
      ...(footerLines.length > 0 && { footerLines }),
    },
    total,
    errors: null,
  }
}
