import { Pencil } from 'lucide-react'
import { Button, formatAmount, formatMoney } from '@/core/ui'
import { useTill } from '../screen/TillProvider'
import { isFixed } from './lines'
import { editPrice } from './pricing'
import type { SaleLine } from './state'

/** What a line comes to; where the branch allows it, another price is set here. */
export function LinePrice({ item, index }: { item: SaleLine; index: number }) {
  const { allowPriceEditing } = useTill()
  const { total_price, custom_price, variant_price } = item
  if (!allowPriceEditing || isFixed(item)) return <span className="k-line__price">{formatAmount(total_price)}</span>
  const isChanged = custom_price !== undefined
  return (
    <span className="k-line__price">
      {isChanged && <small>Oryginalna cena/szt: {formatMoney(variant_price)}</small>}
      <Button
        variant="plain"
        icon={isChanged ? Pencil : undefined}
        data-tone={isChanged ? 'wait' : undefined}
        title="Kliknij aby edytować cenę za sztukę"
        onClick={() => editPrice(index)}
      >
        {formatAmount(total_price)}
      </Button>
    </span>
  )
}
