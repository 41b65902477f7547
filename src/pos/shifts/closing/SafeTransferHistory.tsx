import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { round2 } from '@/core/money'
import { fetchRows } from '@/core/queries'
import { formatMoney, Spinner } from '@/core/ui'

const fetchTransfers = (shiftId: string) =>
  fetchRows(
    backendClient
      .from('cash_transactions')
      .select(['id', 'amount', 'created_at', { related_transaction_id: ['id', { cash_register_id: ['name'] }] }])
      .eq('shift_id', shiftId)
      .eq('category', 'Przelew miedzy kasami')
      .eq('transaction_type', 'payment')
      .order('created_at', 'desc'),
  )

export const transfersKey = (shiftId: string) => ['shift-transfer-history', shiftId]

const timeOf = (instant: string) =>
  new Date(instant).toLocaleTimeString('pl-PL', { hour: '2-digit', minute: '2-digit' })

/** What went from the shift's register into safes so far. */
export function SafeTransferHistory({ shiftId }: { shiftId: string }) {
  const { data: transfers = [], isLoading } = useQuery({
    queryKey: transfersKey(shiftId),
    queryFn: () => fetchTransfers(shiftId),
  })
  if (!isLoading && transfers.length === 0) return null
  const total = transfers.reduce((sum, { amount }) => sum + Math.abs(amount), 0)
  return (
    <div>
      <h3 className="mb-1">Historia przenoszeń do sejfu</h3>
      {isLoading ? (
        <p className="flex items-center gap-2">
          <Spinner /> Ładowanie...
        </p>
      ) : (
        <table className="w-full">
          <thead className="text-left text-sm text-soft">
            <tr>
              <th>Godzina</th>
              <th className="text-right">Kwota</th>
              <th className="pl-4">Sejf</th>
            </tr>
          </thead>
          <tbody>
            {transfers.map(({ id, amount, created_at, related_transaction_id: received }) => (
              <tr key={id}>
                <td>{timeOf(created_at)}</td>
                <td className="text-right">{formatMoney(Math.abs(amount))}</td>
                <td className="pl-4">{received?.cash_register_id?.name || 'Sejf'}</td>
              </tr>
            ))}
          </tbody>
          <tfoot className="font-bold">
            <tr>
              <td>Razem</td>
              <td className="text-right">{formatMoney(round2(total))}</td>
            </tr>
          </tfoot>
        </table>
      )}
    </div>
  )
}
