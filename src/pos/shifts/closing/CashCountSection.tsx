import { useLanguage } from '@/core/texts'
import type { CashCount } from '../count/cashCount'
import { CashEntry } from '../count/CashEntry'

/** The drawer is counted here; what should be in it stands in its account. */
export function CashCountSection({
  count,
  onCountChange,
  saveCashDraft,
}: {
  count: CashCount
  onCountChange: (change: Partial<CashCount>) => void
  /** called whenever a field is left */
  saveCashDraft: () => void
}) {
  const { t } = useLanguage()
  return (
    <section className="grid gap-3">
      <h2>{t('closeShift.count')}</h2>
      <p className="k-soft">{t('closeShift.countHint')}</p>
      <CashEntry count={count} onChange={onCountChange} first="denominations" isRequired onBlur={saveCashDraft} />
    </section>
  )
}
