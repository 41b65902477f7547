import { logPrint } from '@/pos/fiscal'
import { reportMonitoringMessage } from '@/core/monitoring'
import type { CreatePosOrderResult } from '../../records/orderPayload'
import { printsHere } from '../../effects/checkUnprintedReceipts'
import { screen } from '../../screen/state'
import type { Till } from '../context'
import type { SaleToStore } from '../order/saleToStore'

/** A sale that has its order. */
export interface Stored {
  till: Till
  sale: SaleToStore
  order: CreatePosOrderResult
}

/** How long a write after the sale may hold up the next guest. */
export const WRITE_LIMIT_MS = 5000

/** What the printer was asked to do, for whoever looks for a lost receipt. */
export function printContext({ till, sale, order }: Stored) {
  const { selectedStation: station, autoPrint } = screen.get()
  return {
    printReceipts: autoPrint,
    isConnected: till.printer.isConnected,
    isConnecting: till.printer.isConnecting,
    paymentTotal: sale.amounts.amount,
    printerIp: station?.printer_ip ?? null,
    printerPort: station?.printer_port ?? null,
    printerModel: station?.printer_model ?? null,
    orderId: order.order_id,
    orderNumber: order.order_number,
    timestamp: new Date().toISOString(),
  }
}

export const logPrintOf = (
  { till, sale, order }: Stored,
  event: Pick<Parameters<typeof logPrint>[0], 'event_type' | 'metadata'> & Partial<Parameters<typeof logPrint>[0]>,
): void =>
  logPrint({
    organization_id: till.organizationId,
    branch_id: till.branchId,
    order_id: order.order_id,
    user_id: till.userId,
    payment_method: sale.method,
    total_amount: sale.amounts.amount,
    ...event,
  })

/** A write that did not end in time: the till goes on as if it were offline. */
export function reportSlowCall({ till, order }: Stored, operation: string, label: string): void {
  till.network.markUnreachable()
  reportMonitoringMessage('pos.slow_backend_call', {
    level: 'warning',
    tags: { component: 'pos', operation },
    extra: {
      label,
      timeoutMs: WRITE_LIMIT_MS,
      orderId: order.order_id,
      orderNumber: order.order_number,
      branchId: till.branchId,
      printerModel: screen.get().selectedStation?.printer_model,
    },
  })
}

/** Has the cashier say what became of an order's receipt. */
export const askForReceipt = ({ sale, order }: Stored, reason?: string): void =>
  screen.set({
    missingReceipt: {
      orderId: order.order_id,
      receiptId: order.receipt_id,
      orderNumber: order.order_number || 0,
      totalAmount: sale.amounts.amount,
      paymentMethod: sale.method || 'unknown',
      createdAt: new Date().toISOString(),
      remaining: 0,
      isSent: screen.get().autoPrint && printsHere(),
      isPart: sale.lines.length < sale.state.cart.length,
      reason,
    },
  })
