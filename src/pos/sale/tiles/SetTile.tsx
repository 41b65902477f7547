import { memo } from 'react'
import { Badge, formatMoney } from '@/core/ui'
import type { SaleSet } from '../records/startData'
import { OnBill } from './ProductTile'

/** A set to tap. */
export const SetTile = memo(function SetTile({ set, path }: { set: SaleSet; path: string }) {
  return (
    <button type="button" className="k-tile" data-set={set.id}>
      <b>{set.name}</b>
      <span>
        <span>
          <Badge>Zestaw</Badge> {path}
        </span>
        {set.description && <small>{set.description}</small>}
        {set.steps.length} kroków · {formatMoney(set.sell_price_gross)}
      </span>
      <OnBill id={set.id} />
    </button>
  )
})
