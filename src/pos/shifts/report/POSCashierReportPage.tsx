import { useAuth } from '@/auth'
import { usePosContext, usePosTerminal } from '@/core/organisation'
import { ButtonLink, EmptyState, ErrorState, Field, PageHeader, Select, Spinner } from '@/core/ui'
import { useCashierShift } from '../shift/useCashierShift'
import { OwnShift } from './OwnShift'

/** Where a cashier looks at the own shift, counts its drawer and closes it. */
export default function POSCashierReportPage() {
  const { selectedBranch, setSelectedBranch, branches } = usePosContext()
  const { isTerminal, activeCashier } = usePosTerminal()
  const { user } = useAuth()
  // on a shared till, the shift is that of whoever sells on it
  const cashierId = isTerminal ? (activeCashier?.cashier_id ?? null) : user?.id
  const { activeShift, loading, ...cashier } = useCashierShift(selectedBranch || null, cashierId ?? null)
  return (
    <>
      <PageHeader title="Rozliczenia zmian" back={{ to: '/dashboard/pos', label: 'POS' }} />
      {branches.length > 1 && (
        <Field label="Lokal" className="mb-6 md:max-w-80">
          <Select
            placeholder="Wybierz lokal"
            options={branches.map(({ id, name }) => ({ value: id, label: name }))}
            value={selectedBranch || null}
            onValueChange={setSelectedBranch}
          />
        </Field>
      )}
      {loading && <Spinner />}
      {activeShift && <OwnShift key={activeShift.id} shift={activeShift} cashier={cashier} />}
      {!activeShift && cashier.isFailed && <ErrorState onRetry={cashier.refreshShift} />}
      {!loading && !activeShift && !cashier.isFailed && (
        <EmptyState
          title={selectedBranch ? 'Nie masz otwartej zmiany' : 'Wybierz lokal, aby zobaczyć rozliczenia zmian'}
          action={
            selectedBranch && (
              <ButtonLink variant="primary" to="/dashboard/pos/terminal">
                Otwórz zmianę
              </ButtonLink>
            )
          }
        >
          {selectedBranch && 'Zmianę otwierasz na kasie, zanim zaczniesz sprzedawać.'}
        </EmptyState>
      )}
    </>
  )
}
