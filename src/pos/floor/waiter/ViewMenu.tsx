/*
 * Offers zooming, refreshing and, where allowed, the way to the floor plans in one menu. It holds
 * no state: the parent passes in the current percentage and the functions that change it. The two
 * zoom steps keep the menu open so that one can press repeatedly.
 */
import { LayoutGrid, Minus, Plus, RefreshCw, RotateCcw } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { ActionMenu, DropdownMenuItem, DropdownMenuSeparator } from '@/core/ui'

/** How large the room is drawn, and for managers the way to the rooms themselves. */
export function ViewMenu({
  percent,
  zoomBy,
  reset,
  onRefresh,
  plans,
}: {
  /**
   * Zoom relative to the fitted size, not to the plan's own pixels. At exactly 100 there is
   * nothing to reset, and that entry is disabled.
   */
  percent: number
  /**
   * Takes a signed change, 0.1 being ten percentage points. The limits are kept by useFittingZoom,
   * which stops at 50% and 200%, so the menu need not check them.
   */
  zoomBy: (change: number) => void
  reset: () => void
  onRefresh: () => void
  /**
   * Null leaves out both the separator and the entry.
   */
  plans: { count: number; open: () => void } | null
}) {
  const { t } = useLanguage()
  return (
    <ActionMenu label={t('floor.view')}>
      <DropdownMenuItem icon={Plus} closeOnClick={false} className="max-md:hidden" onClick={() => zoomBy(0.1)}>
        {t('floor.zoom.in')}
      </DropdownMenuItem>
      <DropdownMenuItem icon={Minus} closeOnClick={false} className="max-md:hidden" onClick={() => zoomBy(-0.1)}>
        {t('floor.zoom.out')}
      </DropdownMenuItem>
      <DropdownMenuItem icon={RotateCcw} className="max-md:hidden" disabled={percent === 100} onClick={reset}>
        {`${t('floor.zoom.reset')} (${percent}%)`}
      </DropdownMenuItem>
      <DropdownMenuItem icon={RefreshCw} onClick={onRefresh}>
        {t('floor.refresh')}
      </DropdownMenuItem>
      {plans && (
        <>
          <DropdownMenuSeparator />
          <DropdownMenuItem icon={LayoutGrid} onClick={plans.open}>
            {`${t('floor.plans.short')} (${plans.count})`}
          </DropdownMenuItem>
        </>
      )}
    </ActionMenu>
  )
}
