/*
 * Draws a set as one button with its category path, description, number of steps and price. Taps
 * are heard by Tiles, which looks upwards for data-set, and the quantity comes from the same
 * OnBill that products use.
 */
import { memo } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, formatMoney } from '@/core/ui'
import type { SaleSet } from '../records/startData'
import { OnBill } from './ProductTile'

/** A set to tap. */
export const SetTile = memo(function SetTile({ set, path }: { set: SaleSet; path: string }) {
  const { t } = useLanguage()
  return (
    <button type="button" className="k-tile" data-set={set.id}>
      <b>{set.name}</b>
      <span>
        <span>
          <Badge>{t('till.set')}</Badge> {path && `· ${path}`}
        </span>
        {set.description && <small>{set.description}</small>}
        {t('till.steps', { count: set.steps.length, price: formatMoney(set.sell_price_gross) })}
      </span>
      <OnBill id={set.id} />
    </button>
  )
})
