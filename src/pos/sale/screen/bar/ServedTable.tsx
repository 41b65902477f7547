import { useLanguage } from '@/core/texts'
import { Armchair, X } from 'lucide-react'
import { sale, useSale } from '../../cart/state'
import { clearSale } from '../../checkout/terminal/giveBack'

/** Leaves the table as it is and goes on without it, with an empty bill. */
async function leaveTable(): Promise<void> {
  await clearSale()
  // a guest's payment keeps the bill, and the bill its table
  if (sale.get().cart.length === 0) sale.set({ tableId: null, tableInfo: null, existingOrderId: null })
}

/** The table that the bill is for; a tap lets it go. */
export function ServedTable() {
  const { t } = useLanguage()
  const table = useSale((state) => state.tableInfo)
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
