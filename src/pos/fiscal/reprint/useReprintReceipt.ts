import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { notify } from '@/core/ui'
import type { FiscalPrinter } from '../hook/FiscalPrinter'
import { logPrint } from '../logPrint'
import { LOG_PRINTER_DIAGNOSTICS } from '../printerModels'
import { type PrintResult, receiptNumberOf, WITHOUT_NUMBER } from '../receipt'
import { receiptOfOrder, type ReprintOrder } from './orderReceipt'
import { readReprintOrder } from './readOrder'

async function storeNumbers(orderId: string, result: PrintResult): Promise<void> {
  const { error } = await backendClient
    .from('pos_orders')
    .update({ receipt_number: receiptNumberOf(result) ?? WITHOUT_NUMBER, fiscal_number: result.fiscalNumber ?? null })
    .eq('id', orderId)
  if (error) console.error('[useReprintReceipt] pos_orders update failed:', error.message)
}

function refuse(text: string): false {
  notify.error(text)
  return false
}

interface Place {
  printer: FiscalPrinter
  branchId: string | null
  organizationId: string | null
}

/** Prints the receipts of stored orders once more. Whatever comes of it is told to the cashier; true when one came out. */
export function useReprintReceipt({ printer, branchId, organizationId }: Place): {
  reprintReceipt: (order: ReprintOrder) => Promise<boolean>
  reprintReceiptById: (orderId: string) => Promise<boolean>
} {
  const queryClient = useQueryClient()

  async function print(order: ReprintOrder): Promise<boolean> {
    if (!printer.isConnected) return refuse('Drukarka nie jest połączona. Otwórz ustawienia drukarki.')
    if (order.total_amount <= 0)
      return refuse('Nie można wydrukować paragonu dla zamówienia na 0 zł (np. strata/zniżka 100%).')
    const { receipt, errors } = receiptOfOrder(order)
    if (!receipt) {
      if (errors.length === 0) return refuse('Brak pozycji do wydruku na paragonie fiskalnym')
      console.error('[Reprint] VAT validation failed:', errors)
      return refuse(`Nie można wydrukować paragonu - błędne stawki VAT:\n${errors.join('\n')}`)
    }

    const result = await printer.printReceipt(receipt, 1, order.id)
    const number = receiptNumberOf(result)
    const event = {
      organization_id: organizationId,
      branch_id: branchId,
      order_id: order.id,
      payment_method: order.payment_method,
      total_amount: order.total_amount,
    }
    const known = {
      is_reprint: true,
      order_number: order.order_number,
      ...(LOG_PRINTER_DIAGNOSTICS && { diagLog: result.diagLog ?? null }),
    }
    if (!result.success) {
      logPrint({
        ...event,
        event_type: 'print_error',
        error_message: result.error || 'Unknown reprint error',
        receipt_items: receipt.items.map((item) => ({ ...item })),
        metadata: { ...known, error_code: result.errorCode ?? null },
      })
      return refuse(`Błąd drukowania: ${result.error}`)
    }
    await storeNumbers(order.id, result)
    logPrint({
      ...event,
      event_type: 'print_success',
      metadata: { ...known, receipt_number: number, fiscal_number: result.fiscalNumber ?? null },
    })
    void queryClient.invalidateQueries({ queryKey: ['pos-orders-history'] })
    notify.success(number ? `Paragon #${number} wydrukowany` : 'Paragon wydrukowany')
    return true
  }

  const tellFailure = (failure: unknown) =>
    refuse(`Błąd: ${failure instanceof Error ? failure.message : String(failure)}`)

  return {
    reprintReceipt: (order) => print(order).catch(tellFailure),
    async reprintReceiptById(orderId) {
      try {
        const order = await readReprintOrder(orderId)
        return order ? await print(order) : refuse('Nie udało się pobrać danych zamówienia do wydruku.')
      } catch (failure) {
        return tellFailure(failure)
      }
    },
  }
}
