/*
 * Offers both delivery dialogs through afterPage, with their modules imported dynamically and
 * `open` as the condition.
 */
import { afterPage } from '@/core/routes'

export const BulkReceiptDialog = afterPage(
  async () => (await import('./BulkReceiptDialog')).BulkReceiptDialog,
  ({ open }) => open,
)
export const ReceiptHistoryDialog = afterPage(
  async () => (await import('./history/ReceiptHistoryDialog')).ReceiptHistoryDialog,
  ({ open }) => open,
)
