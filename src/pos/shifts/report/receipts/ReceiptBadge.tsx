/*
 * Turns the state of a receipt into one badge, checked in order of weight: voided, then printed
 * with its number, then still to be printed.
 */
import { Printer } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'
import type { Receipt } from './readReceipts'

/** What became of an order's receipt. */
export function ReceiptBadge({ receipt }: { receipt: Pick<Receipt, 'is_voided' | 'receipt_number'> }) {
  const { t } = useLanguage()
  // Comes first, so a sale that was printed and then voided shows as voided.
  if (receipt.is_voided) return <Badge tone="wrong">{t('unprintedReceipts.voided')}</Badge>
  if (receipt.receipt_number) return <Badge>{t('unprintedReceipts.printed', { number: receipt.receipt_number })}</Badge>
  return (
    <Badge tone="wait" icon={Printer}>
      {t('unprintedReceipts.unprinted')}
    </Badge>
  )
}
