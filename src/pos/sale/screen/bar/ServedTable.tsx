/*
 * Shows the table of the current bill as a button, or nothing when the bill has no table.
 */
import { useLanguage } from '@/core/texts'
import { Armchair, X } from 'lucide-react'
import { useSale } from '../../cart/state'
import { leaveTable } from '../../checkout/terminal/giveBack'

/** The table that the bill is for; a tap lets it go. */
export function ServedTable() {
  const { t } = useLanguage()
  const table = useSale((state) => state.tableInfo)
  // An order id means the bill already exists as an order. Only tone, title and the small note
  // depend on it; the tap calls the same function either way.
  const isOpenOrder = useSale((state) => state.existingOrderId !== null)
  if (!table) return null
  return (
    <button
      type="button"
      className="k-served"
      data-tone={isOpenOrder ? 'wait' : undefined}
      title={isOpenOrder ? t('till.leaveOpenBill') : t('till.leaveTable')}
      onClick={leaveTable}
    >
      <Armchair aria-hidden />
      <span>
        {t('till.table', { number: table.table_number })} {isOpenOrder && <small>{t('till.openBill')}</small>}
      </span>
      <X aria-hidden />
    </button>
  )
}
