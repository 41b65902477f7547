/*
 * Lists the transfers already made to safes during a shift, with time, amount and safe, and a
 * total below. It reads them through the useSafeTransfers hook and shows a spinner until the first
 * answer.
 */
import { formatClock } from '@/core/dates'
import { round2 } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { formatMoney, Spinner } from '@/core/ui'
import { useSafeTransfers } from './useSafeTransfers'

/** What went from the shift's register into safes so far. */
export function SafeTransferHistory({ shiftId }: { shiftId: string }) {
  const { t } = useLanguage()
  const { data: transfers = [], isLoading } = useSafeTransfers(shiftId)
  // The heading appears while loading, but a shift without transfers shows nothing at all once
  // loading has ended.
  if (!isLoading && transfers.length === 0) return null
  // Signs are dropped here as in the rows, so amounts of -200 and -50 give a total of 250.
  // Rounding waits until the footer, which keeps the floating-point remainder of the sum out of
  // sight.
  const total = transfers.reduce((sum, { amount }) => sum + Math.abs(amount), 0)
  return (
    <div>
      <h3 className="mb-1">{t('toSafe.history')}</h3>
      {isLoading ? (
        <p className="flex items-center gap-2">
          <Spinner /> {t('toSafe.loading')}
        </p>
      ) : (
        <table className="w-full">
          <thead className="text-left text-sm text-soft">
            <tr>
              <th>{t('toSafe.time')}</th>
              <th className="text-right">{t('toSafe.sum')}</th>
              <th className="pl-4">{t('toSafe.safe')}</th>
            </tr>
          </thead>
          <tbody>
            {transfers.map(({ id, amount, created_at, related_transaction_id: received }) => (
              <tr key={id}>
                <td>{formatClock(created_at)}</td>
                <td className="text-right">{formatMoney(Math.abs(amount))}</td>
                <td className="pl-4">{received?.cash_register_id?.name || t('toSafe.safe')}</td>
              </tr>
            ))}
          </tbody>
          <tfoot className="font-bold">
            <tr>
              <td>{t('toSafe.total')}</td>
              <td className="text-right">{formatMoney(round2(total))}</td>
            </tr>
          </tfoot>
        </table>
      )}
    </div>
  )
}
