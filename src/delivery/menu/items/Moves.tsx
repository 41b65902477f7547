/*
 * Draws an up and a down button for one dish and reports a press as -1 or 1; the new order is
 * worked out by whoever supplies the callback.
 */
import { ArrowDown, ArrowUp } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { IconButton } from '@/core/ui'

export interface Move {
  isFirst: boolean
  isLast: boolean
  /**
   * -1 is towards the start of the list, 1 towards its end.
   */
  by: (by: -1 | 1) => void
}

/** Takes a dish a place up or down in its category. */
export function Moves({ move, isMoving }: { move: Move; isMoving: boolean }) {
  const { t } = useLanguage()
  return (
    <span className="k-prices__moves">
      <IconButton
        icon={ArrowUp}
        label={t('deliveryMenu.itemUp')}
        disabled={move.isFirst || isMoving}
        onClick={() => move.by(-1)}
      />
      <IconButton
        icon={ArrowDown}
        label={t('deliveryMenu.itemDown')}
        disabled={move.isLast || isMoving}
        onClick={() => move.by(1)}
      />
    </span>
  )
}
