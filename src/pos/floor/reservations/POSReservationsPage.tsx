/*
 * Frames the list of bookings: it settles the right to see them, the cashier gate and the branch
 * before the list is mounted. The branch lives in the shared POS context, so choosing one here
 * changes it there, and the same picker is handed to the list or to the empty state. A table named
 * in the address goes along as the default for new bookings.
 */
import { useSearchParams } from 'react-router'
import { CashierGate, PresentCashier } from '@/pos/cashier'
import { usePosContext } from '@/core/organisation'
import { usePosPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Alert, AlertDescription, AlertTitle, EmptyState, PageHeader, PageTools } from '@/core/ui'
import { ReservationsDayList } from './ReservationsDayList'

/** Who comes when, and at which table they sit; staff write it down, guests do not. */
export default function POSReservationsPage() {
  const { t } = useLanguage()
  const { selectedBranch: branchId, setSelectedBranch, branches } = usePosContext()
  const { loading, canAccessReservations } = usePosPermissions()
  const [address] = useSearchParams()
  const branch = { branches, value: branchId, onValueChange: setSelectedBranch }
  // Refuses only once the rights have loaded; before that, `canAccessReservations` is not yet an
  // answer, and staff would see a refusal flash by.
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
      </PageHeader>
      {branchId ? (
        <ReservationsDayList branch={branch} branchId={branchId} defaultTableId={address.get('table')} />
      ) : (
        <>
          <PageTools branch={branch} />
          <EmptyState title={t('reservations.chooseBranch')} />
        </>
      )}
    </CashierGate>
  )
}
