import { DrawerFigures, drawerOf } from '@/cash'
import { round2 } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { type ShiftStats, toLiveStats } from '../shift/shiftStats'

/** Above this many złoty somebody has to look into a difference. */
export const TOLERATED = 10

/** What should be in the drawer and why, and how far the count is from it. */
export function DrawerAccount({
  openingCash,
  stats,
  counted,
}: {
  openingCash: number
  stats: ShiftStats
  /** null before the drawer is counted */
  counted: number | null
}) {
  const { t } = useLanguage()
  const drawer = drawerOf(openingCash, toLiveStats(stats))
  const difference = round2((counted ?? 0) - (drawer.expected ?? 0))
  const label = t('shiftReview.cashDifference')
  return (
    <DrawerFigures
      title={t('shiftReview.cashTitle')}
      drawer={drawer}
      counted={{ label: t('shiftReview.counted'), value: counted ?? '—', result: true }}
      sum={
        counted === null
          ? { label, note: t('closeShift.notCounted') }
          : {
              label,
              value: difference,
              difference: true,
              tone: difference === 0 ? undefined : Math.abs(difference) > TOLERATED ? 'wrong' : 'wait',
            }
      }
    />
  )
}
