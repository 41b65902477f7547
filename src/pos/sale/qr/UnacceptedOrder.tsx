import { useLanguage } from '@/core/texts'
import { useUnacceptedOrder } from './useUnacceptedOrder'

/** Says that the kitchen has not heard of the guest's order on the bill: to send or to pay it accepts it. */
export function UnacceptedOrder() {
  const { t } = useLanguage()
  return useUnacceptedOrder() && <p className="k-delivery font-semibold text-amber">{t('till.qrUnaccepted')}</p>
}
