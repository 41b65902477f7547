import { useAuth } from '@/auth'
import { usePosTerminal } from '@/core/organisation'
import { ButtonLink, EmptyState, ErrorState, Spinner } from '@/core/ui'
import { useCashierShift } from '../shift/useCashierShift'
import { OwnShift } from './OwnShift'
import type { ReportScope } from './reportScope'

export function Shifts({ branchId }: ReportScope) {
  const { isTerminal, activeCashier } = usePosTerminal()
  const { user } = useAuth()
  // on a shared till, the shift is that of whoever sells on it
  const cashierId = isTerminal ? (activeCashier?.cashier_id ?? null) : user?.id
  const { activeShift, loading, ...cashier } = useCashierShift(branchId, cashierId ?? null)
  if (loading) return <Spinner />
  if (activeShift) return <OwnShift key={activeShift.id} shift={activeShift} cashier={cashier} />
  if (cashier.isFailed) return <ErrorState onRetry={cashier.refreshShift} />
  return (
    <EmptyState
      title="Nie masz otwartej zmiany"
      action={
        <ButtonLink variant="primary" to="/dashboard/pos/terminal">
          Otwórz zmianę
        </ButtonLink>
      }
    >
      Zmianę otwierasz na kasie, zanim zaczniesz sprzedawać.
    </EmptyState>
  )
}
