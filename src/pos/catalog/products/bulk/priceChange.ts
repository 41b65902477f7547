/*
 * Turns a price change into text: a preview on 100 PLN before it is made, and a message about what
 * it changed afterwards.
 */
import { translate } from '@/core/texts'

export interface PriceChange {
  mode: 'percentage' | 'fixed'
  /**
   * Per cent or PLN, depending on the mode; negative lowers prices.
   */
  value: number
}

/** "110.00": what becomes of 100 PLN. */
export const previewChange = ({ mode, value }: PriceChange): string =>
  (mode === 'percentage' ? 100 * (1 + value / 100) : 100 + value).toFixed(2)

export function describePriceChange(
  changed: { products: number; variants: number; subvariants: number },
  { mode, value }: PriceChange,
): string {
  // A count of 0 gives false, which the filter drops, so the commas stand only between kinds that
  // changed.
  const parts = [
    changed.products > 0 && translate('posConfig.page.products', { count: changed.products }),
    changed.variants > 0 && translate('posConfig.page.variants', { count: changed.variants }),
    changed.subvariants > 0 && translate('posConfig.page.subvariants', { count: changed.subvariants }),
  ].filter(Boolean)
  // A negative number brings its own minus: 7.5 becomes "+7.5%", -1 becomes "-1.00 PLN".
  const sign = value >= 0 ? '+' : ''
  const change = mode === 'percentage' ? `${sign}${value}%` : `${sign}${value.toFixed(2)} PLN`
  return translate('posConfig.bulk.changed', { what: parts.join(', '), change })
}
