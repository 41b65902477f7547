/*
 * Explains a suggested quantity in a popover, as a calculation from stock to result. With a known
 * daily use and a number of days to cover, it shows the need for those days; otherwise it shows
 * the stock that was usual after a receipt. Both ways end in the same suggested quantity, and a
 * last line follows if packages change it.
 */
import { CircleHelp } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Account, formatNumber, IconButton, Popover, PopoverContent, PopoverTrigger } from '@/core/ui'
import { offeredQuantity, type Suggestion } from './suggestion'
import { writeStock } from './Stock'
import type { Offer } from './useOffers'

/**
 * Number drops the zeros that toFixed leaves at the end: 2.5 to two places becomes "2.50" and then
 * 2.5.
 */
const rounded = (quantity: number, places: number) => formatNumber(Number(quantity.toFixed(places)))

/** How a suggestion was worked out, step by step. */
export function SuggestionReason({ offer, suggestion }: { offer: Offer; suggestion: Suggestion }) {
  const { t } = useLanguage()
  const { unit, packageSize: size } = offer
  // A daily use of 0 is treated like null and leads to the usual-stock explanation, while the two
  // day counts are left out only when null. For a use of 2, 7 days to cover and a stock of 8, the
  // lines show a need of 14 and a result of 6.
  const { avg_daily_consumption: daily, stock_lasts_days: lasts, days_to_cover: cover } = suggestion
  // This is compared with the rounded suggestion, so the package line appears only where filling
  // up made a difference, and only for sizes above 1.
  const offered = offeredQuantity(offer, suggestion)
  const toBuy = `${rounded(suggestion.suggested_quantity, 1)} ${unit}`
  const days = (number: number) => t('b2b.reason.days', { number })
  return (
    <Popover>
      <PopoverTrigger>
        <IconButton icon={CircleHelp} label={t('b2b.reason.ask')} />
      </PopoverTrigger>
      <PopoverContent className="trade-reason" aria-label={t('b2b.reason.title')}>
        <Account
          title={t('b2b.reason.title')}
          lines={[
            { label: t('b2b.reason.stock'), value: `${writeStock(suggestion.buyer_current_stock)} ${unit}` },
            Boolean(daily) && { label: t('b2b.reason.daily'), value: `${rounded(daily!, 2)} ${unit}` },
            lasts !== null && { label: t('b2b.reason.lasts'), value: days(lasts) },
            cover !== null && { label: t('b2b.reason.cover'), value: days(cover) },
            ...(daily && cover !== null
              ? [
                  { label: t('b2b.reason.need', { number: cover }), value: `~${rounded(daily * cover, 1)} ${unit}` },
                  { label: t('b2b.reason.less'), value: toBuy, result: true },
                ]
              : [
                  {
                    label: t('b2b.reason.usual'),
                    value: `~${rounded(suggestion.avg_stock_after_receipt, 1)} ${unit}`,
                  },
                  { label: t('b2b.reason.lessUsual'), value: toBuy, result: true },
                ]),
            Boolean(size && size > 1 && offered !== Math.round(suggestion.suggested_quantity)) && {
              label: t('b2b.reason.packages', { size: `${formatNumber(size!)} ${unit}` }),
              value: `${formatNumber(offered)} ${unit}`,
            },
          ]}
        />
        <p className="k-help">{t('b2b.reason.basis', { number: suggestion.order_count })}</p>
      </PopoverContent>
    </Popover>
  )
}
