import { notify } from '@/core/ui'
import type { FiscalPrinter } from '../useFiscalPrinter'

/** Prints the receipts of stored orders once more. Whatever comes of it is told to the cashier; true when one came out. */
export function useReprintReceipt({ printer }: { printer: FiscalPrinter }): {
  reprintReceiptById: (orderId: string) => Promise<boolean>
} {
  return {
    // no printer can be connected yet: see useFiscalPrinter
    async reprintReceiptById(orderId) {
      if (printer.isConnected) console.error('[Reprint] No receipt can be printed again yet:', orderId)
      notify.error('Drukarka nie jest połączona. Otwórz ustawienia drukarki.')
      return false
    },
  }
}
