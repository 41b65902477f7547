/*
 * Shows an amount that the caller has worked out as a labelled total.
 */
import { useLanguage } from '@/core/texts'
import { formatMoney } from '@/core/ui'

export function EntrySum({ amount }: { amount: number }) {
  const { t } = useLanguage()
  return (
    <p className="k-total">
      {t('pos.total')} <b>{formatMoney(amount)}</b>
    </p>
  )
}
