/*
 * Shows the count of notes and coins, warns when it is over the register's limit and lets cash be
 * moved to a safe. A transfer that succeeds is reported through onMoved as not settled, which
 * marks the tally and puts the notice to count again in place of the other messages. The next
 * change of the counts settles it. The state of the last transfer is kept by the parent, while
 * this component holds just whether the dialog is open.
 */
import { useState } from 'react'
import { round2 } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { Banner, Button, cx, formatMoney, Tally } from '@/core/ui'
import { SafeTransfer } from './SafeTransfer'
import type { PartProps } from './tabs'
import type { ReportRegister } from './useReportSources'

/** The last transfer to a safe; `isSettled` once the notes and coins were counted again. */
export interface Moved {
  amount: number
  isSettled: boolean
}

export function CashTab({
  values,
  change,
  canChange,
  counted,
  countedElsewhere,
  limit,
  safes,
  moved,
  onMoved,
  transferToSafe,
}: Omit<PartProps, 'attachments'> & {
  counted: number
  /** by other stations with the same register */
  countedElsewhere: number
  /**
   * Null where the register has no limit; then nothing counts as excess.
   */
  limit: number | null
  safes: ReportRegister[]
  moved: Moved | null
  onMoved: (moved: Moved) => void
  transferToSafe: (safe: string | null, amount: number | null) => Promise<boolean>
}) {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  // A count of 620.50 against a limit of 500 gives 120.50; below the limit it turns negative, so
  // the test is for more than 0. Rounding keeps a tiny float remainder from passing for an excess.
  const excess = limit === null ? 0 : round2(counted - limit)
  const isMarked = moved !== null && !moved.isSettled
  // One such safe is enough to offer the transfer without an excess. Over the limit the button
  // comes regardless of this flag, as long as the report can be changed.
  const mayMove = canChange && safes.some(({ always_show_safe_transfer }) => always_show_safe_transfer)
  const move = <Button onClick={() => setOpen(true)}>{t('dailyReports.transferToSafe')}</Button>
  const mayExceed = canChange && (limit !== null || mayMove)
  // as long as any that comes
  const amount = formatMoney(moved?.amount ?? 10_000)
  return (
    <>
      {/* what may be said has its room from the start: the fields below stay under the finger */}
      <div className={cx('mb-3 grid min-h-15 items-center *:[grid-area:1/1]', mayExceed && 'max-md:min-h-28')}>
        {(moved || mayExceed) && (
          <Banner tone="wait" className={cx('max-md:text-xs max-md:[&>.lucide]:hidden', !isMarked && 'invisible')}>
            <b>{t('dailyReports.moved', { amount })}</b> {t('dailyReports.movedHint', { amount })}
          </Banner>
        )}
        {isMarked ? null : excess > 0 ? (
          <Banner tone="wrong" action={canChange && move}>
            <b>{t('dailyReports.maxCashLimitExceededError', { excess: formatMoney(excess) })}</b>{' '}
            {t('dailyReports.maxCashLimitExceededHint', {
              limit: formatMoney(limit ?? 0),
              counted: formatMoney(counted),
            })}
          </Banner>
        ) : (
          <div className="flex items-center justify-between gap-3 text-soft">
            <p>
              {moved
                ? t('dailyReports.moved', { amount })
                : countedElsewhere > 0
                  ? t('dailyReports.countedElsewhere', { amount: formatMoney(countedElsewhere) })
                  : t('dailyReports.cashDenominations')}
              {limit !== null && ` ${t('dailyReports.maxCashLimit', { limit: formatMoney(limit) })}`}
            </p>
            {mayMove && move}
          </div>
        )}
      </div>
      <Tally
        counts={values.counts}
        isMarked={isMarked}
        disabled={!canChange}
        onChange={(counts) => {
          change({ counts })
          // Any change of the tally after a transfer counts as the new count and takes the mark
          // away.
          if (moved) onMoved({ ...moved, isSettled: true })
        }}
      />
      <SafeTransfer
        open={isOpen}
        onOpenChange={setOpen}
        excess={excess}
        safes={safes}
        onTransfer={async (safe, sum) => {
          const isDone = await transferToSafe(safe, sum)
          // Noted after success alone: a failed transfer must not ask for a new count of cash that
          // never left the register.
          if (isDone) onMoved({ amount: sum, isSettled: false })
          return isDone
        }}
      />
    </>
  )
}
