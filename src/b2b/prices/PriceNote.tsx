import { useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'
import type { PriceRow } from './usePrices'

/** What is special about a price: it was typed by hand, or is still missing, and the partner would get the goods for nothing. */
export function PriceNote({ price: { unit_price, is_custom_price } }: { price: PriceRow }) {
  const { t } = useLanguage()
  if (unit_price === 0)
    return (
      <Badge tone="wait" className="ml-2">
        {t('b2b.noPrice')}
      </Badge>
    )
  return is_custom_price && <Badge className="ml-2">{t('b2b.custom')}</Badge>
}
