import { useLanguage } from '@/core/texts'
import { formatMoney } from '@/core/ui'

/** What the guest has not paid on the platform. */
export function ToCollect({ amount }: { amount: number | null | undefined }) {
  const { t } = useLanguage()
  return amount ? (
    <p className="font-semibold text-amber">{t('deliveryOrder.toCollect', { amount: formatMoney(amount) })}</p>
  ) : null
}
