import { Pencil } from 'lucide-react'
import { Button, formatAmount, formatMoney } from '@/core/ui'
import { editPrice } from './pricing'
import type { SaleLine } from './state'

/** What a line comes to, where the branch lets its people set another price. */
export function LinePrice({ item, index }: { item: SaleLine; index: number }) {
  const { total_price, custom_price, variant_price } = item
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
