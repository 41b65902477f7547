import { useLanguage } from '@/core/texts'

/** How an order was paid, in words. A branch's own ways to pay are called what their code says. */
export function usePaymentName(): (method: string | null) => string {
  const { t } = useLanguage()
  return (method) => {
    if (!method) return '—'
    return t('posOrderDetails.payments', method, method[0]!.toUpperCase() + method.slice(1))
  }
}
