import { ModuleRoute } from '@/core/permissions'
import { PosSubmoduleGuard } from '@/pos/catalog'
import { TillProvider } from './screen/TillProvider'
import { SaleScreen } from './screen/SaleScreen'

export default function POS() {
  return (
    <ModuleRoute module="pos">
      <PosSubmoduleGuard submodule="sales">
        <TillProvider>
          <SaleScreen />
        </TillProvider>
      </PosSubmoduleGuard>
    </ModuleRoute>
  )
}
