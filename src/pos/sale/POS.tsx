import { CashierGate } from '@/pos/cashier'
import { ModuleRoute, PosSubmoduleGuard } from '@/core/permissions'
import '@/core/sound/tones'
import { SaleScreen } from './screen/SaleScreen'
import { TillProvider } from './screen/TillProvider'
import { prepareCache } from './startData/posOfflineCache'

export { prepareForNoNetwork } from './offline/prepare'

prepareCache()

/** One element for good: nothing in it is drawn anew when only the branch's surroundings change. */
const till = (
  <CashierGate>
    <ModuleRoute module="pos">
      <PosSubmoduleGuard submodule="sales">
        <TillProvider>
          <SaleScreen />
        </TillProvider>
      </PosSubmoduleGuard>
    </ModuleRoute>
  </CashierGate>
)

export default function POS() {
  return till
}
