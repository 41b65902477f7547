import { notify } from '@/core/ui'
import type { FiscalPrinter } from '../useFiscalPrinter'

/** A stored order with what its receipt shows. */
export interface ReprintOrder {
  id: string
  order_number: number
  /** after the discount, without deposits */
  total_amount: number
  discount_amount: number | null
  payment_method: string
  customer_nip: string | null
  items: readonly {
    product_name: string
    variant_name: string | null
    quantity: number
    unit_price: number
    vat_rate: number | null
    exclude_from_fiscal: boolean
    addons: readonly {
      addon_name: string
      quantity: number
      unit_price: number
      total_price: number
      vat_rate: number | null
    }[]
    deposits: readonly { deposit_name: string; quantity: number; unit_amount: number; total_amount: number }[]
  }[]
}

/** Prints the receipts of stored orders once more. Whatever comes of it is told to the cashier; true when one came out. */
export function useReprintReceipt({ printer }: { printer: FiscalPrinter }): {
  reprintReceipt: (order: ReprintOrder) => Promise<boolean>
  reprintReceiptById: (orderId: string) => Promise<boolean>
} {
  // no printer can be connected yet: see useFiscalPrinter
  async function reprintReceiptById(orderId: string) {
    if (printer.isConnected) console.error('[Reprint] No receipt can be printed again yet:', orderId)
    notify.error('Drukarka nie jest połączona. Otwórz ustawienia drukarki.')
    return false
  }
  return { reprintReceiptById, reprintReceipt: ({ id }) => reprintReceiptById(id) }
}
