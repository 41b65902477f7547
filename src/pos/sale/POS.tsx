import { usePosContext, usePosTerminal } from '@/core/organisation'
import { ModuleRoute, PosSubmoduleGuard } from '@/core/permissions'
import { CashierPinLogin } from '@/pos/shifts'
import { SaleScreen } from './screen/SaleScreen'
import { TillProvider } from './screen/TillProvider'
import { prepareCache } from './startData/posOfflineCache'

prepareCache()

/** One element for good: nothing in it is drawn anew when only the branch's surroundings change. */
const till = (
  <ModuleRoute module="pos">
    <PosSubmoduleGuard submodule="sales">
      <TillProvider>
        <SaleScreen />
      </TillProvider>
    </PosSubmoduleGuard>
  </ModuleRoute>
)

/** The till. On a shared one, nothing is sold before somebody has said who sells. */
export default function POS() {
  const { selectedBranch } = usePosContext()
  const { isTerminal, activeCashier, activeCashierLoading, refetchActiveCashier } = usePosTerminal()
  if (isTerminal && !activeCashier && selectedBranch)
    return activeCashierLoading ? null : (
      <CashierPinLogin branchId={selectedBranch} onActivated={refetchActiveCashier} />
    )
  return till
}
