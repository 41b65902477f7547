/*
 * Shows how much of a count is done, in numbers and as a row of pieces.
 */
import { useLanguage } from '@/core/texts'
import { Pieces } from '@/core/ui'
import type { Figures } from '../countItem'

const MOST_PIECES = 40

export function CountProgress({ figures: { counted, total } }: { figures: Figures }) {
  const { t } = useLanguage()
  // With 100 products and 99 counted, 39 of 40 pieces are filled; rounding down keeps the last one
  // for a complete count.
  const pieces = Math.min(total, MOST_PIECES)
  return (
    <>
      <b>
        {counted}/{total}
      </b>
      <Pieces
        of={pieces}
        done={total && Math.floor((counted * pieces) / total)}
        label={`${t('warehouse.productsCounted')}: ${counted}/${total}`}
      />
    </>
  )
}
