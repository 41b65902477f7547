/*
 * Gives each kind of discount its name through `useLanguage`, so it has to be called as a hook.
 */
import { useLanguage } from '@/core/texts'
import type { DiscountType } from './discounts'

/** What the kinds of discount are called. */
export function useDiscountTypes(): Record<DiscountType, string> {
  const { t } = useLanguage()
  return {
    percentage: t('pos.discountTypePercentage'),
    fixed: t('pos.discountTypeFixed'),
    final_price: t('posConfig.discounts.finalPriceType'),
  }
}
