import { useSearchParams } from 'react-router'
import { CashierGate, PresentCashier } from '@/pos/cashier'
import { usePosContext } from '@/core/organisation'
import { usePosPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Alert, AlertDescription, AlertTitle, EmptyState, PageHeader, Select } from '@/core/ui'
import { ReservationsDayList } from './ReservationsDayList'

/** Who comes when, and at which table they sit; staff write it down, guests do not. */
export default function POSReservationsPage() {
  const { t } = useLanguage()
  const { selectedBranch: branchId, setSelectedBranch, branches } = usePosContext()
  const { loading, canAccessReservations } = usePosPermissions()
  const [address] = useSearchParams()
  if (!loading && !canAccessReservations)
    return (
      <Alert variant="destructive">
        <AlertTitle>{t('common.accessDenied')}</AlertTitle>
        <AlertDescription>{t('reservations.noRight')}</AlertDescription>
      </Alert>
    )
  return (
    <CashierGate>
      <PageHeader title={t('reservations.title')} back={{ to: '/dashboard/pos', label: 'POS' }}>
        <PresentCashier doing="works">{null}</PresentCashier>
        <Select
          className="w-56 max-md:w-40"
          aria-label={t('reservations.chooseBranch')}
          placeholder={t('reservations.chooseBranch')}
          options={branches.map(({ id, name }) => ({ value: id, label: name }))}
          value={branchId || null}
          onValueChange={setSelectedBranch}
        />
      </PageHeader>
      {branchId ? (
        <ReservationsDayList branchId={branchId} defaultTableId={address.get('table')} />
      ) : (
        <EmptyState title={t('reservations.chooseBranch')} />
      )}
    </CashierGate>
  )
}
